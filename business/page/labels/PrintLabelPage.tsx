/*
 * Builds one settings group and, below it, the sections that fit the entry and the stored print
 * mode. From the home page, the range to print ahead, today's runs and the sample all show. From
 * elsewhere, advancePrint brings the range and the runs, while print brings the sample. Values are
 * read from rkSettingData in the store and the switches save through set, so the page keeps no
 * copy of a setting.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';
import { usePrinterRow } from '@/business/components/printing/printerHooks';
import { Toast } from '@/common/base/toast';
import type { OptionSheetHandle } from '@/common/components/dialogs/OptionSheet';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { userPrintLabelType } from '@/business/domain/codes';
import { modeOf } from '@/business/domain/pickupCode/modes';
import { PaperSheet, PrinterButton, useSetLabelSettings, type LayoutSwitch, type Papers } from './labelSettings';
import { modeTitleAtLabels } from './printModes';
import { RangeSection } from './RangeSection';
import { PickupSample, PreviewSection } from './samples';
import { TodaysRuns } from './TodaysRuns';
import { useLabelRange } from './useLabelRange';

const printPageMode: Papers = { threefive: '50mm*30mm', foursix: '60mm*40mm', threefour: '40mm*30mm' };
const { print, noPrint, advancePrint } = userPrintLabelType;

/** Prints pick-up labels ahead and sets their layout. Opened from the settings, it shows what the station's print mode needs. */
export default function PrintLabelPage({ originPage }: { originPage?: string }) {
  // Any other origin, or none, counts as coming from the settings, where the stored print mode
  // decides what shows.
  const isHomeEntry = originPage === 'homepage';
  const { pushTo } = useNavigation();
  const rkSettingData = useAppSelector(({ setting }) => setting.rkSettingData);
  // The empty default keeps the paper lookup below typed as a string key; a size missing from
  // printPageMode leaves the row without a value.
  const { printLabel, parcelEncodeType, labelPrintPageSize = '' } = rkSettingData;
  const numbering = modeOf(parcelEncodeType);
  const labelRange = useLabelRange();
  const printerRow = usePrinterRow();
  const set = useSetLabelSettings();
  const papers = useRef<OptionSheetHandle>(null);

  // An effect event reads the current props and settings without being a dependency, so the effect
  // below can keep its empty list and warn on mount, not after each settings change.
  const warn = useEffectEvent(() => {
    if (isHomeEntry && numbering?.tailOf) Toast.showShortCenter('当前编号模式不支持提前打印，请切换');
  });
  useEffect(() => warn(), []);

  // Flags are stored as '1' and '0'. Turning useNewApi off also saves bigFontPrint as '0': its row
  // shows only while useNewApi is '1', so it would otherwise stay on with no switch to clear it.
  const switchRow = (title: string, field: LayoutSwitch) => ({
    title,
    isOn: rkSettingData[field] === '1',
    onChange: (isOn: boolean) =>
      set({ [field]: isOn ? '1' : '0', ...(field === 'useNewApi' && !isOn && { bigFontPrint: '0' }) }),
  });
  // Only noPrint hides the label rows, so a print mode that isn't set yet still shows them.
  const hasLabels = isHomeEntry || printLabel !== noPrint;
  return (
    <ScrollPage
      title="打印取件码"
      right={<PrinterButton />}
      footer={<PaperSheet ref={papers} papers={printPageMode} />}
    >
      <SettingGroup
        rows={[
          isHomeEntry
            ? {
                title: '编号模式',
                value: numbering?.title,
                onPress: () =>
                  void pushTo({ page: 'SerialNumberModeSettingPage', params: { originPage: 'homePagePrint' } }),
              }
            : {
                title: '打印方式',
                value: modeTitleAtLabels(printLabel),
                onPress: () => void pushTo({ page: 'UserPrintLabelPage' }),
              },
          printerRow,
          hasLabels && {
            title: '纸张尺寸',
            value: printPageMode[labelPrintPageSize],
            onPress: () => papers.current?.show(),
          },
          hasLabels && switchRow('取件尾号放大', 'tailNeedLarge'),
          !isHomeEntry && printLabel === print && switchRow('取件码上打印单号', 'printBarcode'),
          hasLabels && switchRow('使用新版取件码', 'useNewApi'),
          rkSettingData.useNewApi === '1' && switchRow('打印字体偏大(开启后减小字体)', 'bigFontPrint'),
        ]}
      />
      {(isHomeEntry || printLabel === advancePrint) && (
        <>
          <RangeSection {...labelRange} />
          <TodaysRuns />
        </>
      )}
      {(isHomeEntry || printLabel === print) && (
        <PreviewSection>
          <PickupSample />
        </PreviewSection>
      )}
    </ScrollPage>
  );
}
