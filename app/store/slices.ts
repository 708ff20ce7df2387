/*
 * Builds the root reducer and the state type that the middleware and the store work with. Fields
 * made by replaceReducer take the payload as it comes, so their actions must carry one:
 * combineReducers throws when a field turns undefined. The root reducer runs the slices once and,
 * if that pass changed the station id, runs them again with the old station's records taken out.
 */
import { combineReducers } from 'redux';
import { routesReducer } from '../navigation/routesReducer';
import type { CooperatingCompany, ExpressCompany, ExpressCompanyGroup } from './companyRecords';
import { loadingReducer } from './loadingSlice';
import { defaultMenuList, type HomeMenuEntry } from './menuEntries';
import { replaceReducer, resetOn, toggleReducer, type AppAction } from './reducerFactories';
import type { ChosenPrinter } from './printerRecord';
import type {
  NoticeSetData,
  OrderSetData,
  PhotoInputGoodsSettingData,
  RkSettingData,
  SettingData,
} from './settingRecords';
import type { ShelvesMax } from './shelfRecords';
import type { UserInfo } from './userInfo';

/** A record whose fields belong to the feature that writes it. */
export type OpenRecord = Record<string, unknown>;

/** The list of ads for the home screen replaces the empty record that the field starts with. */
type AdList = OpenRecord | OpenRecord[];

const systemInfo = combineReducers({
  isShowUpdatePanel: toggleReducer('systemInfo/toggleUpdatePanel'),
  instanceId: replaceReducer('systemInfo/instanceId', ''),
  deviceName: replaceReducer('systemInfo/deviceName', ''),
});

/**
 * The toggle actions carry no target value, so displayTabBar sent twice ends where it began. On a
 * reset the wrapper below passes undefined as the state, and all fields restart together.
 */
const homePage = combineReducers({
  isDisplaySlider: toggleReducer('homePage/toggleSlider'),
  isDisplayTabBar: toggleReducer('homePage/displayTabBar', true),
  selectedTab: replaceReducer('homePage/selectTab', 0),
  adList: replaceReducer<AdList>('homePage/adList', {}),
});

const menuReducer = combineReducers({
  // The built-in entries serve until the first menu action. An action without a payload gives an
  // empty menu, not the built-in one, and keeps undefined away from combineReducers.
  menuList: (state: HomeMenuEntry[] = defaultMenuList, action: AppAction) =>
    action.type === 'menu/menuList' ? ((action.payload as HomeMenuEntry[] | undefined) ?? []) : state,
});

/** Each field is replaced whole by its action; nothing here is stored on the device. */
export const rootReducers = {
  user: combineReducers({
    userInfo: replaceReducer<UserInfo>('user/userInfo', {}),
    user: replaceReducer<OpenRecord>('user/user', {}),
    /** Whose records the store holds. They outlive a sign-out, for the station's next member. */
    stationId: (state = '', { type, payload }: AppAction) =>
      type === 'user/userInfo' ? String((payload as UserInfo).userId ?? state) : state,
  }),
  homePage: resetOn('homePage/reset')(homePage),
  express: combineReducers({
    expressCompany: replaceReducer<ExpressCompanyGroup[] | Record<string, never>>('express/expressCompany', {}),
    expressCompanyList: replaceReducer<ExpressCompany[]>('express/expressCompanyList', []),
    selectCompanyList: replaceReducer<CooperatingCompany[]>('express/selectCompanyList', []),
  }),
  setting: combineReducers({
    settingData: replaceReducer<SettingData>('setting/settingData', {}),
    noticeSetData: replaceReducer<NoticeSetData>('setting/noticeSetData', {}),
    rkSettingData: replaceReducer<RkSettingData>('setting/rkSettingData', { noShowCharacter: false }),
    orderSetData: replaceReducer<OrderSetData>('setting/orderSetData', {}),
    photoInputGoodsSettingData: replaceReducer<PhotoInputGoodsSettingData>('setting/photoInputGoodsSettingData', {}),
  }),
  print: combineReducers({ lastPrinterInfo: replaceReducer<ChosenPrinter>('print/lastPrinterInfo', {}) }),
  order: combineReducers({ orderDetail: replaceReducer<OpenRecord>('order/orderDetail', {}) }),
  parcel: combineReducers({ taskPickSetting: replaceReducer<OpenRecord>('parcel/taskPickSetting', {}) }),
  menu: menuReducer,
  queueTask: combineReducers({ waitNum: replaceReducer('queueTask/waitNum', '') }),
  shelf: combineReducers({ shelvesMax: replaceReducer<ShelvesMax>('shelf/shelvesMax', {}) }),
};

const allSlices = combineReducers({
  routes: routesReducer,
  loading: loadingReducer,
  systemInfo,
  ...rootReducers,
});

/**
 * Inferred, so a slice added above becomes part of the type by itself. The loading slice imports
 * this type while its reducer is imported here; that makes no cycle at run time, as type imports
 * are erased.
 */
export type RootState = ReturnType<typeof allSlices>;

/** Another station begins without the records of the one before. */
export const rootReducer: typeof allSlices = (state, action) => {
  const next = allSlices(state, action);
  // A user record without userId, as after a logout, leaves stationId alone, so nothing is
  // cleared. Going from '7' to '9' clears, and so does a first login, from '' to '7'. On the
  // store's very first run there is no earlier state to compare.
  if (!state?.user || state.user.stationId === next.user.stationId) return next;
  // Of the express lists only this one is emptied; the other two stay for the next station.
  const express = { ...next.express, selectCompanyList: [] };
  // A slice handed over as undefined starts from its initial values. The action runs a second time
  // here, but stationId moves with 'user/userInfo', which the toggles and the load counter don't
  // answer, so nothing is flipped or counted twice.
  return allSlices({ ...next, express, setting: undefined, shelf: undefined }, action);
};

export const toggleShowUpdate = () => ({ type: 'systemInfo/toggleUpdatePanel' });
/** @public */
export const setDeviceName = (payload = '') => ({ type: 'systemInfo/deviceName', payload });
/** @public */
export const setInstanceId = (payload = '') => ({ type: 'systemInfo/instanceId', payload });
