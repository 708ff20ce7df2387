/*
 * Builds an inbound page over a live camera picture. The hook turns switches and params into an
 * engine and a camera, and the engine is shared by the title bar, controls, form, rows and
 * dialogs. The panel's height is worked out first, from mode, couriers and keyboard, because the
 * list of matches is placed by it. Privacy work changes the title, drops the settings button and
 * moves the matches into the panel.
 */
import { StyleSheet, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { Page } from '@/common/components/page/Page';
import { NavBackButton, NavBar } from '@/common/components/page/NavBar';
import { FrameScanCameraView, ScanCameraView } from '@/native/ScanCameraView';
import { BottomBar } from './BottomBar';
import { CameraHint, PanelControls } from './CameraControls';
import type { InboundEngine, InboundParams } from './engine/InboundEngine';
import type { InboundSwitches } from './engine/switches';
import { InboundDialogs } from './InboundDialogs';
import { courierRowHeight, getPanelHeight } from './panelHeight';
import { ParcelForm } from './ParcelForm';
import { Matches, Rows, SettingsButton } from './pageParts';
import { useInbound } from './useInbound';
import { useInboundState } from './useInboundState';
import { useKeyboardHeight } from '@/app/device/useKeyboardHeight';

const rowHeight = 50;

interface CameraInboundProps {
  switches: InboundSwitches;
  params: InboundParams;
  /** The look of the page for privacy waybills. */
  isPrivacy?: boolean;
}

/** An inbound page over a camera: the picture, the parcel's form and, for batches, the rows. */
export function CameraInboundPage({ switches, params, isPrivacy = false }: CameraInboundProps) {
  const { engine, camera } = useInbound(switches, params);
  const { cooperationCourierList } = useInboundState(engine, 'cooperationCourierList');
  const keyBoardHeight = useKeyboardHeight();
  const hasCouriers = cooperationCourierList.length > 0;
  const panelHeight = getPanelHeight({
    isSingle: engine.isSingle,
    hasCouriers,
    keyBoardHeight,
    sinksOnIos: !isPrivacy,
  });
  // Distance from the picture's bottom to the upper edge of the phone row, which comes after one
  // row and the courier row, if shown. A panel of 300 with a courier row of 40 gives 210, without
  // couriers 250.
  const abovePhone = panelHeight - rowHeight - (hasCouriers ? courierRowHeight(engine.isSingle) : 0);
  // Distance from the panel's top to the lower edge of the phone row: 140 with a courier row of
  // 40, else 100.
  const underPhone = 2 * rowHeight + (hasCouriers ? courierRowHeight(engine.isSingle) : 0);
  // Both views take the same two refs, so the rest of the page needn't know which is in use.
  const Camera = switches.camera === 'frame' ? FrameScanCameraView : ScanCameraView;
  // The usual matches lie outside the panel, since it clips its content and they reach up over the
  // picture. Privacy matches hang below the phone row inside it, at most 100 high.
  return (
    <Page ground="white" bar={<TitleBar engine={engine} isPrivacy={isPrivacy} />}>
      <View style={styles.picture}>
        <Camera ref={camera?.setOperations} getRef={camera?.setView} />
        <CameraHint engine={engine} camera={camera} />
        <View style={styles.lower}>
          <PanelControls engine={engine} />
          <View style={[styles.panel, { height: panelHeight }]}>
            <ParcelForm engine={engine} />
            {!engine.isSingle && <Rows engine={engine} />}
            <BottomBar engine={engine} />
            {isPrivacy && <Matches engine={engine} place={{ top: underPhone, maxHeight: 100 }} />}
          </View>
        </View>
        {!isPrivacy && <Matches engine={engine} place={{ bottom: abovePhone }} />}
      </View>
      <InboundDialogs engine={engine} />
    </Page>
  );
}

/** A press on the title switches the torch. */
function TitleBar({ engine, isPrivacy }: { engine: InboundEngine; isPrivacy: boolean }) {
  // '1' stands for on; switching off writes '2'.
  const isOn = useInboundState(engine, 'openFlash').openFlash === '1';
  // The torch and the state are set together, as the icon's colour follows the state and not the
  // lamp.
  const switchTorch = () => {
    engine.services.camera.setTorch(!isOn);
    engine.set({ openFlash: isOn ? '2' : '1' });
  };
  return (
    <NavBar
      title={isPrivacy ? '隐私入库' : engine.isSingle ? '单件入库' : '批量入库'}
      onPress={switchTorch}
      left={<NavBackButton onBackPressed={engine.life.onBackPressed} />}
      middleRight={<Icon name="torch" size={20} color={isOn ? ThemeColors.getThemeColor() : '#333333'} />}
      right={!isPrivacy && <SettingsButton engine={engine} />}
    />
  );
}

/**
 * With box-none the lower container takes no touches itself, so presses beside its controls reach
 * the picture, while the controls and the panel still work.
 */
const styles = StyleSheet.create({
  picture: { flex: 1, overflow: 'hidden' },
  lower: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
  panel: {
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    overflow: 'hidden',
    backgroundColor: 'white',
  },
});
