/*
 * Carries out what is pressed on the order list: collecting freight, printing one order or a
 * batch, fetching a waybill number, deleting, and opening logistics or details. Prints pass
 * through one `usePrintLock`, and their results go back into the given list by `changeRow` or a
 * reload. After an incomplete batch the server is asked about the orders that stopped, so that
 * deleted or cancelled ones are not offered for printing again.
 */
import { isMissing } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useGate } from '@/app/hooks/useGate';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { usePageLeft } from '@/app/navigation/usePageLeft';
import type { SendOrder, SendOrderRow } from '@/business/domain/types/sendOperations';
import { useAppDispatch } from '@/app/store/hooks';
import { useReleasePrinter } from '@/business/components/printing/printerHooks';
import { usePrePrint, useSendOrderPrint } from '@/business/components/printing/useSendOrderPrint';
import { standingOf } from '@/business/domain/sendOrder/codes';
import { delOnlineExpressOrderAction, setOrderDetail } from '@/business/domain/sendOrder/onlineExpressApi';
import { queryAppSendDetailActionName } from '@/business/domain/sendOrder/sendApi';
import type { Id } from '@/business/domain/types/ids';
import { Toast } from '@/common/base/toast';
import { useFreightCollection } from '../collection/useFreightCollection';
import { toPrint, useOpenLogistics } from '../orderActions';
import { deleteQuestion, useQuestion } from '../parts/useQuestion';
import { usePrintLock } from '../usePrintLock';
import { useSendService } from '../useSendService';
import type { OrderList, OrderUpdate } from './OrderList';
import { judgeIsOneCompany, type RowButton } from './rowRules';

/** What the list does with its rows. The page renders `dialogs`. */
export function useRowActions(list: OrderList) {
  const ask = useAsk();
  const dispatch = useAppDispatch();
  const { pushTo } = useNavigation();
  const { setQuestion, questionDialog } = useQuestion();
  const printOrders = useSendOrderPrint('list');
  const prePrint = usePrePrint('预打印成功～');
  const openLogistics = useOpenLogistics();
  const send = useSendService();
  useReleasePrinter();
  const left = usePageLeft();
  // Printing may outlast the page, so this is checked when the reload is due and not when the
  // print starts.
  const reload = async () => {
    if (!left.aborted) await list.getFilterData(); // else its overlay would cover another page
  };

  // Row buttons, batches and the collection's print take their functions from this one call, so
  // that a payment's print and a tap on 打印 know of each other.
  const { printIfFree, printPaid } = usePrintLock();
  // One gate for all rows: after the reload another order's button stands under the finger.
  const pressPrint = useGate(printIfFree);

  /** Whether another phone has deleted the order, or cancelled it, which then shows so. */
  const isGone = async (id: Id) => {
    try {
      const order = await send(queryAppSendDetailActionName, { id });
      if (!order || !standingOf(order).isCancelled) return false;
      list.changeRow(id, order);
      return true;
    } catch (failure) {
      // Just a missing order counts as gone. After another failure, such as a busy station, its
      // state is unknown, so it stays among those to be printed.
      return isMissing(failure);
    }
  };
  const printData = (rows: SendOrder[], onStop?: (id: Id) => unknown) =>
    printOrders(rows.map(toPrint), list.changeRow, onStop);
  /** Unless all came out, `select` gets those that are still to be printed. */
  const printBatch = (rows: SendOrderRow[], select: (rows: SendOrderRow[]) => void) => {
    // Comes before the lock is taken; an empty selection ends here too.
    if (!judgeIsOneCompany(rows)) return Toast.showShortCenter('请选择同一家快递公司进行批量打印');
    pressPrint(rows, async () => {
      const gone: Id[] = [];
      // The id is kept as the row has it, not as the detail reply gives it, which may be a string
      // where the row has a number. The filter below compares strictly and would miss it.
      const printed = await printData(rows, async id => (await isGone(id)) && gone.push(id));
      // With orders 1, 2 and 3, if 1 came out and 2 was cancelled, 3 alone stays ticked. When all
      // came out `select` is not called and the ticks stay as they were.
      if (printed.length < rows.length) select(rows.filter(({ id }) => ![...printed, ...gone].includes(id)));
    });
  };
  const printAndReload = (row: SendOrder) => printData([row]).then(reload);
  const print = (row: SendOrderRow) => pressPrint([row], () => printAndReload(row));
  // The collection shows its result in the row and prints by the same path as the 打印 button,
  // reload included.
  const { collect, collectionViews } = useFreightCollection('list', {
    show: order => list.changeRow(order.id, order),
    reload,
    print: printAndReload,
    printPaid,
  });

  const getExpressNum = (row: SendOrderRow) =>
    printIfFree([row], async () => {
      // A row that has a number already is left alone. The reload follows 100 ms after a
      // successful fetch, outside the lock.
      if (!row.expressNum && (await prePrint(() => [toPrint(row)]))) setTimeout(reload, 100);
    });
  // Reloads after a failure too, since the row shown may be out of date. `finally` waits for the
  // reload, so the submission stays pending until the list is fresh.
  const remove = useSubmit(async ({ id }: SendOrderRow) => {
    await ask(delOnlineExpressOrderAction, { id })
      .then(() => Toast.showShortBottom('删除成功~'))
      .finally(reload);
  });
  // The `Record` type makes the compiler ask for an action whenever `RowButton` gains a title.
  const actions: Record<RowButton, (row: SendOrderRow) => unknown> = {
    收款: collect,
    收款并打印: collect,
    预打印: getExpressNum,
    打印: print,
    再次打印: print,
    查物流: openLogistics,
    // A press just asks; `remove` runs on confirmation.
    删除: row => setQuestion({ ...deleteQuestion, onConfirm: () => remove(row) }),
  };

  return {
    printBatch,
    pressButton: (title: RowButton, row: SendOrderRow) => void actions[title](row),
    toDetail: (row: SendOrderRow) => {
      // The order goes into the store before the page opens. The callback is bound to the id of
      // the pressed row, so changes made on the detail page land in that row.
      dispatch(setOrderDetail(row));
      const callback = (order: OrderUpdate) => list.updateInfo(order, row.id);
      void pushTo({ page: 'SendExpressDetailPage', params: { expressInfo: row, callback } });
    },
    dialogs: (
      <>
        {collectionViews}
        {questionDialog}
      </>
    ),
  };
}
