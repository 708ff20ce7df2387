// What the two label pages share: the printer, the paper, and the settings that this device keeps.
import type { Ref } from 'react';
import { useAppDispatch, useStationId } from '@/app/store/hooks';
import type { RkSettingData } from '@/app/store/settingRecords';
import { usePrinterRow } from '@/business/components/printing/printerHooks';
import { KeyValueActionSheet } from '@/common/components/dialogs/KeyValueActionSheet';
import type { OptionSheetHandle } from '@/common/components/dialogs/OptionSheet';
import { IconButton } from '@/common/components/inputs/IconButton';
import { remember } from '@/business/domain/setting/deviceSettings';
import { setRkSettingData } from '@/business/domain/setting/settingRecords';

export type LayoutSwitch = 'tailNeedLarge' | 'useNewApi' | 'bigFontPrint' | 'printBarcode';
/** Names by paper key. */
export type Papers = Partial<Record<string, string>>;

/** Returns the function that changes label settings, for now and for the next start. */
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

export const PrinterButton = () => <IconButton name="bluetooth" label="选择打印机" onPress={usePrinterRow().onPress} />;
