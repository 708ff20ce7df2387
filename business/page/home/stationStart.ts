import { callableNotLoading } from '@/app/store/middleware';
import type { UserInfo } from '@/app/store/userInfo';
import { isAndroid, isIos } from '@/native/platform';
import { UMPushModule, UserInfoUtils } from '@/native/modules';
import { restoreLastPrinter } from '@/business/components/printing/chosenPrinter';
import { queryAdListAction } from '@/business/domain/adList';
import { queryBrandsAction, queryDeliveryCompanyGroupAction } from '@/business/domain/company/companyStore';
import { getCustomerData } from '@/business/domain/contactBook/contactBook';
import { loadSavedMenuAction } from '@/business/domain/menu/homeMenu';
import { leaveOtherQueue, openQueueSocket } from '@/business/domain/queue/queueSocket';
import { readAtWork, setTaskPickSetting } from '@/business/domain/queue/queueTasks';
import { getServerCacheCity } from '@/business/domain/region/regionCache';
import { configFunctionAction, configPosition, getPickTaskSettingApi } from '@/business/domain/setting/configApi';
import {
  loadDeviceSettingsAction,
  loadPhotoInputGoodsSettingAction,
  loadScanModelAction,
} from '@/business/domain/setting/deviceSettings';
import { initNoticeSetAction, initRkAction } from '@/business/domain/setting/settingLoaders';
import type { Id } from '@/business/domain/types/ids';
import { locate, setUpDevice } from './device';

/** Without the overlay. */
const quietly = callableNotLoading;

/** Tells the phone who works on it, and keeps its contact book fresh. */
export function greetUser(userId: Id) {
  if (isIos()) UMPushModule?.addAlias(String(userId), 'tvkf', () => {});
  if (isAndroid()) UserInfoUtils.setPrivaryModal('true');
  void getCustomerData({ userId });
}

/** What pages of every feature read from the store. */
export const loadForStation = (userId: Id) => [
  queryDeliveryCompanyGroupAction({}),
  initNoticeSetAction({ userId }),
  quietly(queryAdListAction({ cateId: '-2' })),
  loadSavedMenuAction(userId),
];

/** What the station's work reads from the store, from the server and from this device. */
export const loadForWork = (userId: Id) => [
  configFunctionAction({ version: '3', position: configPosition.home }), // the home tab has no place for them so far
  initRkAction({ userId, stationId: String(userId) }),
  quietly(getPickTaskSettingApi({ stationId: userId }).then(setTaskPickSetting)),
  quietly(
    loadDeviceSettingsAction(userId, [
      'autoObtainCompany',
      'deliveryType',
      'matchLocalMobile',
      'labelPrintPageSize',
      'tailNeedLarge',
      'printBarcode',
      'bigFontPrint',
      'useNewApi',
    ]),
  ),
  quietly(loadPhotoInputGoodsSettingAction(userId)),
  quietly(loadScanModelAction(userId)),
  restoreLastPrinter(userId),
  quietly(setUpDevice(userId)),
  quietly(queryBrandsAction({ stationId: userId })),
];

async function joinQueue(userInfo: UserInfo) {
  if (await readAtWork(userInfo.userId)) await openQueueSocket(userInfo);
}

/** The queue of another station that was signed in before is left; this one's is joined while it is at work. */
export function startWork(userInfo: UserInfo) {
  locate().catch(() => {}); // requests go on without a place
  getServerCacheCity().catch(() => {});
  return [leaveOtherQueue(userInfo), quietly(joinQueue(userInfo))];
}
