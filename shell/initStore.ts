/*
 * Gets the app ready for its first page: names the device, creates the store on the login page and
 * goes to the home page if the server confirms the saved login. The request settings in the shared
 * apiDeps are filled before that request is sent. The store is handed over after the reply, and a
 * failed read or request just leaves the login page open.
 */
import { DelayedToast } from '@/common/base/toast';
import { hideLaunchScreen } from '@/native/launchScreen';
import { DeviceUtils } from '@/native/modules';
import { getRandomStr } from '@/app/format/text';
import { navigate, reset } from '@/app/navigation/actions';
import { initRouteState } from '@/app/navigation/routesReducer';
import { apiDeps } from '@/app/request/apiDeps';
import { deviceUser, getDeSerializer, setSerializer } from '@/app/storage/storage';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool, type AppStore } from '@/app/store/store';
import type { UserInfo } from '@/app/store/userInfo';
import { followChosenPrinter } from '@/business/components/printing/chosenPrinter';
import { getUserInfoApi, hasFields, readSavedLogin, setUserInfo } from '@/business/domain/user/userInfo';
import { keepSnapshots } from './stateSnapshot';

/** Runs once, before the first page renders. */
export async function initStore(onReady: (store: AppStore) => void) {
  await nameDevice();
  initRouteState({ page: 'LoginPage' });
  const store = createStoreWithDevTool(rootReducer);
  await restoreLogin(store);
  silenceConsole();
  keepSnapshots(store);
  followChosenPrinter(store);
  onReady(store);
  setTimeout(hideLaunchScreen, 100);
}

async function nameDevice() {
  try {
    apiDeps.deviceNumber = await DeviceUtils.getDeviceUDID({});
  } catch {
    // a number of our own does as well
  }
  // Not awaited, so deviceNumber may still be empty while the login is restored.
  if (!apiDeps.deviceNumber) nameDeviceOurselves().catch(() => {}); // the app works without one
}

/** Some devices have no identifier: they get one of ours, once. */
async function nameDeviceOurselves() {
  const key = { userId: deviceUser, key: 'deviceNum' };
  const known = await getDeSerializer<string>(key);
  // Set before it is written: if the write fails, this run still has a number.
  apiDeps.deviceNumber = known || getRandomStr();
  if (!known) await setSerializer({ ...key, value: apiDeps.deviceNumber });
}

async function restoreLogin(store: AppStore) {
  const saved = await readSavedLogin().catch((): UserInfo => ({}));
  if (!hasFields(saved, 'userId', 'userMobile', 'userPwd', 'userName', 'subName')) return;
  apiDeps.accountNumber = String(saved.userId || '');
  apiDeps.loginAccount = saved.userMobile || '';
  apiDeps.userPwd = saved.userPwd || '';
  apiDeps.userName = saved.userName || '';
  apiDeps.subName = saved.subName || '';
  apiDeps.token = saved.token || '';
  // The first page waits for this reply, so the timeout limits how long a silent server can hold
  // up the start.
  const options = { shouldHandleError: false, withRaw: true, requestTimeout: 2000 } as const;
  const reply = await getUserInfoApi({ userId: saved.userId || '', _options: options }).catch(() => undefined);
  if (reply?.e !== '200') return;
  if (reply.data?.userStatus !== 1) return DelayedToast.showLongCenter(reply.data?.message);
  // The order of the spreads matters: the reply replaces saved fields, but userPwd stays the saved
  // one, even if the reply has its own.
  const userInfo = { ...saved, ...reply.data, userPwd: saved.userPwd };
  // The user comes first, so the home page opens with the user's data in place.
  store.dispatch([setUserInfo(userInfo), reset({ index: 0, actions: [navigate({ page: 'HomePage' })] })]);
}

function silenceConsole() {
  if (__DEV__) return;
  // console.error is kept in release builds.
  for (const level of ['log', 'info', 'debug', 'warn'] as const) console[level] = () => {};
}
