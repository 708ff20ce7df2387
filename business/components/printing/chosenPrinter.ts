import { safeParseJSON } from '@/app/format/json';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import { callableNotLoading } from '@/app/store/middleware';
import type { ChosenPrinter } from '@/app/store/printerRecord';
import type { AppStore } from '@/app/store/store';
import type { Id } from '@/business/domain/types/ids';

export const BLUETOOTH = 'ly';
export const CLOUD = 'cloud';

const storageKey = 'lastPrinterInfo';

export const hasPrinter = (printer?: ChosenPrinter) => Object.keys(printer ?? {}).length > 0;

export const isCloudPrinter = (printer?: ChosenPrinter) => printer?.printerType === CLOUD;

let store: Pick<AppStore, 'getState' | 'subscribe'> | undefined;

/** Print jobs outlive their pages: from now on they see here which printer is chosen when their turn comes. */
export const followChosenPrinter = (appStore: AppStore) => void (store = appStore);

/** The printer for a job that was begun with this one. */
export function latestPrinter(printer: ChosenPrinter) {
  const chosen = store?.getState().print.lastPrinterInfo;
  return chosen && hasPrinter(chosen) ? chosen : printer;
}

/** Another printer was chosen since. */
export const isReplaced = (printer: ChosenPrinter) => latestPrinter(printer).udid !== printer.udid;

export const onReplaced = (printer: ChosenPrinter, listener: () => void) =>
  store?.subscribe(() => isReplaced(printer) && listener());

export const setLastPrinterInfo = (payload: ChosenPrinter) => ({ type: 'print/lastPrinterInfo', payload });

/** Every print job uses this printer from now on, also after a restart. */
export const choosePrinter = (userId: Id, printer: ChosenPrinter) => [
  setLastPrinterInfo(printer),
  callableNotLoading(setSerializer({ userId, key: storageKey, value: JSON.stringify(printer) })),
];

async function readLastPrinter(userId: Id): Promise<ChosenPrinter> {
  const stored = safeParseJSON<ChosenPrinter | string | null>(
    (await getDeSerializer<string>({ userId, key: storageKey })) || '',
  );
  if (!stored || typeof stored !== 'object' || !hasPrinter(stored)) return {};
  return { ...stored, printerType: stored.printerType || BLUETOOTH };
}

/** Brings back the printer that the user chose last. */
export const restoreLastPrinter = (userId: Id) => callableNotLoading(readLastPrinter(userId).then(setLastPrinterInfo));

export function getPrinterTypeName(printer: ChosenPrinter) {
  if (!hasPrinter(printer)) return '请选择打印机';
  return `${isCloudPrinter(printer) ? '云打印' : '蓝牙打印'}|${printer.name ?? ''}`;
}
