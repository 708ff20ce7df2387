/*
 * Lets the user pick between reading the full screen and reading only inside the scan frame. A tap
 * saves the code under the station's id and then closes the page.
 */
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { ChoicePage } from '@/common/components/page/ChoicePage';
import { scanMode } from '@/business/domain/codes';
import { saveScanModelAction } from '@/business/domain/setting/deviceSettings';

/**
 * The keys are the stored codes themselves, so they also type the argument of choose and can be
 * compared with current directly.
 */
const modes = {
  [scanMode.fullScreen]: { title: '全屏模式', subTitle: '全屏识别，速度更快，准确率有降低' },
  [scanMode.compatibleMode]: { title: '兼容模式', subTitle: '扫描框内识别，兼容全部机型，速度有降低' },
};

/** How much of the camera's picture is read. */
export default function ScanModePage() {
  const userId = useStationId();
  const current = useAppSelector(({ setting }) => setting.settingData.scanModel);
  const { saveTo } = useActions({ saveTo: saveScanModelAction });
  const close = useClosePage();
  const choose = useSubmit(async (code: keyof typeof modes) => {
    // A save that throws skips the close, so the page stays open.
    await saveTo(userId, code);
    close();
    return 'done';
  });
  return <ChoicePage title="扫描模式" choices={modes} isChosen={code => code === current} choose={choose} />;
}
