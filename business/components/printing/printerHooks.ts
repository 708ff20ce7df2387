import { useEffect, useEffectEvent } from 'react';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';
import { isAndroid } from '@/native/platform';
import { getPrinterTypeName } from './chosenPrinter';
import { disconnectPrinter } from './printerConnection';

/** The settings row that names the chosen printer and leads to the choice. */
export function usePrinterRow(title = '打印机') {
  const { pushTo } = useNavigation();
  const value = useAppSelector(({ print }) => getPrinterTypeName(print.lastPrinterInfo));
  return { title, value, onPress: () => void pushTo({ page: 'PrintListPage' }) };
}

/** Android lets a Bluetooth printer go when the page closes. */
export function useReleasePrinter() {
  const printer = useAppSelector(({ print }) => print.lastPrinterInfo);
  const release = useEffectEvent(() => isAndroid() && disconnectPrinter(printer));
  useEffect(() => () => void release(), []);
}
