import { Toast } from '@/common/base/toast';
import type { SendService } from '../useSendService';
import { OrderForm, type OrderFormParams } from './OrderForm';
import { cutName, type PartyBook } from './parties';

const person = {
  name: '林小满',
  phone: '13911110001',
  province: '浙江省',
  city: '杭州市',
  area: '西湖区',
  address: '文三路1号',
};
const couriers = [1, 2].map(companyId => ({ companyId, companyName: `快递${companyId}` }));
const toast = jest.spyOn(Toast, 'showShortCenter').mockImplementation(() => {});
const settle = () => new Promise(resolve => setTimeout(resolve, 0));

/** A filled form whose requests wait until the test answers them. */
async function filledForm({ isForced = false, params = {} as OrderFormParams } = {}) {
  const asked: {
    name: string;
    fields: unknown;
    resolve: (reply: unknown) => void;
    reject: (failure: Error) => void;
  }[] = [];
  const send = ((name, fields) =>
    new Promise<unknown>((resolve, reject) => asked.push({ name, fields, resolve, reject }))) as SendService;
  const book = { find: async () => [] } as unknown as PartyBook;
  const form = new OrderForm({ send, book, home: person, isNeedRealName: () => isForced }, params);
  const all = (word: string) => asked.filter(({ name }) => name.includes(word));
  const answer = (word: string, reply: unknown, place = -1) => (all(word).at(place)!.resolve(reply), settle());
  void form.appear();
  await answer('CompaniesList', couriers);
  form.putPerson('sender', person);
  form.putPerson('receiver', { ...person, city: '南京市' });
  toast.mockClear();
  return { form, all, answer };
}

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

test.each([true, false])('a refused weight stops the press, whether or not that took the focus (%s)', async isLeft => {
  const { form } = await filledForm();
  form.typeGoods('weight', '1.');
  if (isLeft) form.leaveGoods('weight');
  expect(await form.finalRequest()).toBeUndefined();
  expect([form.state.expressInfo.weight, form.state.drafts]).toEqual(['1', {}]);
});

test('forced real names: an unchecked phone is checked by the submit, and the card belongs to that phone', async () => {
  const { form, all, answer } = await filledForm({ isForced: true });
  const lost = form.finalRequest();
  all('verifyRealName')[0]!.reject(new Error('lost'));
  await expect(lost).rejects.toThrow('lost');

  const unverified = form.finalRequest();
  await answer('verifyRealName', { isPass: 0 });
  expect(await unverified).toBeUndefined();
  expect(toast).toHaveBeenCalledWith('实名信息不完整');
  form.typeRealName({ realName: '林小满', idCard: '330106' });
  expect(await form.finalRequest()).toMatchObject({ idCard: '330106' });
  form.setUseStationName(true);
  expect(await form.finalRequest()).toMatchObject({ realName: '', idCard: '', isUseStationName: 1 });
  form.editPerson('sender', { phone: '13911110002' });
  expect(form.state).toMatchObject({ realName: '', idCard: '' });
});

test('a recognised mobile number is checked, and only the newest check counts', async () => {
  const { form, all, answer } = await filledForm({ isForced: true });
  form.certifyInfo(person.phone);
  form.takeRecognised('sender', { mobile: '13911110003', note: '易碎' });
  expect(all('verifyRealName')[1]!.fields).toEqual({ mobile: '13911110003' });
  await answer('verifyRealName', { isPass: 1 });
  await answer('verifyRealName', { isPass: 0 }, 0);
  expect(form.state).toMatchObject({ isShowAuthentication: false, expressInfo: { remark: '易碎' } });
});

test('a return chooses the first courier and asks its price; the position replaces no typed street', async () => {
  const { form, all, answer } = await filledForm();
  form.chooseCourier(couriers[1]!);
  void form.appear();
  await answer('CompaniesList', couriers);
  expect(all('calculationMoney').map(({ fields }) => fields)).toMatchObject([{ expressId: 2 }, { expressId: 1 }]);

  await form.prefillAddress(async () => '学院路');
  expect(form.state.senderData.address).toBe('学院路');
  await form.prefillAddress(async () => (form.editPerson('sender', { address: '文二路' }), '学院路'));
  expect(form.state.senderData.address).toBe('文二路');
});

test('an edited order is read again on return, but for a street just picked on the map', async () => {
  const { form, answer } = await filledForm({ params: { originFrom: 'otherModify', orderId: 7 } });
  form.takeLocation('地图上的街');
  void form.appear();
  await answer('queryAppSendDetail', { id: 7, sendName: '周雨', sendAddress: '旧街', orderType: 8, money: 9.5 });
  expect(form.state).toMatchObject({
    senderData: { name: '周雨', address: '地图上的街' },
    expressInfo: { type: '鞋靴', agencyPrice: '9.50' },
  });
});

test.each([undefined, {}])(
  'a price reply of %j keeps the freight, and recognised numbers count as texts',
  async reply => {
    const { form, answer } = await filledForm();
    form.typeGoods('agencyPrice', '12');
    form.leaveGoods('agencyPrice');
    const parsed = { name: 7, mobile: person.phone, provinceName: '省', cityName: '市', areaName: '区', address: 108 };
    form.takeRecognised('receiver', parsed as never);
    const request = form.finalRequest();
    await answer('calculationMoney', reply);
    expect(await request).toMatchObject({ money: '12.00', receiveName: '7', receiveDetailPlace: '108' });
  },
);

test('a name is cut to twenty bytes', () => {
  expect([cutName('一二三四五六七八九十百'), cutName('小满abc')]).toEqual(['一二三四五六七八九十', '小满abc']);
});
