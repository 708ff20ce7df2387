/*
 * Runs the real loaders, savers and store against a small server in memory, and checks that
 * settings survive restarts, refusals and overlapping loads. A save goes through the replaced
 * transport into the server object, and a later load reads it back from there. What belongs to the
 * device goes through the device store instead. Before each test both are emptied and the app is
 * started anew, so a test begins with the defaults.
 */
import { deviceStore } from '@/native/deviceStore';
import { UserInfoUtils } from '@/native/modules';
import { AppAlert, setToastView } from '@/common/base/toast';
import { fetchAPI } from '@/app/request/transport';
import { settled } from '@/app/store/hooks';
import type { Dispatchable } from '@/app/store/middleware';
import type { RkSettingData } from '@/app/store/settingRecords';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool, type AppStore } from '@/app/store/store';
import * as device from './deviceSettings';
import * as load from './settingLoaders';
import * as save from './settingSavers';
import { setRkSettingData } from './settingRecords';

// The only cut is at the transport, so the API functions and the handling of replies run as they
// are.
jest.mock('@/app/request/transport', () => ({ fetchAPI: jest.fn() }));
jest.mock('react-native-keychain', () => ({}));
// The restart dialog is shown only where isIos is false, which the test of the camera modes relies
// on.
jest.mock('@/native/platform', () => ({ isIos: () => false, isAndroid: () => true }));

/**
 * The two ids have to be equal: some savers write device settings under the station id, while the
 * start reads them under the user id.
 */
const userId = 7;
const stationId = 7;

/** A server that keeps what is set; `refused` paths answer no. */
const server = {
  config: {} as Record<string, unknown>,
  fields: {} as Record<string, unknown>,
  refused: '',
};

// Three kinds of request are told apart by path: a switch with a config code, another setting to
// be kept, and a question.
jest.mocked(fetchAPI).mockImplementation(async ({ url = '', params = {} }) => {
  // The ids and the code with its status are taken off, so that only real setting fields remain in
  // what is sent.
  const { configCode, status, userId: _u, stationId: _s, ...sent } = params as Record<string, string>;
  // The first check is needed because every path includes the empty text; without it all requests
  // would be refused by default.
  if (server.refused && url.includes(server.refused)) return undefined;
  // Stored among the user configs, so the next load of those brings it back. The number shows that
  // loaders turn codes into texts again.
  if (url.includes('openSubstituteSms')) server.config.openSubstituteSms = Number(status);
  else if (url.includes('setUserConfig')) server.config[String(configCode)] = Number(status);
  else if (/\/(set|change|update)/.test(url)) Object.assign(server.fields, sent);
  // Questions about a user config get their own status. Others get a copy of all kept fields, from
  // which each loader picks what it knows.
  return {
    e: '200',
    data: url.includes('getUserConfig') ? { status: server.config[String(configCode)] } : { ...server.fields },
  } as never;
});

let store: AppStore;
/**
 * Waits for what the action started, and rejects if that failed.
 */
const run = (action: unknown) => settled(store.dispatch(action as Dispatchable));
const inbound = () => store.getState().setting.rkSettingData;

/**
 * A new store forgets everything, while server and device keep theirs; calling this in the middle
 * of a test is therefore a restart.
 */
async function startApp() {
  store = createStoreWithDevTool(rootReducer);
  await run([
    load.initRkAction({ userId, stationId }),
    device.loadDeviceSettingsAction(userId),
    device.loadInputParcelWayAction(userId, { hasScanner: false }),
  ]);
}

beforeAll(() => {
  setToastView(() => {});
  UserInfoUtils.setInputGoodsImage = jest.fn();
});

beforeEach(async () => {
  for (const key of await deviceStore.getAllKeys()) await deviceStore.removeItem(key);
  // Has to precede startApp, which already loads from this server.
  Object.assign(server, { config: {}, fields: {}, refused: '' });
  await startApp();
});

test('what a new station works with', () => {
  expect(inbound()).toMatchObject({
    deliveryType: '2',
    matchLocalMobile: '1',
    autoObtainCompany: '1',
    labelPrintPageSize: 'threefive',
    inputParcelWay: '3',
  });
  expect(inbound().printBarcode).toBeUndefined();
});

test('who signs in next begins with settings of their own', async () => {
  await run([
    device.saveDeviceSettingsAction(userId, { printBarcode: '1', useNewApi: '0' }),
    device.saveScanModelAction(userId, '1'),
  ]);
  // Nothing is stored for user 8, so the values of user 7 have to disappear from the same store,
  // not merely stay unread.
  await run([device.loadDeviceSettingsAction(8), device.loadScanModelAction(8)]);
  expect(inbound()).toMatchObject({ printBarcode: undefined, useNewApi: '1' });
  expect(store.getState().setting.settingData.scanModel).toBeUndefined();
});

// Each row holds a function, so its action is made inside the test, when the store and the server
// are ready.
test.each<[string, () => unknown, RkSettingData]>([
  ['numbering', () => save.setParcelEncodeTypeAction({ parcelEncodeType: '5', userId }), { parcelEncodeType: '5' }],
  [
    'repeated numbers',
    () => save.changeUserPacketnumRepeatAction({ packetnumRepeat: '2', userId }),
    { packetnumRepeat: '2' },
  ],
  ['labels', () => save.changeUserPrintLabelAction({ printLabel: '3', userId }), { printLabel: '3' }],
  [
    'intercept warnings',
    () => save.setUserConfigAction({ configCode: 'interceptConfig', status: '1', userId }),
    { interceptConfig: '1' },
  ],
  [
    'hidden letter',
    () => save.setUserConfigAction({ configCode: 'needFrameCode', status: '0', userId }),
    { noShowCharacter: true },
  ],
  ['SMS by the courier', () => save.setOpenSubstituteSmsAction({ status: '1', stationId }), { substituteSms: '1' }],
  ['contact matching', () => save.setOpenMatchLocalMobileAction({ status: '0', stationId }), { matchLocalMobile: '0' }],
  [
    'inbound mode',
    () => save.setNouploadInputParcelWayAction({ inputParcelWay: '2', userId }),
    { inputParcelWay: '2' },
  ],
  ['large tail', () => device.saveDeviceSettingsAction(userId, { tailNeedLarge: '1' }), { tailNeedLarge: '1' }],
])('%s: changed at once and still so after the next start', async (_, change, expected) => {
  // Makes sure that the expected value isn't there from the beginning, or the checks below would
  // prove nothing.
  expect(inbound()).not.toMatchObject(expected);
  await run(change());
  expect(inbound()).toMatchObject(expected);
  await startApp();
  expect(inbound()).toMatchObject(expected);
});

test('a refused change changes nothing, now or later, and fails for whoever waits', async () => {
  server.refused = 'openMatchLocalMobile';
  const callback = jest.fn();
  // Without handleError the failure reaches the caller and the callback isn't used.
  await expect(run(save.setOpenMatchLocalMobileAction({ status: '0', stationId, callback }))).rejects.toThrow();
  // With handleError the promise resolves and the callback gets the error as its second argument.
  // One call over both runs is expected.
  await run(save.setOpenMatchLocalMobileAction({ status: '0', stationId, callback, handleError: true }));
  expect(callback.mock.calls).toEqual([[null, expect.any(Error)]]);
  await startApp();
  expect(inbound().matchLocalMobile).toBe('1');
});

test('a slow load takes back no switch that was moved while it ran', async () => {
  server.config.voicePhone = 1;
  // Not awaited, so that the save below happens while the configs are still being asked for one by
  // one.
  const loading = run(load.queryUserConfigAction({ userId }));
  await run(save.setUserConfigAction({ configCode: 'interceptConfig', status: '1', userId }));
  await loading;
  expect(inbound()).toMatchObject({ interceptConfig: '1', voicePhone: '1' });
});

test('for SMS by the courier the server has the last word, also when another phone changed it', async () => {
  await run(save.setOpenSubstituteSmsAction({ status: '1', stationId }));
  // The device still remembers '1' from the save, while the server now says 0.
  server.config.openSubstituteSms = 0;
  // No startApp here: the order matters, with the server's answer first and the device's older
  // value after it.
  store = createStoreWithDevTool(rootReducer);
  await run(load.initRkAction({ userId, stationId }));
  await run(device.loadDeviceSettingsAction(userId));
  expect(inbound().substituteSms).toBe('0');
});

test('settings that arrive together keep each other, and one failed load holds up no other', async () => {
  server.fields = { parcelEncodeType: 2, packetnumRepeat: '1', printLabel: '1' }; // a number is a code all the same
  server.refused = 'getUserPrintLabel';
  store = createStoreWithDevTool(rootReducer);
  const loading = run(load.initRkAction({ userId, stationId }));
  await run(setRkSettingData({ deliveryType: '1' }));
  await expect(loading).rejects.toThrow();
  // The promise rejects at the first failure, when other loads may still be under way; this gives
  // them a turn to finish.
  await new Promise(setImmediate); // the other loads go on
  expect(inbound()).toMatchObject({
    parcelEncodeType: '2',
    packetnumRepeat: '1',
    deliveryType: '1',
    interceptConfig: '',
  });
  // Still undefined, as no answer came. An answer without a choice gives '', as for
  // interceptConfig above.
  expect(inbound().printLabel).toBeUndefined();
  // The failed load must not leave the overlay counted as open.
  expect(store.getState().loading.loadingQueue).toBe(0);
});

test('only a change between the two camera modes asks for a restart', async () => {
  const alert = jest.spyOn(AppAlert, 'alert').mockImplementation(() => {});
  // Old mode, new mode and the number of dialogs expected.
  const changes: [string, string, number][] = [
    ['1', '3', 1],
    ['3', '1', 1],
    ['3', '3', 0],
    ['2', '3', 0],
    ['1', '2', 0],
  ];
  for (const [before, after, times] of changes) {
    alert.mockClear();
    await run([
      setRkSettingData({ inputParcelWay: before }),
      save.setNouploadInputParcelWayAction({ inputParcelWay: after, userId }),
    ]);
    // Both modes stand on each side only so that a failure shows which row it was.
    expect([before, after, alert.mock.calls.length]).toEqual([before, after, times]);
  }
});

test('switching something off keeps its details for the next time', async () => {
  const reminder = { retentionEncodeType: '1,3', sendType: '2', smsOpen: true, voiceOpen: false, wechatOpen: true };
  const fees = {
    durationDeposit: '3',
    withinDepositFreeA: '0',
    withinDepositFreeD: '0',
    outDepositFreeA: '50',
    outDepositFreeD: '100',
  };
  const time = { noticeType: '2', noticeTime: '09:30' };
  // The order counts: each setting first gets its details and is then switched off or changed
  // without them. They run one by one, so the second request meets the result of the first.
  for (const action of [
    save.updateNoticeConfigAction({ userId, ...time }),
    save.updateNoticeConfigAction({ userId, noticeType: '1' }),
    save.RetentionEncodeTypeAction({ userId, type: 'new', ...reminder }),
    save.RetentionEncodeTypeAction({ userId, type: 'new', retentionEncodeType: '0' }),
    save.setWechatPickParcelAction({ userId, wechatPickParcel: '1', ...fees }),
    save.setWechatPickParcelAction({ userId, wechatPickParcel: '0' }),
  ])
    await run(action);
  const { noticeSetData, settingData } = store.getState().setting;
  expect(noticeSetData.noticeType).toEqual({ noticeType: '1', time: '09:30' });
  // The '0' sent while switching off is ignored, so '1,3' remains and only the status changes.
  expect(noticeSetData.retentionEncodeType).toEqual({ ...reminder, status: '0' });
  expect(settingData.wechatPickParcel).toEqual({ status: '0', serviceValue: fees });
});

test('photo copies are kept only while photos are taken', async () => {
  await run(device.setPhotoInputGoodsSettingData(userId, { photoInput: false, localSave: true, localFailSave: true }));
  // Setting the data stores it as given; the copies are switched off by the load that follows.
  expect(store.getState().setting.photoInputGoodsSettingData.localSave).toBe(true);
  await run(device.loadPhotoInputGoodsSettingAction(userId));
  expect(UserInfoUtils.setInputGoodsImage).toHaveBeenCalledWith('close');
  expect(store.getState().setting.photoInputGoodsSettingData).toEqual({
    photoInput: false,
    localSave: false,
    localFailSave: false,
  });
});
