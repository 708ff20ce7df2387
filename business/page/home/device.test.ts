/*
 * Runs `setUpDevice` for different devices and checks the inbound mode that ends up in the store,
 * whether the scan broadcast is opened and whether a token is asked for. The native parts and the
 * token request are replaced, while store, reducers and middleware are the real ones. The rows
 * share one `apiDeps` object, so each sets the fields it depends on before it starts.
 */
import { apiDeps } from '@/app/request/apiDeps';
import { settled } from '@/app/store/hooks';
import { callableNotLoading } from '@/app/store/middleware';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { setSerializer } from '@/app/storage/storage';
import * as appInfo from '@/native/appInfo';
import { DeviceUtils, HkUtils, PermissionUtils } from '@/native/modules';
import { getPDATokenAction } from '@/business/domain/account/accountApi';
import { setUpDevice } from './device';

// With `__esModule` set, the namespace import is this very object, so what a row assigns to it is
// also what the tested code reads.
jest.mock('@/native/appInfo', () => ({ __esModule: true, appVersionName: '6.8.12', deviceModel: '' }));
jest.mock('@/native/platform', () => ({ isIos: () => false, isAndroid: () => true }));
jest.mock('@/business/domain/account/accountApi', () => ({ getPDATokenAction: jest.fn(() => []) }));

// These three stay real so that awaited work can go on while the other timers stand still.
beforeAll(() => jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] }));
afterAll(() => jest.useRealTimers());

// In the last column undefined means no terminal, whereas an empty list means a terminal without
// special broadcasts. The second H40 row shows that the model decides before the name, and a
// chosen '9' ends as mode '3'.
test.each([
  // model, own name, may the phone's state be read, chosen mode: mode in use, where scans are sent
  ['Phone', '', 'granted', '', '3', undefined],
  ['Phone', '', 'granted', '2', '2', undefined],
  ['Phone', '', 'granted', '9', '3', undefined],
  ['H40', '', 'denied', '', '3', undefined],
  ['H40', 'YGF-1', 'granted', '', '2', ['com.qxj.scan.phonenumber']],
  ['YGF-1', 'YGF-1', 'granted', '1', '1', ['com.ygf.scanner.image', 'com.ygf.scanner.ocr']],
  ['DT50', '', 'granted', '', '2', []],
])(
  '%s (%s), phone state %s, chosen %s',
  async (deviceModel, name, permission, chosen, inputParcelWay, boardcastList) => {
    Object.assign(appInfo, { deviceModel, readDeviceName: async () => name });
    // Starting from '2' proves that a '1' comes from this row's scanner start and not from the row
    // before.
    Object.assign(apiDeps, { pdaToken: '2', deviceRealName: '' });
    const permissions = async () => ({ phone: permission });
    Object.assign(PermissionUtils, { checkMultiplePermissions: permissions, requestMultiplePermissions: permissions });
    DeviceUtils.getSerialNumber = async () => 'SN1';
    Object.assign(HkUtils, { openBoardcast: jest.fn(), setBoardcast: jest.fn() });
    jest.mocked(getPDATokenAction).mockClear();
    // Must be stored before the setup runs, which looks up the user's chosen mode.
    await setSerializer({ userId: 7, key: 'inputParcelWay', value: chosen });

    const store = createStoreWithDevTool(rootReducer);
    const loads: number[] = [];
    store.subscribe(() => loads.push(store.getState().loading.loadingQueue));
    await settled(store.dispatch(callableNotLoading(setUpDevice(7))));
    // The maximum of an empty list is -Infinity, so this also fails if the store never reported a
    // change.
    expect(Math.max(...loads)).toBe(0); // no start shows the overlay
    expect(store.getState().setting.rkSettingData.inputParcelWay).toBe(inputParcelWay);
    const isTerminal = boardcastList !== undefined;
    expect(apiDeps.pdaToken).toBe(isTerminal ? '1' : '2');
    expect(jest.mocked(HkUtils.openBoardcast).mock.calls).toEqual(
      isTerminal ? [[{ deviceName: deviceModel, boardcastList }]] : [],
    );
    // Lets timers of up to half a second fire before `setBoardcast` is counted: once for a
    // terminal, otherwise not at all.
    jest.advanceTimersByTime(500);
    expect(HkUtils.setBoardcast).toHaveBeenCalledTimes(Number(isTerminal));
    expect(jest.mocked(getPDATokenAction).mock.calls).toEqual(
      isTerminal ? [[{ userId: 7, deviceName: deviceModel, deviceCode: 'SN1' }]] : [],
    );
  },
);
