import { Toast } from '@/common/base/toast';
import type { SendService } from '../useSendService';
import { collectingPages, FreightCollection } from './FreightCollection';

jest.useFakeTimers();
const [top, centre] = (['showShortTop', 'showShortCenter'] as const).map(name =>
  jest.spyOn(Toast, name).mockImplementation(() => {}),
);
const order = { id: 7, weight: 1, money: 10.1, couponMoney: 2.2, orderSource: 1 };
const pass = (milliseconds = 0) => jest.advanceTimersByTimeAsync(milliseconds);

function opened(page: keyof typeof collectingPages = 'list') {
  jest.clearAllMocks();
  const waiting: ((reply: object) => void)[] = [];
  const services = {
    send: (() => new Promise<object>(resolve => waiting.push(resolve))) as SendService,
    confirm: jest.fn(async () => ({ e: '200', data: { weChatCodeUrl: 'pay', money: '10.10' } })),
    reload: jest.fn(),
    print: jest.fn(),
  };
  const collection = new FreightCollection(collectingPages[page]);
  collection.workWith(services);
  collection.open(order);
  return { collection, waiting, ...services };
}

test('overlapping checks end the wait once, and the collected order is printed', async () => {
  const { collection, waiting, confirm, print } = opened();
  collection.submitPress('needPrint');
  await pass(2000);
  expect(confirm).toHaveBeenCalledWith({ sendId: 7, money: '12.30', weight: '1', paymentWay: 'wechatScan' });
  waiting.forEach(answer => answer({ paid: 1 }));
  await pass();
  collection.open({ id: 8 });
  await pass(5000);
  expect([waiting.length, centre!.mock.calls, print.mock.calls]).toEqual([2, [['微信收款成功']], [[order]]]);
});

test('a check that answers after the code was closed does nothing', async () => {
  const { collection, waiting, reload, print } = opened();
  collection.submitPress('needPrint');
  await pass(1000);
  collection.closeCode();
  waiting[0]!({ paid: '1' });
  await pass(5000);
  expect([waiting.length, reload.mock.calls.length, print.mock.calls.length]).toEqual([1, 1, 0]);
});

test.each([
  ['payWeight', '100', false],
  ['payWeight', '1.234', true],
  ['totalMoney', '8.555', false],
  ['totalMoney', 'abc', true],
] as const)('%s %j is refused and nothing is sent (the press took the focus: %s)', (field, text, isLeft) => {
  const { collection, confirm } = opened();
  collection.valChange(field, text);
  if (isLeft) collection[field === 'payWeight' ? 'valWeightCheck' : 'valMoneyCheck']();
  collection.submitPress('cash');
  expect(collection.state).toMatchObject({ [field]: '0.00', paySelectViewShow: true });
  expect([top!.mock.calls.length, confirm.mock.calls.length]).toEqual([1, 0]);
});

test('a price gets the coupon added, unless it comes after the confirmation', async () => {
  const { collection, waiting } = opened();
  collection.valWeightCheck();
  waiting[0]!({ money: '13.1' });
  await pass();
  expect(collection.state.totalMoney).toBe('15.30');
  collection.valWeightCheck();
  collection.submitPress('wechatScan');
  await pass();
  waiting[1]!({ money: '99' });
  await pass();
  expect(collection.state).toMatchObject({ payMoney: '10.10', codeUrl: 'pay', payViewShow: true });
  collection.setOnTop(false);
});

test.each([undefined, {}, { money: '' }])('a price reply of %j leaves the freight as it is', async reply => {
  const { collection, waiting } = opened();
  collection.valWeightCheck();
  waiting[0]!(reply as object);
  await pass();
  expect(collection.state.totalMoney).toBe('12.30');
});

test('the detail page offers the typed amount again after a lost confirmation, until it has read the order anew', async () => {
  const { collection, confirm } = opened('detail');
  confirm.mockRejectedValue(new Error('lost'));
  collection.valChange('totalMoney', '15');
  collection.submitPress('cash');
  await pass();
  collection.open(order);
  expect(collection.state.totalMoney).toBe('15');
  collection.open({ ...order });
  expect(collection.state.totalMoney).toBe('12.30');
});
