import { pick } from 'es-toolkit/object';
import { ensurePermissions } from '@/app/device/permissions';
import { useNavigation } from '@/app/navigation/hooks';
import { usePageLeft } from '@/app/navigation/usePageLeft';
import { useAppSelector } from '@/app/store/hooks';
import type { Waybill } from '@/business/domain/sendOrder/onlineExpressApi';
import type { Id } from '@/business/domain/types/ids';
import { AppAlert, Toast } from '@/common/base/toast';
import { hasPrinter, isCloudPrinter } from './chosenPrinter';
import { getCopyCmdPrintList, isEmpty } from './printCommands';
import { connectPrinter, getConnectStatus, isSilent, printFailure } from './printerConnection';
import { printOnChosen } from './printOnChosen';
import { tellAfterReason, tellReason } from './reasons';
import { getWayBillCopy } from './sendOrderNumbers';
import { usePrintRun } from './usePrintRun';

export interface OrderToPrint {
  id: Id;
  needsNumber: boolean;
}

type OnNumber = (id: Id, waybill: Waybill) => void;

interface Place {
  permissionHint?: string;
  /** A printer that isn't connected is connected, or ends the run. "chosen" only wants one to be chosen. */
  printer: 'connect' | 'connected' | 'chosen';
  /** Of the overlay, for the order at this place in the run. */
  texts: (place: number) => Record<'number' | 'commands' | 'print', string>;
  hidesReminder?: boolean;
  goesOnAfterFailedPrint?: boolean;
}

const usualTexts = { number: '开始获取运单号', commands: '开始获取打印指令', print: '开始打印订单' };

const places = {
  printPage: { printer: 'chosen', permissionHint: '-开启蓝牙权限', texts: () => usualTexts },
  detail: { printer: 'connected', texts: () => usualTexts },
  list: {
    printer: 'connect',
    goesOnAfterFailedPrint: true,
    texts: place => ({
      number: `开始获取第${place}单运单号`,
      commands: `开始获取第${place}单打印指令`,
      print: `开始打印第${place}单订单`,
    }),
  },
  modify: { printer: 'connect', texts: () => ({ ...usualTexts, commands: usualTexts.print }) },
  scanner: {
    printer: 'connect',
    hidesReminder: true,
    texts: () => ({ ...usualTexts, commands: '开始获取订单打印指令' }),
  },
} satisfies Record<string, Place>;

/** Undefined when no number is to be had, after a toast. */
async function takeNumber(id: Id, hidesReminder = false): Promise<Waybill | undefined> {
  const result = await getWayBillCopy(id);
  if (isEmpty(result)) return undefined;
  if (result.remindType === 'faceNoteEnough' && !hidesReminder) tellReason(result.remindMessage, Toast.showLongBottom);
  return pick(result, ['expressId', 'expressName', 'expressNum', 'expressNumType', 'expressTel']);
}

/** Takes waybill numbers without printing. True when every order has got one; the user then reads `success`. */
export function usePrePrint(success: string) {
  const runPrint = usePrintRun();
  const left = usePageLeft();
  return async (findOrders: () => OrderToPrint[] | Promise<OrderToPrint[]>, onNumber?: OnNumber) => {
    let isDone = false;
    await runPrint(async say => {
      say(usualTexts.number);
      const orders = await findOrders();
      for (const [place, { id }] of orders.filter(({ needsNumber }) => needsNumber).entries()) {
        if (place && left.aborted) return;
        const waybill = await takeNumber(id);
        if (!waybill) return;
        onNumber?.(id, waybill);
      }
      isDone = orders.length > 0;
    }, left);
    if (isDone) tellAfterReason(success);
    return isDone;
  };
}

type Outcome = 'printed' | 'failed' | 'stopped';

/**
 * Prints waybills on the chosen printer, each with a number taken first where it needs one. Once the page is left, the
 * order at hand is the last. Returns the orders whose waybills came out.
 */
export function useSendOrderPrint(placeName: keyof typeof places) {
  const place: Place = places[placeName];
  const { pushTo } = useNavigation();
  const { userId = '', stationName } = useAppSelector(state => state.user.userInfo);
  const lastPrinterInfo = useAppSelector(state => state.print.lastPrinterInfo);
  const runPrint = usePrintRun();
  const left = usePageLeft();

  const askForPrinter = () =>
    AppAlert.alert('打印机未连接', '连接打印机', [
      { text: '取消' },
      { text: '确定', onPress: () => void pushTo({ page: 'PrintListPage' }) },
    ]);

  async function connect(say: (text: string) => void) {
    if (place.printer === 'chosen' || isCloudPrinter(lastPrinterInfo)) return true;
    say('开始连接打印机');
    // Android always answers "connected": without a chosen printer the order would count as printed all the same.
    const isChosen = hasPrinter(lastPrinterInfo);
    if (isChosen && (await getConnectStatus())) return true;
    if (!isChosen || place.printer === 'connected') {
      if (left.aborted) Toast.showShortCenter('打印机未连接');
      else askForPrinter();
      return false;
    }
    if (!(await connectPrinter(lastPrinterInfo))) Toast.showShortCenter('打印机连接失败，请查看打印机是否开启');
    return true;
  }

  /**
   * Orders that must be made first come from a function, which is called only when printing can begin. `onStop` hears
   * which order has ended the run, as one that got no number.
   */
  return async (
    orders: OrderToPrint[] | (() => Promise<OrderToPrint[]>),
    onNumber?: OnNumber,
    onStop?: (id: Id) => unknown,
  ) => {
    if (!(await ensurePermissions('Bluebooth', place.permissionHint))) return [];
    if (place.printer === 'chosen' && !hasPrinter(lastPrinterInfo)) {
      Toast.showShortCenter('请选择打印机');
      return [];
    }
    const run = Array.isArray(orders) ? orders : await orders();
    const outcomes: Outcome[] = [];
    await runPrint(async say => {
      const print = async ({ id, needsNumber }: OrderToPrint, texts: typeof usualTexts): Promise<Outcome> => {
        if (needsNumber) {
          say(texts.number);
          const waybill = await takeNumber(id, place.hidesReminder);
          if (!waybill) return 'stopped';
          onNumber?.(id, waybill);
        }
        say(texts.commands);
        const answer = await printOnChosen(lastPrinterInfo, async printer => {
          const cmd = await getCopyCmdPrintList({ userId, stationName, id, lastPrinterInfo: printer });
          say(texts.print);
          return cmd;
        });
        if (!answer || isSilent(answer)) return 'stopped';
        return answer.type === 'success' ? 'printed' : 'failed';
      };
      if (!(await connect(say))) return;
      for (const [index, order] of run.entries()) {
        if (index && left.aborted) return;
        const outcome = await print(order, place.texts(index + 1));
        outcomes.push(outcome);
        if (outcome === 'stopped' && !left.aborted) await onStop?.(order.id);
        if (outcome === 'stopped' || (outcome === 'failed' && !place.goesOnAfterFailedPrint)) return;
      }
    }, left);
    // The toasts of the orders behind it have taken its place.
    if (outcomes.slice(0, -1).includes('failed')) tellAfterReason(printFailure);
    return run.flatMap(({ id }, index) => (outcomes[index] === 'printed' ? id : []));
  };
}
