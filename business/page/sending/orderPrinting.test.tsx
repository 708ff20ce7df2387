/*
 * Runs the sending pages inside the real navigator and store and checks which waybills reach the
 * printer, above all that none comes out twice. Server and printer are replaced: `replies` answers
 * requests, while `outcomes` and `refused` make chosen prints or orders fail. Time is faked, so
 * `pass` decides how far a print has got when the next tap or page change comes. `beforeEach`
 * resets this shared state, and a test that needs other values sets them before `open`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { AppNavigator } from '@/app/navigation/AppNavigator';
import { pop, pushRoute } from '@/app/navigation/actions';
import { createRoute } from '@/app/navigation/createRoute';
import { stackActions } from '@/app/navigation/routesReducer';
import { fetchAPI } from '@/app/request/transport';
import { useAppSelector } from '@/app/store/hooks';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { setToastView } from '@/common/base/toast';
import { emitDeviceEvent } from '@/native/events';
import { PrinterUtils } from '@/native/modules';
import CreateOrderPage from './entry/CreateOrderPage';
import SendExpressDetailPage from './detail/SendExpressDetailPage';
import SendExpressOrderListPage from './list/SendExpressOrderListPage';
import OrderPrintPreviewPage from './print/OrderPrintPreviewPage';

// Jest lifts these calls above the imports, so the pages already load with the replacements.
jest.mock('@/app/request/transport');
jest.mock('react-native-keychain', () => ({}));
jest.mock('@/native/files', () => ({}));
jest.mock('@/app/voice/clickRecord');
jest.mock('@/common/components/page/ToastView', () => ({ ToastView: () => null }));

/**
 * `HomePage` is an empty page that lies beneath the others or covers them.
 */
const pages = createRoute({
  HomePage: () => null,
  CreateOrderPage,
  SendExpressDetailPage,
  SendExpressOrderListPage,
  OrderPrintPreviewPage,
} as never);
const toasts: string[] = [];
/** The waybills that the printer was given, by their orders. */
const prints: number[] = [];
/** What becomes of the next ones; those behind them come out. */
let outcomes: string[];
/** Why orders get no waybill number. */
let refused: Record<number, string>;
/**
 * Read whenever an order is built, so a payment during a test shows in later replies.
 */
let paymentState: number;
const parties = {
  ...{ sendName: '林小满', sendPhone: '13911110001', sendAddress: '文三路1号' },
  ...{ sendProvince: '浙江省', sendCity: '杭州市', sendArea: '西湖区' },
  ...{ receiveName: '周雨', receivePhone: '13805170321', receiveDetailPlace: '中山北路88号' },
  ...{ receiveProvince: '江苏省', receivePlace: '南京市', receiveArea: '鼓楼区' },
};
/**
 * The same order for list and details: state 5, not yet printed, with the buttons that depend on
 * the payment.
 */
const orderOf = (id: unknown) => ({ id, expressId: 1, orderState: 5, paymentState, weight: 1, money: 10, ...parties });

/**
 * Keyed by action name or address. Confirming the price sets the payment state to 2, copying gives
 * the new orders 2 and 3, and the print command of an order is its id, so `prints` reads as a list
 * of orders.
 */
const replies: Record<string, (fields: { id?: number }) => unknown> = {
  'appSend/querySendPageList': () => ({ records: [1, 2, 3].map(orderOf) }),
  'appSend/queryAppSendDetail': ({ id }) => ({
    ...orderOf(String(id)),
    ...(refused[id!] === '订单已取消' && { orderState: 3 }),
  }),
  'appSend/appConfirmSendPriceAndWeight': () => ((paymentState = 2), {}),
  'appSend/copyOrder': () => [2, 3],
  'onlineExpressApi/getOnlineExpressDetailForApp.do': ({ id }) => orderOf(id),
  'onlineExpressApi/directPrintOnlineExpressOrderNew.do': ({ id }) => ({ expressNum: `YT${id}` }),
  'OrderInfoPrintApi/orderinfoprint.do': ({ id }) => ({ data: [{ status: 'success', cmd: Number(id) }] }),
};

/**
 * The async variant lets promises settle between timers, which chains of request, print and reload
 * need.
 */
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
/**
 * Negative places count from the end. The 600 ms afterwards are part of each test's timing; where
 * that is too long, `fireEvent` is used directly.
 */
async function press(name: string | RegExp, place = 0) {
  fireEvent.press(screen.getAllByText(name).at(place)!);
  await pass(600);
}

/**
 * Pays for the first order that offers 收款. The last 收款并打印 is pressed, as the text may occur more
 * than once. The single message expected at the end shows that the print has not yet reported,
 * which is the gap the tests below tap into.
 */
async function payInCash() {
  await press('收款');
  await press('更多收款方式');
  await press('现金收款');
  await press('收款并打印', -1);
  await pass(100);
  expect(toasts).toEqual(['现金收款成功~']);
}

async function open(routeName: string, params: object = {}) {
  // `HomePage` lies beneath, so going back has somewhere to lead.
  const routes = ['HomePage', routeName].map(name => ({ key: name, routeName: name, params }));
  const lastPrinterInfo = { name: 'HM-A300', udid: '00:15', printerType: 'ly' };
  const store = createStoreWithDevTool(rootReducer, {
    routes: { index: 1, routes },
    print: { lastPrinterInfo },
  } as never);
  const Pages = () => <AppNavigator pages={pages} state={useAppSelector(state => state.routes)} />;
  render(
    <Provider store={store as unknown as Store}>
      <Pages />
    </Provider>,
  );
  await pass(600);
  return store;
}

beforeEach(() => {
  jest.useFakeTimers();
  // Emptied in place, because the replaced toast view and printer hold on to these arrays.
  prints.length = toasts.length = 0;
  outcomes = [];
  refused = {};
  // Paid, so 收款 is not offered; tests of a payment set 1 before opening the page.
  paymentState = 2;
  setToastView(text => toasts.push(text));
  jest.mocked(fetchAPI).mockImplementation(async ({ url = '', params = {}, tell }) => {
    // A refusal strikes in different places. Fetching a number fails with its text in each case; a
    // deleted order or a busy station also fails when asked for details, while a cancelled one
    // answers with state 3 and one short of numbers answers normally.
    const refusal = refused[params.id as number];
    if (url.includes('directPrint') && refusal) return { e: '500', m: refusal } as never;
    if (refusal === '订单不存在' || refusal === '系统繁忙') return void tell?.(refusal);
    // Requests without an entry get an empty list.
    const data = (await replies[String(params.actionName ?? url)]?.(params)) ?? [];
    return { e: '200', m: '', data } as never;
  });
  PrinterUtils.connectStatus = async () => ({ status: 'true' });
  // Notes the order when printing starts, so failed prints are listed too. Each takes 100 ms, and
  // with no outcome left it succeeds.
  PrinterUtils.printData = async cmd => {
    prints.push(...(cmd as unknown as number[]));
    await new Promise(resolve => setTimeout(resolve, 100));
    return { type: outcomes.shift() ?? 'success' };
  };
});

test('a copy whose waybill has come out is not printed again by the next run', async () => {
  outcomes = ['success', 'fail'];
  const store = await open('OrderPrintPreviewPage', { id: 1 });
  fireEvent.changeText(screen.getByDisplayValue('1'), '3');
  await press('打印面单');
  // `splice` returns the prints and empties the list, so the second run is counted by itself.
  expect(prints.splice(0)).toEqual([2, 3]);
  act(() => void store.dispatch({ type: stackActions.back }));
  await pass(3000);
  screen.getByDisplayValue('2');
  await press('打印面单');
  // Copy 2 came out in the first run and is missing here; copy 3, which failed, comes first, then
  // order 1 itself.
  expect(prints).toEqual([3, 1]);
});

// Columns: printer outcomes, refusals by order, last message, orders still ticked. A failed print
// lets the batch go on, so just 2 remains in the first case. A missing number stops it, leaving 2
// and 3, and a cancelled or deleted 2 drops out of what is left. After full success the ticks
// stay.
test.each([
  ['a print fails', ['success', 'fail', 'success'], {}, '打印失败，请检查打印机', [2]],
  ['one gets no number', ['success'], { 2: '单号不足' }, '单号不足', [2, 3]],
  ['one was cancelled elsewhere', ['success'], { 2: '订单已取消' }, '订单已取消', [3]],
  ['one was deleted elsewhere', ['fail'], { 2: '订单不存在' }, '打印失败，请检查打印机', [1, 3]],
  ['the station is busy', ['success'], { 2: '系统繁忙' }, '系统繁忙', [2, 3]],
  ['all came out', [], {}, '打印成功', [1, 2, 3]],
])('after a batch in which %s, what is still to be printed is ticked', async (_, answers, numberless, told, left) => {
  outcomes = answers;
  refused = numberless;
  await open('SendExpressOrderListPage');
  await press('批量');
  await press('全选');
  await press('批量打印(3)');
  await pass(5000);
  expect(toasts.at(-1)).toBe(told);
  prints.length = 0;
  // Without refusals the second run prints whatever is ticked, so `prints` shows the exact
  // selection, which the button's count alone would not.
  refused = {};
  await press(`批量打印(${left.length})`);
  expect(prints).toEqual(left);
});

test('a printer that never answers ends the batch', async () => {
  // `beforeEach` puts the answering printer back for the next test.
  PrinterUtils.printData = () => new Promise(() => {});
  const store = await open('SendExpressOrderListPage');
  await press('批量');
  await press('全选');
  await press('批量打印(3)');
  await pass(20_000);
  // The batch gives up within these 20 seconds: the failure is told and the loading overlay is
  // gone. As nothing came out, all three orders remain ticked.
  expect([toasts.at(-1), store.getState().loading.loadingQueue]).toEqual(['打印失败，请检查打印机', 0]);
  screen.getByText('批量打印(3)');
});

test.each(['SendExpressOrderListPage', 'SendExpressDetailPage'])(
  '%s: a tap between the payment and its print prints no second waybill',
  async page => {
    paymentState = 1;
    await open(page, { id: 1 });
    await payInCash();
    // Matches 打印 on the list and 打印快递单 on the detail page, but neither 预打印 nor 再次打印.
    await press(/^打印(快递单)?$/);
    await pass(5000);
    expect(prints).toEqual([1]);
  },
);

// Pays on the detail page, goes back and taps 打印 on the list while that print is still due, so the
// lock has to hold across pages.
test('nor does one on the other page that shows the order', async () => {
  paymentState = 1;
  const store = await open('SendExpressOrderListPage');
  fireEvent.press(screen.getAllByTestId('order')[0]!);
  await pass(600);
  await payInCash();
  act(() => void store.dispatch({ type: stackActions.back }));
  await pass(100);
  fireEvent.press(screen.getAllByText('打印')[0]!);
  await pass(5000);
  expect(prints).toEqual([1]);
  // The number fetched for the payment's print has reached the row on the list.
  screen.getByText('YT1');
});

test('a batch whose page is left stops after the waybill at hand, and its overlay goes', async () => {
  const store = await open('SendExpressOrderListPage');
  await press('批量');
  await press('全选');
  fireEvent.press(screen.getByText('批量打印(3)'));
  // Less than the 100 ms of one print, so waybill 1 is under way and the overlay is up when the
  // page is left. `press` would have waited 600 ms, long enough for all three.
  await pass(50);
  expect([prints, store.getState().loading.loadingQueue]).toEqual([[1], 1]);
  act(() => void store.dispatch({ type: stackActions.back }));
  // Checked without letting time pass: the overlay must go with the page, not with the end of the
  // print.
  expect(store.getState().loading.loadingQueue).toBe(0);
  await pass(5000);
  expect(prints).toEqual([1]);
});

// The counterpart of the batch above: a print that belongs to a payment is still carried out after
// leaving.
test('what a payment asked for is printed also when its page is left before', async () => {
  paymentState = 1;
  const store = await open('SendExpressDetailPage', { id: 1 });
  await payInCash();
  act(() => void store.dispatch({ type: stackActions.back }));
  await pass(5000);
  expect([prints, store.getState().loading.loadingQueue]).toEqual([[1], 0]);
});

test('copies that wait while lost ones are looked for are not made once their page was left', async () => {
  // Just the first call yields no copies; a second would get the usual 2 and 3 and lead to prints.
  // One call and no prints therefore show that the waiting run was given up.
  const copy = jest.spyOn(replies, 'appSend/copyOrder').mockReturnValueOnce([]);
  const store = await open('OrderPrintPreviewPage', { id: 1 });
  // Each search for orders takes a second, which keeps the second run waiting at the moment the
  // page is left.
  const search = () => new Promise(resolve => setTimeout(resolve, 1000));
  jest.spyOn(replies, 'appSend/querySendPageList').mockImplementation(search);
  fireEvent.changeText(screen.getByDisplayValue('1'), '2');
  await press('打印面单');
  await pass(3000);
  await press('打印面单');
  act(() => void store.dispatch({ type: stackActions.back }));
  await pass(4000);
  expect([copy.mock.calls.length, prints]).toEqual([1, []]);
  // Later tests read the same `replies`, so the spies must be removed.
  jest.restoreAllMocks();
});

test.each([
  ['CreateOrderPage', { originFrom: 'otherCreate', orderId: 1 }, '提交并打印', 'OrderPrintPreviewPage'],
  ['CreateOrderPage', { originFrom: 'otherCreate', orderId: 1 }, '提交', 'SendExpressOrderListPage'],
  ['OrderPrintPreviewPage', { id: 1 }, '打印面单', 'SendExpressOrderListPage'],
] as const)('%s %j: a quick "%s" leads on, whatever lies on the stack', async (page, params, button, next) => {
  const store = await open('SendExpressOrderListPage');
  const push = (target: object) => act(() => void store.dispatch(pushRoute(target as never)));
  // Puts a print preview beneath the page under test, so a route of the target's name may already
  // be on the stack. `isAcceptDuplicate` lets the next page be pushed although one of its name is
  // there.
  push({ page: 'OrderPrintPreviewPage', params: { id: 2 } });
  push({ page, params, isAcceptDuplicate: true });
  await pass(600);
  push({ page: 'HomePage', isAcceptDuplicate: true });
  act(() => void store.dispatch(pop()));
  // Only 100 ms after returning from `HomePage`, the button is pressed; the page must lead on this
  // early as well.
  await pass(100);
  await press(button);
  expect(store.getState().routes.routes.at(-1)?.routeName).toBe(next);
});

test('a place picked on the map goes into the order that is being entered, not into the form beneath it', async () => {
  const params = { originFrom: 'otherCreate', orderId: 1 };
  const store = await open('CreateOrderPage', params);
  // Leaves two order forms on the stack with an empty page above them, in the place of the map.
  for (const page of ['CreateOrderPage', 'HomePage'])
    act(() => void store.dispatch(pushRoute({ page, params, isAcceptDuplicate: true } as never)));
  await pass(600);
  act(() => emitDeviceEvent('location', { lat: '30', lng: '120', detailAdress: '紫荆药房' }));
  // Hidden elements are included because both forms are covered; exactly one field may have taken
  // the place.
  expect(screen.getAllByDisplayValue('紫荆药房', { includeHiddenElements: true })).toHaveLength(1);
});
