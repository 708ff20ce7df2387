/*
 * Loads one order, shows its facts and offers the actions that its state allows. The titles from
 * barButtons and sheetEntries are the keys of a table of handlers, and press leads from a tapped
 * title to its handler. Handlers that change the order read it again afterwards or close the page,
 * and tell the opener through the callback where it has to know. A number taken by printing is
 * kept beside the loaded record, so the page can show it before the record catches up. Dialogs,
 * sheet and collection views all hang in the footer, next to the button bar.
 */
import { useRef, useState } from 'react';
import { Image, Pressable, StyleSheet } from 'react-native';
import { isMissing } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useGate } from '@/app/hooks/useGate';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { usePageLeft } from '@/app/navigation/usePageLeft';
import { useClosePage } from '@/app/navigation/useClosePage';
import { standingOf } from '@/business/domain/sendOrder/codes';
import { appSupplyExpressNumActionName, queryAppSendDetailActionName } from '@/business/domain/sendOrder/sendApi';
import type { SendOrder, SendOrderRow } from '@/business/domain/types/sendOperations';
import { useAppDispatch, useAppSelector } from '@/app/store/hooks';
import { useReleasePrinter } from '@/business/components/printing/printerHooks';
import { usePrePrint, useSendOrderPrint } from '@/business/components/printing/useSendOrderPrint';
import {
  cancelOnlineExpressOrderAction,
  delOnlineExpressOrderAction,
  setOrderDetail,
  type Waybill,
} from '@/business/domain/sendOrder/onlineExpressApi';
import type { Id } from '@/business/domain/types/ids';
import { Toast } from '@/common/base/toast';
import { OptionSheet, type OptionSheetHandle } from '@/common/components/dialogs/OptionSheet';
import { PlainModal } from '@/common/components/dialogs/PlainModal';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { ScrollPage } from '@/common/components/page/Page';
import { useFreightCollection } from '../collection/useFreightCollection';
import type { OrderUpdate } from '../list/OrderList';
import { toPrint, useOpenLogistics } from '../orderActions';
import { ActionButton, ButtonBar } from '../parts/buttons';
import { look, sheetDim } from '../parts/look';
import { deleteQuestion, useQuestion } from '../parts/useQuestion';
import { usePrintLock } from '../usePrintLock';
import { useSendService } from '../useSendService';
import { barButtons, cancelHint, plainHint, sheetEntries, type DetailAction } from './detailTexts';
import { OrderFacts } from './OrderFacts';
import { useBackFill } from './useBackFill';

interface Params {
  /** Without it the page shows the order of the store's order slice. */
  id?: Id;
  expressInfo?: SendOrderRow;
  /** Hears of a number that was taken or filled in, and of an edit. */
  callback?: (order: OrderUpdate) => void;
  /** "CollectMoneyPage": without any action. */
  originFrom?: string;
  isUsePop?: boolean;
}

export default function SendExpressDetailPage({ navParams }: { navParams: Params }) {
  const { callback, originFrom } = navParams;
  const ask = useAsk();
  const send = useSendService();
  const dispatch = useAppDispatch();
  const { pushTo } = useNavigation();
  const closePage = useClosePage();
  const storedId = useAppSelector(state => state.order.orderDetail.id as Id | undefined);
  const [id] = useState(navParams.id ?? storedId ?? ''); // the slice may hold another order when the page shows again
  const read = () => send(queryAppSendDetailActionName, { id });
  // Loads again each time the page appears, so a return from the edit or photo page shows the
  // changed order.
  const { data, hasFailed, reload, setData } = useLoad(read, { onEachAppear: true });
  const left = usePageLeft();
  const initData = async () => {
    if (!left.aborted) await reload(); // else its overlay would cover another page
  };
  const [waybill, setWaybill] = useState<Waybill>(); // of a print, which the record may be older than
  // A record with a number of its own wins outright. Until then the printed waybill is laid over
  // it: a record without expressNum plus a waybill carrying 'A1' shows 'A1', and the overlay stops
  // counting once a reload brings a number. Before the first load the order consists of little
  // more than its id, so whatever reads it must cope with absent fields.
  const order: SendOrder = data?.expressNum ? data : { id, ...data, ...waybill };
  const { setQuestion, questionDialog } = useQuestion();
  // Doubles as the visibility of the modal below: setting the picture's address opens it, and
  // resetting it closes it.
  const [bottomCopy, setBottomCopy] = useState('');
  const sheet = useRef<OptionSheetHandle>(null);
  const printOrders = useSendOrderPrint('detail');
  const prePrint = usePrePrint('预打印成功～');
  const openLogistics = useOpenLogistics();
  useReleasePrinter();

  // The first argument can be ignored because this page prints just one order. The waybill is
  // spread last, so its number replaces any older field in the copy that goes to the store.
  const keepNumber = (_: Id, taken: Waybill) => {
    setWaybill(taken);
    dispatch(setOrderDetail({ ...order, ...taken }));
    callback?.({ id, ...taken }); // the opener may have heard of an edit that this page failed to read
  };
  const print = () => printOrders([toPrint(order)], keepNumber);
  const { printIfFree, printPaid } = usePrintLock();
  // `print` is handed over uncalled, which leaves it to printIfFree whether and when it runs.
  const printData = useGate(() => printIfFree([order], print));
  // Gives the collection flow its ways back into this page: `show` puts a fresh record straight in
  // place of the loaded one without another request, and `print` reloads only after printing has
  // resolved, so the record is not read too early.
  const { collect, collectionViews } = useFreightCollection('detail', {
    show: fresh => setData(() => fresh),
    reload: initData,
    print: () => print().then(initData),
    printPaid,
  });
  const getExpressNum = () =>
    printIfFree([order], async () => {
      // The number is checked first so that an order that has one does not ask for another. The
      // reload follows only if prePrint resolves to something truthy.
      if (!order.expressNum && (await prePrint(() => [toPrint(order)], keepNumber))) await initData();
    });
  /** Another phone may have changed the order since it was shown. */
  const readAnew = async () => {
    // A failing read rejects through to the caller, and isGone depends on that. An answer without
    // an id yields undefined and leaves the shown order as it was, so callers must test the
    // result.
    const fresh = await read();
    if (!fresh?.id) return undefined;
    setData(() => fresh);
    return fresh;
  };
  // True only for a failure that isMissing recognises. Any other failure, such as one of the
  // network, says nothing about the order and gives false; a successful read gives false too and
  // refreshes the page on the way.
  const isGone = async () => {
    try {
      await readAnew();
      return false;
    } catch (failure) {
      return isMissing(failure);
    }
  };
  // Shared by deleting and cancelling. If the request fails, the order is looked up again: when it
  // is gone, the page closes as after a success, just without the toast; otherwise the failure is
  // thrown on and the page stays open.
  const end = useSubmit(async (action: typeof delOnlineExpressOrderAction, toast: string) => {
    try {
      await ask(action, { id });
      Toast.showShortBottom(toast);
    } catch (failure) {
      if (!(await isGone())) throw failure; // though the order may have ended all the same
    }
    closePage();
    return 'done';
  });
  // The opener hears the fresh record rather than the typed fields, and hears nothing when the
  // read brought no order.
  const readAndTell = async () => {
    const fresh = await readAnew();
    if (fresh) callback?.(fresh);
  };
  // Reads before asking, because the hint about refunds depends on the present payment and print
  // state. If the order was cancelled elsewhere, readAnew has already put that record on the page,
  // so a toast is enough and no question opens.
  const askToCancel = useSubmit(async () => {
    const fresh = await readAnew();
    if (!fresh) return;
    if (standingOf(fresh).isCancelled) return Toast.showShortCenter('订单已取消');
    setQuestion({
      text: '确定取消寄件用户订单?',
      hint: cancelHint(fresh),
      onConfirm: () => end(cancelOnlineExpressOrderAction, '取消成功~'),
    });
  });
  // `finally` makes the reading run after a refused number as well as an accepted one, and the
  // submit stays pending until it ends. A refusal still rejects afterwards; only the success toast
  // is skipped.
  const fillNumber = useSubmit((fields: { expressId: string; expressNum: string }) =>
    send(appSupplyExpressNumActionName, { sendId: id, ...fields })
      .then(() => Toast.showShortCenter('修改成功~'))
      .finally(readAndTell),
  );
  const { backFillOrderPress, backFillDialog } = useBackFill(order, fillNumber);

  // The Record type ties this table to detailTexts: a new title there does not compile until it
  // has a handler here. '更多' is excluded because press deals with it by opening the sheet.
  const actions: Record<Exclude<DetailAction, '更多'>, () => unknown> = {
    打印快递单: printData,
    再次打印: printData,
    预打印: getExpressNum,
    收款: () => collect(order),
    查看物流: () => openLogistics(order),
    删除: () =>
      setQuestion({
        ...deleteQuestion,
        hint: plainHint,
        onConfirm: () => end(delOnlineExpressOrderAction, '删除成功~'),
      }),
    取消订单: askToCancel,
    // The edit carries the callback along, so the opener can hear of the change from the form
    // itself. Ordering once more passes the id without it.
    修改订单: () => pushTo({ page: 'CreateOrderPage', params: { originFrom: 'otherModify', orderId: id, callback } }),
    再来一单: () => pushTo({ page: 'CreateOrderPage', params: { originFrom: 'otherCreate', orderId: id } }),
    回填单号: backFillOrderPress,
    查看底单: () => (order.expressPhotos ? setBottomCopy(order.expressPhotos) : Toast.showShortCenter('暂无底单～')),
    拍摄包裹: () =>
      order.takePhotos
        ? pushTo({ page: 'ExpressTakePicturePreviewPage', params: { uri: order.takePhotos, sendExpressInfo: order } })
        : pushTo({ page: 'ExpressTakePicturePage', params: { sendExpressInfo: order } }),
  };
  // An undefined title does nothing, and the sheet counts on that: with four entries its cancel
  // row has index 4, and entries[4] is undefined.
  const press = (title?: DetailAction) => (title === '更多' ? sheet.current?.show() : title && actions[title]());

  const entries = sheetEntries(order);
  // No buttons before the record has arrived, since the state of a bare id would offer the wrong
  // actions.
  const buttons = data && originFrom !== 'CollectMoneyPage' ? barButtons(order) : [];
  const footer = (
    <>
      {buttons.length > 0 && (
        <ButtonBar>
          {buttons.map(title => (
            <ActionButton
              key={title}
              isSmall
              title={title}
              kind={title === '收款' ? 'filled' : title === '更多' ? 'plain' : 'bordered'}
              onPress={() => press(title)}
            />
          ))}
        </ButtonBar>
      )}
      <OptionSheet
        ref={sheet}
        needCustom
        texts={[...entries, '取消']}
        cancelIndex={entries.length}
        onPress={place => press(entries[place])}
      />
      <PlainModal visible={bottomCopy !== ''} onBack={() => setBottomCopy('')}>
        <Pressable style={styles.dim} onPress={() => setBottomCopy('')} accessibilityLabel="底单">
          <Image style={look.fill} source={{ uri: bottomCopy }} resizeMode="contain" />
        </Pressable>
      </PlainModal>
      {questionDialog}
      {backFillDialog}
      {collectionViews}
    </>
  );
  // A failed reload keeps the facts already shown; the offline view with its retry appears only
  // when nothing has ever loaded.
  return (
    <ScrollPage title="订单详情" footer={footer}>
      {hasFailed && !data ? <ListEmptyComponent kind="offline" onRetry={initData} /> : <OrderFacts order={order} />}
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  dim: { flex: 1, paddingHorizontal: 20, paddingVertical: 50, backgroundColor: sheetDim },
});
