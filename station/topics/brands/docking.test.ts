/*
 * Tests docking through the agreement page, the app's calls and the console, and what it does to
 * traces and to saving parcels. The tests share one station and change its brands, so their order
 * counts: the second needs brand 21 still undocked and brand 3 still present, which the last one
 * removes.
 */
import { createHash } from 'node:crypto';
import { signRequest } from '@/app/request/signature';
import { settings } from '@/settings';
import { call, find, onConsole, packet, save, station } from '@/station/demoStation';
import { brandState } from './docking';

const stateOf = (companyId: number) => brandState(station.platform.db, 1001, companyId);
const register = (expressId: number, status: number, empCode = '') =>
  call('userExpressCooperationApi/operatorRegisterExpress.do', { expressId, status, empCode });

/**
 * Builds an agreement address with both signatures. The station's signature is always made for
 * time 5, so another `time` breaks it, and another `key` breaks the docking signature. `beside`
 * puts fields next to bizData, where the docking signature doesn't cover them, and can replace
 * accountName.
 */
function agreement({ stationId = '1001', comId = '21', key = settings.dockingSignKey, beside = {}, time = '5' }) {
  const bizData = { stationId, status: 1, comId, orgCode: '', empCode: '' };
  const sign = createHash('md5')
    .update(`${JSON.stringify(bizData)}${key}8`)
    .digest('base64');
  const param = JSON.stringify({ bizData, accountName: settings.dockingAccountName, timestamp: '8', sign, ...beside });
  const signed = `userId=1001&appTimeStamp=${time}&sign=${signRequest(station.session!.userPwd, '5', '{}')}`;
  return `${station.address}/index.php?m=Home&c=Static&a=dockingAgreement&param=${param}&${signed}`;
}

// Brand 18 isn't among the station's brands, 13 is closed by the platform and 7 offers no docking.
// Ids beside bizData must have no effect: with 18 signed and 21 beside it, the answer is the
// refusal for 18.
test.each([
  [{ time: '6' }, '登录已失效'],
  [{ key: 'another' }, '签名不正确'],
  [{ beside: { accountName: 'another' } }, '签名不正确'],
  [{ stationId: '1002', beside: { stationId: '1001' } }, '其他驿站'],
  [{ comId: '18', beside: { comId: '21' } }, '请先添加'],
  [{ comId: '13' }, '总后台关闭'],
  [{ comId: '7' }, '暂无对接'],
])('the agreement of %j is neither shown nor agreed to', async (changes, reason) => {
  for (const method of ['GET', 'POST'])
    expect(await (await fetch(agreement(changes), { method })).text()).toContain(reason);
  expect([stateOf(21), stateOf(13)]).toEqual(['0', '3']);
});

test('only agreeing docks a brand, whatever signs the signature holds', async () => {
  const addresses = ['1', '2', '3', '4', '6', '8', '9', '10', '11', '12', '21'].map(comId => agreement({ comId }));
  // Makes sure that the case is covered at all: a plus sign in an address arrives as a blank and
  // has to be turned back before signatures are compared.
  expect(addresses.join()).toContain('+');
  for (const address of addresses) expect(await (await fetch(address)).text()).toContain('对接协议');
  expect(stateOf(21)).toBe('0');
  await fetch(agreement({}), { method: 'POST' });
  expect(stateOf(21)).toBe('1');
});

test("one brand needs a courier's account, and what the platform has closed stays closed", async () => {
  await call('userExpressCooperationApi/add.do', { expressList: [{ expressId: 194 }], isJoin: '0' });
  await expect(register(194, 1, '123')).rejects.toThrow('手机号');
  await register(194, 1, '13912345678');
  await onConsole('brandState', { companyId: 194, status: 3 });
  // Closing is refused as well, since a 4 would overwrite the platform's 3 and the station could
  // then open the docking again.
  for (const status of [1, 4]) await expect(register(194, status, '13912345678')).rejects.toThrow('总后台关闭');

  const addAgain = async () => {
    for (const change of ['remove', 'add'])
      await call(`userExpressCooperationApi/${change}.do`, { expressList: [{ expressId: 194 }], isJoin: '0' });
    return stateOf(194);
  };
  // Removing the brand in state 3 leaves a note that brings the 3 back. Once the console has set
  // 1, removal leaves no note, and the brand returns as 0.
  expect(await addAgain()).toBe('3');
  await onConsole('brandState', { companyId: 194, status: 1 });
  expect(await addAgain()).toBe('0');
});

test('a closed docking hides sign-offs from the trace', async () => {
  const mailNo = station.platform.db.one<string>(
    'SELECT mailNo FROM parcel WHERE stationId = 1001 AND companyId = 2 AND parcelStatus = 1',
  );
  const trace = async () => (await fetch(`${station.address}/newSearchParcel/index.html?expressNum=${mailNo}`)).text();
  await register(2, 4);
  expect(await trace()).toContain('快件已到达');
  expect(await trace()).not.toContain('取走');
  // The trace follows the present state: opening the docking again brings back the sign-off that
  // was hidden.
  await register(2, 1);
  expect(await trace()).toContain('取走');
});

test("a removed brand's parcels are refused, a batch with one of them whole", async () => {
  await call('userExpressCooperationApi/remove.do', { expressList: [{ expressId: 3 }] });
  await expect(save({}, { companyId: 3 })).rejects.toThrow('韵达快递不是合作快递品牌');
  const packetInfo = [packet({ companyId: 1 }), packet({ companyId: 3 })];
  await expect(call('parcelApi/savePacketForBatch.do', { packetInfo })).rejects.toThrow('韵达快递');
  // The first packet's brand is fine, but it must not be stored when the second is refused.
  expect(await find(packetInfo[0]!.mailNo, '3')).toEqual([]);
  // A parcel without a company isn't checked against the brands.
  expect(await save({}, { companyId: '' })).toHaveProperty('parcelId');
});
