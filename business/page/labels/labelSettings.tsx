// What the two label pages share: the printer, the paper, and the settings that this device keeps.
import type { Ref } from 'react';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppDispatch, useAppSelector, useStationId } from '@/app/store/hooks';
import type { RkSettingData } from '@/app/store/settingRecords';
import { KeyValueActionSheet } from '@/common/components/dialogs/KeyValueActionSheet';
import type { OptionSheetHandle } from '@/common/components/dialogs/OptionSheet';
import { NavIconButton } from '@/common/components/page/NavIconButton';
import { getPrinterTypeName } from '@/business/components/printing/chosenPrinter';
import { remember } from '@/business/domain/setting/deviceSettings';
import { setRkSettingData } from '@/business/domain/setting/settingRecords';

export type LayoutSwitch = 'tailNeedLarge' | 'useNewApi' | 'bigFontPrint' | 'printBarcode';
/** Names by paper key. */
export type Papers = Partial<Record<string, string>>;

/** Gives the change of label settings, for now and for the next start. */
export function useSetLabelSettings() {
  const userId = useStationId();
  const dispatch = useAppDispatch();
  return (fields: Pick<RkSettingData, LayoutSwitch | 'labelPrintPageSize'>) => {
    dispatch(setRkSettingData(fields));
    for (const [field, value] of Object.entries(fields)) remember(userId, field, value);
  };
}

export function PaperSheet({ papers, ref }: { papers: Papers; ref: Ref<OptionSheetHandle> }) {
  const set = useSetLabelSettings();
  return (
    <KeyValueActionSheet
      getRef={ref}
      items={Object.entries(papers).map(([key, value = '']) => ({ key, value }))}
      onPress={labelPrintPageSize => set({ labelPrintPageSize })}
    />
  );
}

export function usePrinterRow() {
  const { pushTo } = useNavigation();
  const value = useAppSelector(({ print }) => getPrinterTypeName(print.lastPrinterInfo));
  return { title: '打印机', value, onPress: () => void pushTo({ page: 'PrintListPage' }) };
}

export const PrinterButton = () => (
  <NavIconButton name="bluetooth" label="选择打印机" onPress={usePrinterRow().onPress} />
);
