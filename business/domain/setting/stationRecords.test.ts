/*
 * Checks when the records of a station are asked for, shared, kept and dropped, with only the
 * network replaced. Each test signs in user 1 on a new store and lets needRecordAction or the home
 * loads ask a fake fetch, which notes every operation. Answers take a turn of the event loop,
 * which leaves room to change a setting or sign in someone else before they arrive. The flags of
 * the network object decide what the answers hold and whether they come at all.
 */
import { setToastView } from '@/common/base/toast';
import { settled } from '@/app/store/hooks';
import type { Dispatchable } from '@/app/store/middleware';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool, type AppStore } from '@/app/store/store';
import { setSelectCompanyList } from '../company/companyStore';
import { setShelvesMax } from '../shelf/shelfApi';
import { loadDeviceSettingsAction } from './deviceSettings';
import { initRkAction } from './settingLoaders';
import { setRkSettingData } from './settingRecords';
import { needRecordAction, stationRecords as all, type StationRecord } from './stationRecords';

jest.mock('react-native-keychain', () => ({}));

const brand = { expressId: 1, expressName: '中通快递' };

let store: AppStore;
const run = (action: unknown) => settled(store.dispatch(action as Dispatchable));
/**
 * Called without an id it signs out.
 */
const signIn = (userId?: number, subName = '') => run({ type: 'user/userInfo', payload: { userId, subName } });
const need = (record: StationRecord) => run(needRecordAction(record));
const inbound = () => store.getState().setting.rkSettingData;

/** The network: what was asked, and whether answers arrive. */
const network = { asked: [] as string[], isDead: false, isEmpty: false, brands: [brand] };
const toasts: string[] = [];

beforeEach(async () => {
  Object.assign(network, { asked: [], isDead: false, isEmpty: false, brands: [brand] });
  toasts.length = 0;
  setToastView(text => toasts.push(text));
  jest.spyOn(globalThis, 'fetch').mockImplementation(async url => {
    // The operation is the word before ".do": a path ending in queryExample.do is noted as
    // queryExample.
    const operation = /(\w+)\.do/.exec(String(url))?.[1] ?? '';
    network.asked.push(operation);
    await new Promise(setImmediate);
    // Looked at after the wait, so the request is noted in any case and fails later, as a lost
    // connection would.
    if (network.isDead) throw new Error('no network');
    // One body serves all the choices, since each loader takes only the fields it knows.
    const choices = network.isEmpty ? {} : { parcelEncodeType: 5, status: 1, packetnumRepeat: 2, printLabel: 1 };
    const lists: Record<string, unknown[]> = {
      getExpressList: network.brands,
      queryDeliveryCompanyGroup: [{ groupName: 'Z', companys: [{ companyId: 1 }] }],
    };
    return new Response(JSON.stringify({ e: '200', d: lists[operation] ?? choices }));
  });
  store = createStoreWithDevTool(rootReducer);
  await signIn(1);
});

test('a record that never arrived is asked for once by all who need it, and never again', async () => {
  const home = run(initRkAction({ userId: 1, stationId: '1' }));
  // Two direct needs and the home loads overlap here, and the need after them finds the record
  // present; together they make one request.
  await Promise.all([need('numbering'), need('numbering'), home]);
  await need('numbering');
  expect(inbound().parcelEncodeType).toBe('5');
  expect(network.asked.filter(operation => operation === 'queryParcelEncodeType')).toHaveLength(1);
});

test('a station that hasn’t chosen anything has answered all the same', async () => {
  network.isEmpty = true;
  await Promise.all(all.map(need));
  // The list of requests is emptied after the first round, so anything in it afterwards would be a
  // second question.
  network.asked = [];
  await Promise.all(all.map(need));
  expect(network.asked).toEqual([]);
});

test('brands that another phone added to a station without any arrive when they are asked for again', async () => {
  network.brands = [];
  await need('brands');
  network.brands = [brand];
  for (let time = 0; time < 2; time++) await need('brands');
  // Three needs make two requests: the empty list is asked for again, the list with a brand isn't.
  expect([store.getState().express.selectCompanyList, network.asked.length]).toEqual([[brand], 2]);
});

test('a dead network is told once, and the next who needs a record asks again', async () => {
  network.isDead = true;
  const answers = await Promise.allSettled(all.map(need));
  expect(answers.map(({ status }) => status)).toEqual(all.map(() => 'rejected'));
  // Leaves time for further messages, so that the single toast is proven and not just the first of
  // several.
  await new Promise(resolve => setTimeout(resolve, 150));
  expect(toasts).toEqual(['无法连接网络，请检查WiFi或移动网络是否可用。']);
  network.isDead = false;
  await Promise.all(all.map(need));
  expect(inbound()).toMatchObject({
    parcelEncodeType: '5',
    interceptConfig: '1',
    packetnumRepeat: '2',
    printLabel: '1',
  });
  expect(store.getState().express.selectCompanyList).toEqual([brand]);
});

test('what was chosen while a record was on its way stays', async () => {
  const asked = Promise.all(all.map(need));
  await run([setRkSettingData({ parcelEncodeType: '1', interceptConfig: '0' }), setSelectCompanyList([])]);
  await asked;
  // specialBillConfig wasn't touched meanwhile, so it takes the server's '1', while the two chosen
  // fields keep their values.
  expect(inbound()).toMatchObject({ parcelEncodeType: '1', interceptConfig: '0', specialBillConfig: '1' });
  expect(store.getState().express.selectCompanyList).toEqual([]);
});

test('what the device remembers of a switch gives way to the server’s answer', async () => {
  const asked = need('warnings');
  await run(loadDeviceSettingsAction(1));
  await run(loadDeviceSettingsAction(1));
  await asked;
  expect(inbound().substituteSms).toBe('1');
});

// With the sign-out, the ids signed in are undefined and then the next user; without it, the next
// user alone.
describe.each([
  ['directly', []],
  ['after a sign-out', [undefined]],
])('who signs in next, %s,', (_, between) => {
  beforeEach(async () => {
    await Promise.all(all.map(need));
    // The shelves aren't among the needed records, so they are filled by hand.
    await run(setShelvesMax({ goodShelvesSerialMap: { '1-1': '7' } }));
  });

  test('goes on with the records of the same station', async () => {
    const { setting, express, shelf } = store.getState();
    // The same user id with another subName counts as the same station.
    for (const userId of [...between, 1]) await signIn(userId, '02');
    expect(store.getState()).toMatchObject({ setting, express, shelf });
  });

  test('begins without those of another, also when they come late', async () => {
    // Asked for by user 1 but answered after user 2 has signed in, so these answers must not reach
    // the store.
    const late = run(initRkAction({ userId: 1, stationId: '1' }));
    for (const userId of [...between, 2]) await signIn(userId);
    await late;
    const { setting, express, shelf } = store.getState();
    expect(setting).toEqual(rootReducer(undefined, { type: '' }).setting);
    expect([express.selectCompanyList, shelf.shelvesMax]).toEqual([[], {}]);
    // The dropped answers don't count for the new station, which can still ask for its own.
    await need('numbering');
    expect(inbound().parcelEncodeType).toBe('5');
  });
});
