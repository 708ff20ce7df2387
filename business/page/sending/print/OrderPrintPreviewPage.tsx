/*
 * Shows a submitted order and lets the user print it with copies, or only take its waybill
 * numbers. The typed text becomes a count, ordersInHand turns the count into orders through one
 * OrderCopies object, and the print or pre-print hook works on them. Both hooks report numbers
 * back through keepNumber, so a later press knows which orders still need one. After success the
 * user moves on to the order list; going back first raises a reminder to print.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useGate } from '@/app/hooks/useGate';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import { usePageLeft } from '@/app/navigation/usePageLeft';
import { usePageBackKey } from '@/app/navigation/usePageBackKey';
import { useStationId } from '@/app/store/hooks';
import { getCopyOrderApi } from '@/business/components/printing/sendOrderNumbers';
import { usePrePrint, useSendOrderPrint } from '@/business/components/printing/useSendOrderPrint';
import { labelOf, orderType } from '@/business/domain/sendOrder/codes';
import { getOnlineExpressDetailForAppAction } from '@/business/domain/sendOrder/onlineExpressApi';
import type { Id } from '@/business/domain/types/ids';
import { Toast } from '@/common/base/toast';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { ScrollPage } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';
import { ActionButton, ButtonBar } from '../parts/buttons';
import { look } from '../parts/look';
import { OrderParties } from '../parts/OrderParties';
import { PrintCopiesStepper, PrinterRow } from '../parts/printRows';
import { useSendService } from '../useSendService';
import { BarCodeNumberView } from './BarCodeNumberView';
import { copiesOf, copiesRefusal, mostCopies, OrderCopies } from './OrderCopies';

/**
 * The text itself is the key, so the texts of one row must differ; the labels in front of the
 * values see to that.
 */
const Pair = ({ texts }: { texts: string[] }) => (
  <View style={look.row}>
    {texts.map(text => (
      <Text key={text} style={[look.value, look.fill]}>
        {text}
      </Text>
    ))}
  </View>
);

/** Prints the order that was just submitted, or takes its numbers for later. */
export default function OrderPrintPreviewPage({ id = '' }: { id?: Id }) {
  const ask = useAsk();
  const stationId = useStationId();
  const { pushTo, replaceRouteTo, setRouteParams } = useNavigation();
  const closePage = useClosePage();
  // Until the reply is there the order is just its id, so no barcode shows and the weight reads
  // 0.00.
  const { data: order = { id } } = useLoad(() =>
    ask(getOnlineExpressDetailForAppAction, { accountNumber: stationId, id }),
  );
  const send = useSendService();
  const left = usePageLeft();
  // Kept in state so that one object lives as long as the page: copies made for a stopped run are
  // still in it at the next press. Once the page is left no further copies are requested; the
  // empty list then counts as a failure in idsFor.
  const [copies] = useState(() => {
    const copy = (copyNum: number) => getCopyOrderApi({ stationId, sendId: id, copyNum });
    return new OrderCopies(send, async copyNum => (left.aborted ? [] : copy(copyNum)));
  });
  const [numberPrint, setNumberPrint] = useState('1');
  const [showBackToast, setShowBackToast] = useState(false);
  const printOrders = useSendOrderPrint('printPage');
  const takeNumbers = usePrePrint('提交成功～');
  const count = copiesOf(numberPrint);

  // The back key asks the same question as the back button of the title bar; the page closes
  // through leave.
  usePageBackKey(() => {
    setShowBackToast(true);
    return true;
  });

  // The page's own id is put last so that it wins over the one in the reply. Making copies takes
  // time, so the page may be gone by the end; the orders are then withheld, though OrderCopies
  // still holds them.
  const ordersInHand = async () => {
    const orders = await copies.ordersFor(count, { ...order, id });
    return left.aborted ? [] : orders;
  };

  // One lock for both buttons: each may make copies, and the print does so without the overlay.
  const run = useSubmit((work: () => unknown) => work());
  const print = useGate(
    () =>
      run(async () => {
        // The function is handed over, not a list, so copies are requested only when the hook
        // calls it. Printed ids are then spent: with copies 101 and 102 made and 101 printed, 102
        // serves the next run.
        const printed = await printOrders(ordersInHand, copies.keepNumber);
        if (!printed.length) return;
        copies.spend(printed);
        // Works from the latest text, which may have changed during the print. Of 5 with 3 printed
        // 2 remain; with all 5 printed it falls back to 1.
        setNumberPrint(last => String(Math.max(1, copiesOf(last) - printed.length)));
        await pushTo({ page: 'SendExpressOrderListPage', isAcceptDuplicate: true });
      }),
    3000,
  );
  const prePrint = useGate(
    () =>
      run(async () => {
        // An order that already has a waybill number stops here, as does a run in which no numbers
        // were taken; the page then stays open.
        if (order.expressNum || !(await takeNumbers(ordersInHand, copies.keepNumber))) return undefined;
        setTimeout(() => void replaceRouteTo({ page: 'SendExpressOrderListPage' }), 100);
        return 'done';
      }),
    3000,
  );

  // At 30 a step up shows the limit and stays at 30, and at 1 a step down stays at 1, because
  // copiesOf clamps the sum.
  const step = (by: number) => {
    if (count + by > mostCopies) Toast.showShortBottom('最多打印30条');
    setNumberPrint(String(copiesOf(String(count + by))));
  };
  // Typing keeps the raw text, so that a field can be half filled; leaving the field replaces it
  // with the count in use. A typed 45 brings up the refusal and turns into 30.
  const leaveCount = () => {
    Toast.showShortCenter(copiesRefusal(numberPrint));
    setNumberPrint(String(count));
  };
  const leave = () => {
    setShowBackToast(false);
    void setRouteParams({ page: 'CreateOrderPage', params: { needResetData: true } });
    closePage();
  };

  const footer = (
    <>
      <ButtonBar>
        <ActionButton title="预打印" onPress={prePrint} />
        <ActionButton title="打印面单" kind="filled" onPress={print} />
      </ButtonBar>
      <AlertDialog
        visible={showBackToast}
        title="温馨提示"
        content="订单已提交，请及时打印"
        onCancel={() => setShowBackToast(false)}
        button={[{ text: '暂不打印', onPress: leave }, { text: '去打印' }]}
      />
    </>
  );
  return (
    <ScrollPage title="打印" onBackPressed={() => setShowBackToast(true)} footer={footer}>
      {!!order.expressNum && <BarCodeNumberView value={String(order.expressNum)} />}
      <View style={look.rows}>
        <OrderParties order={order} />
      </View>
      <View style={look.block}>
        <Pair texts={[`物品类型：${labelOf(orderType, order.orderType)}`, `重量：${order.weight || '0.00'}kg`]} />
        <Pair texts={[`快递公司：${order.expressName ?? ''}`, `运费：${order.money ?? ''}元`]} />
        <Text style={look.value}>备注：{order.note}</Text>
      </View>
      <Spacer />
      <PrinterRow title="打印机" />
      <PrintCopiesStepper
        title="打印运单数"
        value={numberPrint}
        onStep={step}
        onChangeText={setNumberPrint}
        onBlur={leaveCount}
      />
    </ScrollPage>
  );
}
