/*
 * Runs a real OrderForm against a service whose replies the tests give by hand. Each call of the
 * service is recorded with its promise left open, so a test can decide which reply comes first,
 * comes late or is lost. The tests act through the methods that the page and its sections use,
 * then look at the final request, the state, the toasts and the calls made. Most start from a form
 * that is complete and could be sent as it is.
 */
import { Toast } from '@/common/base/toast';
import type { SendService } from '../useSendService';
import { OrderForm, type OrderFormParams } from './OrderForm';
import { cutName, type PartyBook } from './parties';

/**
 * Serves as sender, as home region and, with another city, as receiver, so a mix-up of the two
 * parties shows in the city.
 */
const person = {
  name: '林小满',
  phone: '13911110001',
  province: '浙江省',
  city: '杭州市',
  area: '西湖区',
  address: '文三路1号',
};
const couriers = [1, 2].map(companyId => ({ companyId, companyName: `快递${companyId}` }));
/**
 * The spy silences the toasts and records them; refusals are recognised by their text.
 */
const toast = jest.spyOn(Toast, 'showShortCenter').mockImplementation(() => {});
/**
 * A timer fires after the promise callbacks already queued, so a chain of awaits in the form has
 * run to its next open request.
 */
const settle = () => new Promise(resolve => setTimeout(resolve, 0));

/**
 * An order that fails with this error may have been made and is looked for before the next
 * sending. The plain error without a cause, used further down, counts as a refusal and leads to no
 * search.
 */
const lostReply = new Error('lost', { cause: 'no connection' });

/**
 * Typing alone leaves a draft; leaving the field takes it over as the freight.
 */
function typeFreight(form: OrderForm, text: string) {
  form.typeGoods('agencyPrice', text);
  form.leaveGoods('agencyPrice');
}

/** A filled form whose requests wait until the test answers them. */
async function filledForm({ isForced = false, params = {} as OrderFormParams } = {}) {
  // Answered calls stay in the list, so the counts and places used by the tests cover each call
  // since the form was made.
  const asked: {
    name: string;
    fields: unknown;
    resolve: (reply: unknown) => void;
    reject: (failure: Error) => void;
  }[] = [];
  const send = ((name, fields) =>
    new Promise<unknown>((resolve, reject) => asked.push({ name, fields, resolve, reject }))) as SendService;
  const book = { find: async () => [], keepReceiver: async () => {} } as unknown as PartyBook;
  // The contact book finds nobody, so the person data comes from the test's own steps.
  const form = new OrderForm({ send, book, home: person, isNeedRealName: () => isForced }, params);
  const all = (word: string) => asked.filter(({ name }) => name.includes(word));
  // The first wait lets the form get as far as asking, the second lets it take the reply. The word
  // may be a part of the service's name; place -1 means the newest call and 0 the oldest.
  const end = async (word: string, place: number, how: (call: (typeof asked)[number]) => void) => {
    await settle();
    how(all(word).at(place)!);
    await settle();
  };
  const answer = (word: string, reply: unknown, place = -1) => end(word, place, ({ resolve }) => resolve(reply));
  const lose = (word: string, failure = lostReply) => end(word, -1, ({ reject }) => reject(failure));
  // Not awaited, because it waits for the couriers that the next line delivers. Awaiting it here
  // would never end.
  void form.appear();
  await answer('CompaniesList', couriers);
  form.putPerson('sender', person);
  form.putPerson('receiver', { ...person, city: '南京市' });
  // A typed freight needs no price from the service, so the form can be sent without a further
  // reply.
  typeFreight(form, '10');
  toast.mockClear();
  return { form, all, answer, lose };
}

// An address of blanks counts as empty, like an area that is not there. The two phones fail in
// opposite directions, one by having too much and one by having too few digits.
test.each<['sender' | 'receiver', object, string]>([
  ['sender', { address: '  ' }, '发件人信息填写不完整'],
  ['receiver', { area: '' }, '收件人信息填写不完整'],
  ['sender', { phone: '13911110001 123456' }, '发件人号码格式有误'],
  ['receiver', { phone: '1391111' }, '收件人号码格式有误'],
])('a %s with %j sends no order', async (party, changes, refusal) => {
  const { form } = await filledForm();
  form.putPerson(party, changes);
  expect(await form.finalRequest()).toBeUndefined();
  expect(toast).toHaveBeenCalledWith(refusal);
});

test.each([
  ['sender', '发件人信息填写不完整'],
  ['receiver', '收件人信息填写不完整'],
] as const)('a text for the %s that was not recognised sends no order for whom it hides', async (party, refusal) => {
  const { form } = await filledForm();
  const entry = form.smartEntries[party];
  const { name, phone, province, city, area, address } = form.state[`${party}Data`];
  const parsed = { name, mobile: phone, provinceName: province, cityName: city, areaName: area, address };
  // The steps build on one another and their order matters. The reply to the shorter text no
  // longer matches what is entered, so the text still blocks; the fields let the order through,
  // but the text is kept and blocks again when shown. A photo or a matching reply settles it.
  const steps: [what: string, step: () => void, isSent: boolean][] = [
    ['without a text', () => entry.show(true), true],
    ['a text', () => entry.enter('何田 139'), false],
    ['a late reply to a shorter one', () => form.takeParsedText(party, '何田', parsed), false],
    ['the order that fills the form', () => form.putPerson(party, { name }), false],
    ['the fields', () => entry.show(false), true],
    ['the text again', () => entry.show(true), false],
    ['a photo', () => form.takeRecognised(party, parsed), true],
    ['another text', () => entry.enter('周雨'), false],
    ['its reply', () => form.takeParsedText(party, '周雨', parsed), true],
  ];
  // The step's name is compared along with the result, so a failure tells which step went wrong. A
  // refusal must give exactly one toast.
  for (const [what, step, isSent] of steps) {
    toast.mockClear();
    step();
    expect([what, Boolean(await form.finalRequest())]).toEqual([what, isSent]);
    expect(toast.mock.calls.flat()).toEqual(isSent ? [] : [refusal]);
  }
});

// Choosing the courier asks for a first price and the submit, which takes over the weight 02.50 as
// 2.5, for a second. The second is answered with 16, then the first with 10, and 16.00 has to
// stay.
test('a submit takes the focused weight and waits for its price; an older price counts no more', async () => {
  const { form, answer } = await filledForm();
  form.chooseCourier(couriers[1]!);
  form.typeGoods('weight', '02.50');
  const request = form.finalRequest();
  await answer('calculationMoney', { money: 16 });
  await answer('calculationMoney', { money: 10 }, 0);
  expect(await request).toMatchObject({ weight: 2.5, money: '16.00', expressId: 2 });
  expect(form.state.expressInfo.agencyPrice).toBe('16.00');
});

// The text 1. is no valid weight, so the field returns to 1 and the draft is gone. Even when
// leaving the field has already done that, the press that follows must not send the order with the
// old weight.
test.each([true, false])('a refused weight stops the press, whether or not that took the focus (%s)', async isLeft => {
  const { form } = await filledForm();
  form.typeGoods('weight', '1.');
  if (isLeft) form.leaveGoods('weight');
  expect(await form.finalRequest()).toBeUndefined();
  expect([form.state.expressInfo.weight, form.state.drafts]).toEqual(['1', {}]);
});

// The phone was put in without a check, so each submit asks for one until a reply has come. After
// the reply a typed card is enough: the later submits are awaited without an answer and would hang
// if they asked again.
test('forced real names: an unchecked phone is checked by the submit, and the card belongs to that phone', async () => {
  const { form, all, answer } = await filledForm({ isForced: true });
  const lost = form.finalRequest();
  // Rejected directly and not through lose, whose wait would let the submit fail before the next
  // line listens for it. This also requires that the check is asked for without a delay.
  all('verifyRealName')[0]!.reject(new Error('lost'));
  await expect(lost).rejects.toThrow('lost');

  const unverified = form.finalRequest();
  await answer('verifyRealName', { isPass: 0 });
  expect(await unverified).toBeUndefined();
  expect(toast).toHaveBeenCalledWith('实名信息不完整');
  form.typeRealName({ realName: '林小满', idCard: '330106' });
  expect(await form.finalRequest()).toMatchObject({ idCard: '330106' });
  // The station's name replaces the sender's card in the request, which then carries both card
  // fields empty.
  form.setUseStationName(true);
  expect(await form.finalRequest()).toMatchObject({ realName: '', idCard: '', isUseStationName: 1 });
  form.editPerson('sender', { phone: '13911110002' });
  expect(form.state).toMatchObject({ realName: '', idCard: '' });
});

// The recognised number starts a second check. Its pass arrives first and the failure of the older
// check afterwards, which must not bring the real-name fields back.
test('a recognised mobile number is checked, and only the newest check counts', async () => {
  const { form, all, answer } = await filledForm({ isForced: true });
  form.certifyInfo(person.phone);
  form.takeRecognised('sender', { mobile: '13911110003', note: '易碎' });
  expect(all('verifyRealName')[1]!.fields).toEqual({ mobile: '13911110003' });
  await answer('verifyRealName', { isPass: 1 });
  await answer('verifyRealName', { isPass: 0 }, 0);
  expect(form.state).toMatchObject({ isShowAuthentication: false, expressInfo: { remark: '易碎' } });
});

// The list of prices asked proves both halves: one for the second courier when it is chosen, none
// for the return, and one for the first courier after the submit.
test('a return keeps the chosen courier; the one after a submit chooses the first and asks its price', async () => {
  const { form, all, answer } = await filledForm();
  form.chooseCourier(couriers[1]!);
  await answer('calculationMoney', { money: 16 });
  void form.appear();
  await answer('CompaniesList', couriers);
  expect(form.state).toMatchObject({ selectCompany: couriers[1], expressInfo: { agencyPrice: '16.00' } });

  // Not awaited, since the save waits for the reply given in the next line.
  void form.save((await form.finalRequest())!);
  await answer('simpleSend', { sendId: 1 });
  void form.appear();
  await answer('CompaniesList', couriers);
  expect(all('calculationMoney').map(({ fields }) => fields)).toMatchObject([{ expressId: 2 }, { expressId: 1 }]);
});

// The 18 typed for the first order must give way to the price of 10 asked for the next one. The
// new phone then makes that price out of date, and the submit has to wait for another.
test('a freight typed for one order is not the next one’s, whose sender was typed right before the submit', async () => {
  const { form, answer } = await filledForm();
  typeFreight(form, '18');
  void form.save((await form.finalRequest())!);
  await answer('simpleSend', { sendId: 1 });
  void form.appear();
  await answer('CompaniesList', couriers);
  await answer('calculationMoney', { money: 10 });
  form.editPerson('sender', { phone: '13911110055' });
  const next = form.finalRequest();
  await answer('calculationMoney', { money: 10 });
  expect(await next).toMatchObject({ sendPhone: '13911110055', money: '10.00' });
});

// A street that was put in by the program gives way to the position, one that was typed does not.
test('the position is put neither over a typed street nor under another region', async () => {
  const { form } = await filledForm();
  await form.prefillAddress(async () => '学院路');
  expect(form.state.senderData.address).toBe('学院路');
  for (const changes of [{ address: '文二路' }, { city: '宁波市' }]) {
    // The edit is made inside the locator, which means while the position is still on its way; the
    // comma then returns the street that comes too late.
    await form.prefillAddress(async () => (form.editPerson('sender', changes), '大学路'));
    expect(form.state.senderData).toMatchObject({ address: '文二路', ...changes });
  }
});

const edited: OrderFormParams = { originFrom: 'otherModify', orderId: 7 };
const copied: OrderFormParams = { originFrom: 'otherCreate', orderId: 7 };
/**
 * The numbers come back as texts of the form: type 8 is shown as 鞋靴 and 9.5 as 9.50.
 */
const order = { id: 7, sendName: '周雨', sendAddress: '旧街', receiveName: '周雨', orderType: 8, money: 9.5 };

// The page passes the same reset flag at each focus, so the flag must empty the form the first
// time and be ignored on the return from the map.
test.each<[string, OrderFormParams, boolean]>([
  ['an edited order', edited, false],
  ['a copied order', copied, false],
  ['the order after one that was left to be printed later', {}, true],
])('%s: a return from the map changes nothing but the street', async (_, params, needResetData) => {
  const { form, answer } = await filledForm({ params });
  void form.appear(needResetData);
  if (params.orderId) await answer('queryAppSendDetail', order);
  form.editPerson('receiver', { name: '何田' });
  form.typeGoods('weight', '3');
  form.leaveGoods('weight');
  // Taken after the edits and compared by content after the return, so a reload that overwrote the
  // receiver or the weight would show.
  const { receiverData, expressInfo } = form.state;
  form.takeLocation('地图上的街');
  void form.appear(needResetData);
  // If the return asked for nothing, this answers a promise that is already settled, which has no
  // effect. The test therefore holds whether or not the form asks again.
  if (params.orderId) await answer('queryAppSendDetail', order);
  expect(form.state).toMatchObject({ senderData: { address: '地图上的街' }, receiverData, expressInfo });
});

// The first load fails, so the return has to repeat it. Name, type and freight then come from the
// order, while the street picked in between outranks the order's own.
test('an order that never came is loaded on return, but for a street just picked on the map', async () => {
  const { form, answer, lose } = await filledForm({ params: edited });
  await lose('queryAppSendDetail');
  form.takeLocation('地图上的街');
  void form.appear();
  await answer('queryAppSendDetail', order);
  expect(form.state).toMatchObject({
    senderData: { name: '周雨', address: '地图上的街' },
    expressInfo: { type: '鞋靴', agencyPrice: '9.50' },
  });
});

// The rule holds for both parties: what was typed while the order was absent is kept when it
// arrives.
test.each(['sender', 'receiver'] as const)('nor does it replace a %s typed without it', async party => {
  const { form, answer, lose } = await filledForm({ params: copied });
  await lose('queryAppSendDetail');
  form.editPerson(party, { address: '手写的街' });
  void form.appear();
  await answer('queryAppSendDetail', order);
  expect(form.state[`${party}Data`].address).toBe('手写的街');
});

// A call without a text enters the field without changing it, and leaving it then counts as no
// change. The submit is awaited with no reply given, so a hidden request for a price would block
// it.
test('a price is asked only for what it depends on: a remark, a field left as it was and a typed freight ask nothing', async () => {
  const { form, all } = await filledForm();
  typeFreight(form, '25');
  form.chooseGoodsType('鞋靴');
  form.typeGoods('weight');
  form.leaveGoods('weight');
  form.typeGoods('remark', '易碎');
  expect(await form.finalRequest()).toMatchObject({ money: '25.00', note: '易碎', orderType: '8' });
  expect(all('calculationMoney')).toEqual([]);
});

// Three prices are asked in all: for the first press with weight 3, for the second press, and on
// leaving weight 4. The typed 12 takes the place of the last, failed one, so the final press asks
// for none.
test.each<[string, (step: Awaited<ReturnType<typeof filledForm>>) => Promise<void>]>([
  ['refused or lost', ({ lose }) => lose('calculationMoney')],
  ['without an amount', ({ answer }) => answer('calculationMoney', {})],
])('a price %s sends nothing; the next press asks again, unless a freight is typed', async (_, fail) => {
  const step = await filledForm();
  const { form, all, answer } = step;
  form.typeGoods('weight', '3');
  const first = form.finalRequest();
  await fail(step);
  // The press ends without a request, and the freight of before stays on show.
  expect([await first, form.state.expressInfo.agencyPrice]).toEqual([undefined, '10.00']);
  const second = form.finalRequest();
  await answer('calculationMoney', { money: 16 });
  expect(await second).toMatchObject({ weight: 3, money: '16.00' });

  form.typeGoods('weight', '4');
  form.leaveGoods('weight');
  await fail(step);
  typeFreight(form, '12');
  expect(await form.finalRequest()).toMatchObject({ weight: 4, money: '12.00' });
  expect(all('calculationMoney')).toHaveLength(3);
});

// The order has 9 to pay after a coupon of 1. The edit keeps 9.00 and names the order when it asks
// for a price; the copy starts from 9 + 1 = 10.00 and names none, because the coupon was used by
// the original.
test.each([
  ['otherModify', '9.00', { sendId: 7 }],
  ['otherCreate', '10.00', {}],
] as const)("%s: the order's coupon counts only for the order itself", async (originFrom, money, named) => {
  const { form, all, answer } = await filledForm({ params: { originFrom, orderId: 7 } });
  const order = { id: 7, ...{ sendPhone: '1', receivePlace: '南京市', expressId: 1 }, money: 9, couponMoney: 1 };
  await answer('queryAppSendDetail', order);
  expect([form.state.expressInfo.agencyPrice, all('calculationMoney')]).toEqual([money, []]);
  form.chooseCourier(couriers[1]!);
  const price = { expressId: 2, receiveCityName: '南京市', sendPhone: '1', weight: '1' };
  expect(all('calculationMoney').map(({ fields }) => fields)).toEqual([{ ...price, ...named }]);
});

// The reset cuts the tie to order 7: the id is empty and the save makes a new order instead of
// changing the old one. The content of the request plays no part here.
test('an edit that comes back emptied is a form for a new order', async () => {
  const { form, all, answer } = await filledForm({ params: { originFrom: 'otherModify', orderId: 7 } });
  void form.appear(true);
  await answer('CompaniesList', couriers);
  expect(form.state).toMatchObject({ selectCompany: couriers[0], sendId: '' });
  void form.save({} as never);
  await settle();
  expect([all('simpleSend').length, all('modifySend').length]).toEqual([1, 0]);
});

// The count of sendings runs through the test: one made, one refused, one lost, which is three.
// The search that follows is lost as well, and as nothing is known by then the press fails without
// a fourth.
test('an order whose reply was lost is looked for before it is sent again', async () => {
  const { form, all, answer, lose } = await filledForm();
  const request = (await form.finalRequest())!;
  // The list gives courier and weight as texts and the time in seconds, while the request holds
  // numbers, so the comparison must bridge the types.
  const row = { sendName: person.name, receivePlace: '南京市', expressId: '1', weight: '1', time: Date.now() / 1000 };
  // The failure is turned into a word, so a press that is not awaited leaves no unhandled
  // rejection.
  const press = () => form.save(request).catch(() => 'failed');
  const made = press();
  await answer('simpleSend', { sendId: 1 });
  expect(await made).toBe(1);

  const refused = press();
  await lose('simpleSend', new Error('refused'));
  expect(await refused).toBe('failed');
  void press();
  await lose('simpleSend');
  const unsure = press();
  await lose('PageList');
  expect([await unsure, all('simpleSend').length]).toEqual(['failed', 3]);

  // Each row has one thing that rules it out: an id this form was already given, another weight,
  // another city, an age of an hour, or the order state 3.
  const others = [
    { ...row, id: 1 },
    { ...row, id: 2, weight: '2' },
    { ...row, id: 3, receivePlace: '宁波市' },
    { ...row, id: 4, time: row.time - 3600 },
    { ...row, id: 8, orderState: 3 },
  ];
  // Order 9 was made through a second form and has to be passed over too, so the ids already
  // answered must be known beyond a single form.
  const other = await filledForm();
  void other.form.save(request);
  await other.answer('simpleSend', { sendId: 9 });
  const found = press();
  // Row 9 stands first and fits in each field, but belongs to the other form; 5 is the first that
  // is still free, and it is returned without a new sending.
  await answer('PageList', { records: [{ ...row, id: 9 }, ...others, { ...row, id: 5 }] });
  expect([await found, all('simpleSend').length]).toEqual([5, 3]);

  void press();
  await lose('simpleSend');
  const sentAgain = press();
  // Order 5 was claimed by the search before, so both searches, first with the phone and then
  // without, end empty. Then the order is sent once more and gets 6.
  for (const _ of ['by phone', 'without it']) await answer('PageList', { records: [...others, { ...row, id: 5 }] });
  await answer('simpleSend', { sendId: 6 });
  expect(await sentAgain).toBe(6);
});

// The lost order may exist with its old freight, so finding it is not enough and the correction
// must follow. The new freight of 15 less the coupon of 1 gives 14.00, sent to order 50, and no
// second order is made.
test('an order that is found after a correction gets its new freight and remark, less its coupon', async () => {
  const { form, all, answer, lose } = await filledForm();
  void form.save((await form.finalRequest())!).catch(() => {});
  await lose('simpleSend');
  typeFreight(form, '15');
  form.typeGoods('remark', '易碎');
  const saved = form.save((await form.finalRequest())!);
  // The row holds no names and no city, and still counts as the order that was sought.
  const row = { id: 50, expressId: 1, weight: 1, time: Date.now() / 1000, money: 9, couponMoney: 1 };
  await answer('PageList', { records: [row] });
  expect(all('modifySend')[0]!.fields).toMatchObject({ sendId: 50, money: '14.00', note: '易碎' });
  await answer('modifySend', {});
  expect([await saved, all('simpleSend').length]).toEqual([50, 1]);
});

// Order 70 is recent and agrees in courier and weight, but it was there before the sending. After
// two searches that find just this row, the order is sent a second time.
test('the order that a form was filled from is not the one whose reply was lost', async () => {
  const { form, all, answer, lose } = await filledForm({ params: { originFrom: 'otherCreate', orderId: 70 } });
  await answer('queryAppSendDetail', { id: 70, expressId: 1, weight: 1, money: 9 });
  const request = { expressId: 1, weight: 1 } as never;
  void form.save(request).catch(() => {});
  await lose('simpleSend');
  void form.save(request);
  const records = [{ id: 70, expressId: 1, weight: 1, time: Date.now() / 1000 }];
  for (const _ of ['by phone', 'without it']) await answer('PageList', { records });
  expect(all('simpleSend')).toHaveLength(2);
});

// The price arrives and would complete the request, but the page is gone by then, so the waiting
// submit ends with undefined.
test('a page that was left while a price was on its way sends nothing', async () => {
  const { form, answer } = await filledForm();
  form.typeGoods('weight', '3');
  const request = form.finalRequest();
  form.disappear();
  await answer('calculationMoney', { money: 16 });
  expect(await request).toBeUndefined();
});

// A failed list and an empty one are treated alike: the next opening asks again, and it returns
// the couriers once there are some.
test('while there are no couriers they are asked for again; recognised numbers count as texts', async () => {
  const { form, answer, lose } = await filledForm();
  void form.appear(true);
  await lose('CompaniesList');
  void form.openCouriers();
  await answer('CompaniesList', []); // none is open yet
  const opened = form.openCouriers();
  await answer('CompaniesList', couriers);
  expect(await opened).toEqual(couriers);
  const parsed = { name: 7, mobile: person.phone, provinceName: '省', cityName: '市', areaName: '区', address: 108 };
  form.takeRecognised('receiver', parsed as never);
  expect(form.state.receiverData).toMatchObject({ name: '7', address: '108' });
  form.editPerson('receiver', { phone: '1' });
  expect(form.state.filled.receiver.phone).toBe(person.phone); // still the measure for what may be typed
});

// A Chinese character counts as two bytes, so ten of them make twenty and the eleventh is cut. The
// mixed name has 2 × 2 + 3 = 7 and stays whole.
test('a name is cut to twenty bytes', () => {
  expect([cutName('一二三四五六七八九十百'), cutName('小满abc')]).toEqual(['一二三四五六七八九十', '小满abc']);
});
