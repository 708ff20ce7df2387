/*
 * Runs the sending actions against the demo station through its HTTP calls, with a look into the
 * database where a reply doesn't show enough. The tests share one station and build on its data:
 * orders, balances, stock and settings left by one are still there for the next. So amounts are
 * mostly compared with a value read beforehand, and a setting that would disturb later tests is
 * put back.
 */
import dayjs from 'dayjs';
import { toBuffer } from 'qrcode';
import type { SendOperations } from '@/business/domain/types/sendOperations';
import { call, onConsole, save, station, texts } from '@/station/demoStation';
import { book, held } from '@/station/topics/money/ledger';
import { findOrder } from './orders';

/**
 * These actions share one address and are told apart by actionName, while the express calls below
 * have an address each.
 */
const send = <Name extends keyof SendOperations>(actionName: Name, body: object = {}) =>
  call<NonNullable<SendOperations[Name]['reply']>>('tvSendAppApi/post', { actionName, ...body });
const express = <Reply>(name: string, body: object) => call<Reply>(`onlineExpressApi/${name}.do`, body);
/**
 * A complete counter order under the names the form uses. Tests override single fields; the sender
 * has two numbers on purpose, to exercise the split.
 */
const form = {
  expressId: 1,
  orderType: '2',
  weight: 1.5,
  money: '13.00',
  sendName: '林小满',
  sendPhone: '13911110001 0571-88886666',
  sendProvinceName: '浙江省',
  sendCityName: '杭州市',
  sendAreaName: '西湖区',
  sendDetailPlace: '文三路1号',
  receiveName: '周雨',
  receivePhone: '13911110002',
  receiveProvinceName: '江苏省',
  receiveCityName: '南京市',
  receiveAreaName: '鼓楼区',
  receiveDetailPlace: '中山北路88号',
};
const place = async (fields: object = {}) => Number((await send('appSend/simpleSend', { ...form, ...fields })).sendId);
const read = (id: number) => send('appSend/queryAppSendDetail', { id });
/**
 * Weighs 2 kg where the form says 1.5, so a later read shows that the confirmed weight was saved.
 * The price stays that of the form.
 */
const confirm = (sendId: number, paymentWay: string, fields: object = {}) =>
  send('appSend/appConfirmSendPriceAndWeight', { sendId, paymentWay, weight: '2', money: '13.00', ...fields });
const takeNumber = (id: number) =>
  express<{ expressNum: string; remindType?: string }>('directPrintOnlineExpressOrderNew', { id });
/**
 * Stands for the customer's browser: the pages answer with html when a step succeeds and with
 * error when it is refused.
 */
const post = async (address = '', body: object = {}) =>
  (await (await fetch(address, { method: 'POST', body: JSON.stringify(body) })).json()) as {
    html?: string;
    error?: string;
  };
const balance = () => held(station.platform, 1001, 'balance');
/**
 * The same days that the hub's counters cover, in the format each action expects.
 */
const days = (format: string) => ({
  startDate: dayjs().subtract(7, 'day').format(format),
  endDate: dayjs().format(format),
});

// Each row spoils one field of a valid form. The blank area shows that values are trimmed before
// they are checked.
test.each<[object, string]>([
  [{ receiveAreaName: ' ' }, '收件人信息不完整'],
  [{ sendPhone: '13911110001 123' }, '寄件人号码不正确'],
  [{ weight: 0 }, '重量必须大于0'],
  [{ money: '1.234' }, '金额不正确'],
  [{ expressId: 4 }, '门店未开通申通快递'],
  [{ idCard: '123' }, '身份证号不正确'],
])('an order with %j is refused', (fields, refusal) => expect(place(fields)).rejects.toThrow(refusal));

test("forced real names want an identity card once, or the station's name", async () => {
  await send('appSystem/modifyOrderSetting', { isNeedRealName: '1' });
  const sendPhone = '13911110009 0571-88886666';
  await expect(place({ sendPhone })).rejects.toThrow('未实名');
  // Using the station's name lets the order through but doesn't verify the sender, so the status
  // stays 0 and the next order still needs name and card.
  expect(await read(await place({ sendPhone, isUseStationName: 1 }))).toMatchObject({
    status: 0,
    isUsedStationName: 1,
  });
  const order = await read(await place({ sendPhone, realName: '林小满', idCard: '33010619900101123X' }));
  // The digits of the birthday would give the card number away if any field of the reply held it.
  expect([order.status, JSON.stringify(order).includes('19900101')]).toEqual([1, false]);
  // The order had two phone numbers; the first alone is recorded as verified.
  expect(await send('appSend/verifyRealNameByPhone', { mobile: '13911110009' })).toEqual({ isPass: 1 });
  // Later tests place orders without a name or card and would be refused if this stayed on.
  await send('appSystem/modifyOrderSetting', { isNeedRealName: '0' });
});

// A weight of 0 gets a price here although an order with it is refused. Just over 1 kg already
// costs 3.00 more than 0 kg to the same city.
test.each([
  ['宁波市', '0', '8.00'],
  ['宁波市', '1.01', '11.00'],
  ['南京市', '3', '16.00'],
])('to %s, %s kg cost %s', async (receiveCityName, weight, money) => {
  expect(await send('appSend/calculationMoney', { expressId: 1, receiveCityName, weight })).toEqual({ money });
});

test('a pay page pays once, is voided by what follows, and its money goes back with the order', async () => {
  const [id, before] = [await place(), balance()];
  // Two links are made and then the order is modified, so neither may pay any more. Only the third
  // link, made after the change, is good for a payment.
  const first = await confirm(id, 'wechatScan');
  const second = await confirm(id, 'aliScan');
  await send('appSend/modifySend', { ...form, sendId: id });
  // Null fields are left out of the reply, so a missing property means that no channel is
  // recorded.
  expect(await read(id)).not.toHaveProperty('online');
  const { aliCodeUrl } = await confirm(id, 'aliScan');
  for (const voided of [first.weChatCodeUrl, second.aliCodeUrl]) expect((await post(voided)).error).toContain('已失效');
  expect((await post(aliCodeUrl)).html).toContain('支付成功');
  // The same link a second time, which must not book the money again.
  expect((await post(aliCodeUrl)).error).toContain('已使用');
  await expect(confirm(id, 'cash')).rejects.toThrow('订单已付款');
  expect(await read(id)).toMatchObject({ orderState: 5, paymentState: 2, online: 4, weight: 2 });
  // 13.00 yuan are 1300 fen, booked once in spite of three links and two attempts with the last.
  expect(balance()).toBe(before + 1300);

  const { expressNum } = await takeNumber(id);
  // The balance stands at before + 1300, so this leaves 1299, one fen short of the refund. The
  // cancellation must fail as a whole, and it succeeds once the amount is booked back.
  book(station.platform, 1001, 'balance', -before - 1, '提现');
  await expect(express('cancelOnlineExpressOrder', { id })).rejects.toThrow('不足');
  book(station.platform, 1001, 'balance', before + 1, '退回');
  await expect(express('delOnlineExpressOrder', { id })).rejects.toThrow('只能删除');
  await express('cancelOnlineExpressOrder', { id });
  await expect(express('cancelOnlineExpressOrder', { id })).rejects.toThrow('订单已取消');
  await express('delOnlineExpressOrder', { id });
  expect(balance()).toBe(before);
  // The order is gone by now, so it is found through the number kept with the payment, and flag is
  // -1. The refund comes first as the newer entry; both show 13.00, and the day adds up to 0.00.
  const entry = { id, flag: -1, amount: '13.00', expressNum };
  expect(
    await send('appSettlementLog/selectSettlementLog', { ...days('YYYY-MM-DD'), expressNumNamePhone: expressNum }),
  ).toMatchObject([
    {
      totalAmount: '0.00',
      settlementLogDetailVOList: [
        { ...entry, settlementTypeInt: 23 },
        { ...entry, settlementTypeInt: 0 },
      ],
    },
  ]);
  // The payment log still refers to the deleted id, so a new order must not get it again.
  expect(await place()).toBeGreaterThan(id);
});

test('a coupon is taken off its own order, once, and copies have none', async () => {
  await onConsole('placeOrder', { coupon: 1 });
  // The console call doesn't hand back the id, so the newest order is taken straight from the
  // database.
  const order = findOrder(station.platform.db, station.platform.db.one<number>('SELECT max(id) FROM sendOrder')!);
  const { id, expressId, sendPhone, receivePlace: receiveCityName, weight, money, couponMoney } = order;
  const priceFor = async (changes: object) => {
    const parcel = { expressId, sendPhone, receiveCityName, weight: weight / 1000 };
    // Yuan text times 100 can miss a whole number by a fraction, hence the rounding to fen.
    return Math.round(Number((await send('appSend/calculationMoney', { ...parcel, ...changes })).money) * 100);
  };
  expect(couponMoney).toBeGreaterThan(0);
  // Naming the order takes its coupon off. Without its id the same parcel has the plain price,
  // even for the same sender.
  expect([await priceFor({ sendId: id }), await priceFor({})]).toEqual([money, money + couponMoney]);
  const ofAnotherCourier = await priceFor({ expressId: 2 });
  expect(await priceFor({ expressId: 2, sendId: id })).toBe(ofAnotherCourier - couponMoney);
  // The price sent is the one before the coupon, so 0.01 can't cover what the coupon takes off.
  await expect(confirm(id, 'cash', { money: '0.01' })).rejects.toThrow('低于优惠');
  // With a coupon of 300 fen the customer would be asked for (1300 - 300) / 100 = 10 yuan.
  expect(Number((await confirm(id, 'pushCustomer')).money)).toBe((1300 - couponMoney) / 100);
  await onConsole('payOrder', { id });
  const [copy] = await send('appSend/copyOrder', { sendId: id, copyNum: 1 });
  // The original is paid by now, but its copy starts unpaid, at the full price and with the source
  // of the original.
  expect(await read(Number(copy))).toMatchObject({ money: '13.00', useCoupon: '0', paymentState: 0, orderSource: 2 });
  // The way of paying that worked for the console's order is refused for this one from the
  // counter.
  await expect(confirm(await place(), 'pushCustomer')).rejects.toThrow('小程序');
});

test('a payment earns a coupon, the next order takes it, and a cancellation gives it back', async () => {
  const { db } = station.platform;
  const days = {
    activityBeginTime: '2000-01-01',
    activityEndTime: '2999-01-01',
    couponBeginTime: '2000-01-01',
    couponEndTime: '2999-01-01',
  };
  // One coupon in total, so the steps below can tell who holds it.
  const offer = { stationId: 1001, conponMoney: 300, limitUserType: 1, getWay: 2, totalCount: 1 };
  db.insert('couponActivity', { ...offer, ...days });
  const sender = { sendPhone: '13911110077' };
  // Paying in cash is enough to earn the coupon; this first order itself is charged in full.
  await confirm(await place(sender), 'cash');
  const id = await place(sender);
  // 1300 fen less 300 leave 1000, shown as 10.00.
  expect(await read(id)).toMatchObject({ useCoupon: '1', couponMoney: '3.00', money: '10.00' });
  // The coupon is in use on the order before, so a further order of the same sender gets none
  // until that one is cancelled.
  expect(await read(await place(sender))).toMatchObject({ useCoupon: '0' });
  await express('cancelOnlineExpressOrder', { id });
  expect(await read(await place(sender))).toMatchObject({ couponMoney: '3.00' });
  // Looks for orders that had a discount but have no claim pointing at them. The ifnull matters: a
  // single null in the list would make NOT IN match nothing, and the check would pass whatever the
  // data.
  const unclaimed = 'couponMoney > 0 AND orderState <> 3 AND id NOT IN (SELECT ifnull(orderId, 0) FROM couponClaim)';
  expect(db.all(`SELECT id FROM sendOrder WHERE ${unclaimed}`)).toEqual([]);
});

test("the hub's counters are those of their lists, and cash counts only for today's takings", async () => {
  const today = () => express<{ money: string }>('getTodaySendStatistics', {});
  const [before, takings] = [balance(), Number((await today()).money)];
  await confirm(await place(), 'cash');
  // Cash goes to the counter, not to the station's account, so the balance stands still while the
  // day's takings grow by 13.
  expect([balance(), (await today()).money]).toEqual([before, (takings + 13).toFixed(2)]);
  // The page has to be larger than any list here, since rows.length is compared with the counters;
  // the default of 10 would cut lists short.
  const listed = async (filters: object) =>
    (await send('appSend/querySendPageList', { ...days('YYYYMMDD'), pageSize: 500, ...filters })).records!;
  // These filters repeat those of getStatistics and have to change together with them.
  const lists = {
    notVerifyPay: await listed({ paymentState: '0', orderSource: '2' }),
    notPay: await listed({ paymentState: '1' }),
    payNotPrint: await listed({ paymentState: '2', orderState: '0' }),
  };
  const counters = await send('mailStatistics/getStatistics');
  for (const [name, rows] of Object.entries(lists)) {
    expect(counters).toHaveProperty(name, rows.length);
    // An empty list would satisfy every, so the length is tested too.
    expect(rows.length > 0 && rows.every(row => row.orderState !== 3)).toBe(true);
  }
  const mixes = new Set((await listed({})).map(row => `${row.orderState} ${row.paymentState}`));
  // Counts the distinct pairs of order state and payment state in the list. It depends on the demo
  // data and on the orders of the tests above, so a change to either can move the number.
  expect(mixes.size).toBe(12);
});

test('numbers come from the stock or are typed, and no order shares one', async () => {
  // One number left for two orders: the first takes it and is reminded of the stock, the second is
  // refused.
  station.platform.db.run('UPDATE sendCourier SET stock = 1 WHERE expressId = 7');
  const [one, other] = [await place({ expressId: 7 }), await place({ expressId: 7 })];
  const { expressNum, remindType } = await takeNumber(one);
  expect(remindType).toBe('faceNoteEnough');
  await expect(takeNumber(other)).rejects.toThrow('已用完');
  await expect(send('appSend/modifySend', { ...form, sendId: one })).rejects.toThrow('已取号');
  // Courier 4 can't be chosen when an order is placed, as the first table shows, but a number of
  // that courier can be filled in afterwards.
  const fill = (typed: string) =>
    send('appSend/appSupplyExpressNum', { sendId: other, expressId: '4', expressNum: typed });
  await expect(fill(expressNum)).rejects.toThrow('其他订单');
  await expect(fill('77 01')).rejects.toThrow('格式');
  await fill('770000000000001');
  expect(await read(other)).toMatchObject({ orderState: 6, expressNumType: 3, expressName: '申通快递' });

  // Built from the order as the app reads it, plus the two fields the page names differently: the
  // address and the courier.
  const confirmation = { ...(await read(one)), sendDetailPlace: '文三路2号', companyId: '7' };
  await express('comfirmAndPrintOnlineExpressOrder', confirmation);
  // Courier 7 is unchanged, so the electronic number stays although the address was edited. Taking
  // a new one would fail, as the stock is used up.
  expect(await read(one)).toMatchObject({ expressNum, sendAddress: '文三路2号' });
  await confirm(one, 'cash');
  const paper = { ...confirmation, expressNum: 'SF00000001' };
  // After payment the price is fixed, but the same request with the old price goes through and
  // replaces the number, leaving the order paid.
  await expect(express('comfirmOnlineExpressOrder', { ...paper, money: '1' })).rejects.toThrow('不能修改金额');
  await express('comfirmOnlineExpressOrder', paper);
  expect(await read(one)).toMatchObject({ expressNum: 'SF00000001', expressNumType: 2, paymentState: 2 });
});

test('the print follows the settings, and only the first one sends SMS', async () => {
  const id = await place();
  const { expressNum } = await takeNumber(id);
  const print = async () => JSON.stringify(await call('OrderInfoPrintApi/orderinfoprint.do', { id }));
  await send('appSystem/modifyPrintSetting', { printedNoticeSmsReceiver: '1' });
  // Read before the first print, so that the difference at the end counts the messages of both
  // prints.
  const sms = held(station.platform, 1001, 'buyCount');
  expect(await print()).toContain('1.5kg  运费13.00元');
  await send('appSystem/modifyPrintSetting', { isShowWeight: '0', faceSheetShowPrice: '0' });
  expect(await print()).not.toMatch(/kg|运费/);
  // The order was printed twice, yet the receiver has one text and one message was deducted.
  expect(await texts(form.receivePhone)).toEqual([`从杭州市寄给您的${expressNum}已发出，请知悉`]);
  expect(held(station.platform, 1001, 'buyCount')).toBe(sms - 1);
});

test("without free SMS a print's messages are paid from what was topped up", async () => {
  const { platform } = station;
  // Uses up the free messages, whatever number earlier tests left, so that the print has to draw
  // on the other account.
  book(platform, 1001, 'buyCount', -held(platform, 1001, 'buyCount'), '用完');
  const paid = held(platform, 1001, 'consumeMoney');
  await send('appSystem/modifyPrintSetting', { printedNoticeSmsReceiver: '1' });
  const id = await place();
  await takeNumber(id);
  await call('OrderInfoPrintApi/orderinfoprint.do', { id });
  // The price of one message is 5 in the unit of the ledger.
  expect(held(platform, 1001, 'consumeMoney')).toBe(paid - 5);
});

test('both parties become contacts at their last address; a parcel makes the receiver a recipient, who keeps it', async () => {
  // Places a new order each time and then saves its parties, so the second call shows what happens
  // to known contacts.
  const keep = async (receiveDetailPlace: string) =>
    send('appSend/updateCustomer', { sendId: await place({ receiveDetailPlace }) });
  const receiver = () =>
    station.platform.db.get('SELECT customerType, address FROM recipient WHERE recipientMobile = ?', form.receivePhone);
  await keep('中山北路88号');
  const sender = await keep('中山北路90号');
  // Of the sender's two numbers the first identifies the contact.
  expect(sender).toMatchObject({ recipientMobile: '13911110001', customerType: 1, address: '文三路1号' });
  expect(receiver()).toEqual({ customerType: 2, address: '中山北路90号' });
  await save({ recipientMobile: form.receivePhone });
  await keep('中山北路92号');
  // Saved as a recipient, the receiver keeps the address of the second order even though the third
  // went elsewhere.
  expect(receiver()).toEqual({ customerType: 1, address: '中山北路90号' });
});

test('a sticker takes one order, which the customer prints only where the station allows it', async () => {
  const { db } = station.platform;
  const page = `${station.address}/mailcode?idCode=${db.insert('sticker', { stationId: 1001 })}`;
  // The customer's page takes each address as one text. The price of 0.01 is sent to show that it
  // has no effect: the page answers with 13.00.
  const typed = {
    ...form,
    sendWhere: '杭州市西湖区文三路1号',
    receiveWhere: '江苏南京鼓楼区中山北路88号',
    money: '0.01',
  };
  await send('appSystem/modifyPrintSetting', { userCanSelfPrint: '1' });
  db.run('UPDATE printBox SET stationId = 1001, isDefault = 1 WHERE id = 1');
  const { html = '' } = await post(page, typed);
  expect(html).toContain('预估运费13.00元');
  // The first order uses the sticker up, so sending the same form again must not place a second
  // one.
  expect((await post(page, typed)).error).toContain('已下过单');
  // The ticket from the page is what lets the customer print; a made-up one finds no order.
  const ticket = /name="ticket" value="(.+?)"/.exec(html)?.[1];
  expect((await post(page, { ticket: 'guessed' })).error).toBe('订单不存在');
  // The setting is read again at each attempt, so a ticket handed out earlier doesn't help while
  // self-printing is off.
  await send('appSystem/modifyPrintSetting', { userCanSelfPrint: '0' });
  expect((await post(page, { ticket })).error).toContain('未开启');
  await send('appSystem/modifyPrintSetting', { userCanSelfPrint: '1' });
  expect((await post(page, { ticket })).html).toContain('已打印');
  // The refused attempts must not have queued anything, and neither may the prints of earlier
  // tests.
  expect(db.one('SELECT count(*) FROM print')).toBe(1);
  expect(await (await fetch(page)).text()).toContain('面单已打印');
});

test('a picture is read by its code, or refused', async () => {
  const recognise = (picture: Buffer) => send('appSend/photoDistinguish', { base64PcData: picture.toString('base64') });
  // The text in the code names no province; it has to be worked out from the city.
  expect(await recognise(await toBuffer('南京市鼓楼区中山北路88号 周雨'))).toMatchObject({
    name: '周雨',
    provinceName: '江苏省',
  });
  await expect(recognise(Buffer.from('no picture'))).rejects.toThrow('没有识别到');
});

test('what belongs to another station, or to no action, is refused', async () => {
  const { db } = station.platform;
  // An order and a statement of station 1002, while the calls are made as station 1001.
  const id = db.one<number>('SELECT id FROM sendOrder WHERE stationId = 1002 AND orderState = 5');
  const mailBillId = db.one<number>('SELECT id FROM sendStatement WHERE stationId = 1002');
  const actions = [
    'queryAppSendDetail',
    'modifySend',
    'copyOrder',
    'updateCustomer',
    'appCheckIsPaid',
    'appConfirmSendPriceAndWeight',
    'removeMailBill',
  ] as const;
  // The id goes under both names because the actions don't read the same one. The refusal is that
  // of an order which doesn't exist, so it doesn't reveal that the id is taken.
  for (const name of actions)
    await expect(send(`appSend/${name}`, { id, sendId: id, mailBillId })).rejects.toThrow('不存在');
  for (const name of ['cancelOnlineExpressOrder', 'uploadTakePhotos', 'getOnlineExpressDetailForApp'])
    await expect(express(name, { id })).rejects.toThrow('不存在');
  // The order is the caller's own here; the foreign account number alone causes the refusal.
  await expect(express('getOnlineExpressDetailForApp', { id: await place(), accountNumber: 1002 })).rejects.toThrow(
    '无权',
  );
  expect(
    (await post(`${station.address}/orderPrice/index.html?userId=1001`, { step: 'close', expressId: 1 })).error,
  ).toContain('登录已失效');
  await expect(call('tvSendAppApi/post', { actionName: 'appSend/unknown' })).rejects.toThrow('暂不支持');
  // Every plain object inherits a constructor, so a bare lookup by name would find a function here
  // instead of refusing.
  await expect(call('constructor')).rejects.toThrow('暂不支持');
});
