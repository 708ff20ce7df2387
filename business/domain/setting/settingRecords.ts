import type { NoticeSetData, OrderSetData, RkSettingData, SettingData } from '@/app/store/settingRecords';
import type { RootState } from '@/app/store/slices';

type Records = RootState['setting'];

/** @public */
export const setSettingData = (payload: SettingData = {}) => ({ type: 'setting/settingData', payload });
/** @public */
export const setNoticeSetData = (payload: NoticeSetData = {}) => ({ type: 'setting/noticeSetData', payload });
/** @public */
export const setOrderSetData = (payload: OrderSetData = {}) => ({ type: 'setting/orderSetData', payload });

/** Changes fields of one record of settings, on top of what it holds when the change is dispatched. */
export const changeSetting =
  <Name extends keyof Records>(name: Name, change: (record: Records[Name]) => Partial<Records[Name]>) =>
  ({ setting }: RootState) => ({
    type: `setting/${name}`,
    payload: Object.assign({}, setting[name], change(setting[name])),
  });

export const setRkSettingData = (fields: RkSettingData) => changeSetting('rkSettingData', () => fields);
