import { useEffect, useLayoutEffect, useState } from 'react';
import { useNavigation, usePageFocus } from '@/app/navigation/hooks';
import { useAppSelector, useAppStore } from '@/app/store/hooks';
import { createServices } from './appServices';
import { LabelCamera } from './camera';
import { InboundEngine, type InboundParams } from './engine/InboundEngine';
import type { InboundSwitches } from './engine/switches';

const slideTime = 250;

/** One inbound page's engine, alive as long as the page and awake while it is in front. */
export function useInbound(switches: InboundSwitches, params: InboundParams) {
  const store = useAppStore();
  const navigation = useNavigation();
  const [{ engine, camera }] = useState(() => {
    const labelCamera = switches.camera && new LabelCamera(switches.camera);
    const services = createServices(store, navigation, labelCamera);
    return { camera: labelCamera, engine: new InboundEngine(switches, services, params) };
  });

  // Its end comes while the camera view is still there to be told.
  useLayoutEffect(() => {
    const { componentDidMount, initData, componentWillUnmount } = engine.life;
    componentDidMount();
    const timer = engine.switches.startsAtOnce ? void initData() : setTimeout(initData, slideTime);
    return () => {
      clearTimeout(timer);
      componentWillUnmount();
    };
  }, [engine]);
  usePageFocus(engine.life);

  // The way of numbering may arrive, or change, while the page is open.
  const encodeType = useAppSelector(({ setting }) => setting.rkSettingData.parcelEncodeType);
  useEffect(() => void engine.numbers.initAutoNumber().catch(() => {}), [engine, encodeType]);

  const notice = useAppSelector(({ setting }) => setting.noticeSetData.noticeType);
  useEffect(() => engine.life.compareNoticeTime(), [engine, notice]);

  return { engine, camera };
}
