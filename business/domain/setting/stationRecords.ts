import type { ApiOptions } from '@/app/request/createApi';
import type { RkSettingData } from '@/app/store/settingRecords';
import { callableNotLoading } from '@/app/store/middleware';
import type { RootState } from '@/app/store/slices';
import { queryBrandsAction, queryDeliveryCompanyGroupWithOutAction } from '../company/companyStore';
import { sharedLoad } from '../sharedLoad';
import type { StationRequest } from '../types/ids';
import {
  getUserPacketnumRepeatAction,
  getUserPrintLabelAction,
  queryParcelEncodeTypeAction,
  queryUserConfigAction,
} from './settingLoaders';

const hasAll =
  (...fields: (keyof RkSettingData)[]) =>
  ({ setting }: RootState) =>
    fields.every(field => setting.rkSettingData[field] !== undefined);

const records = {
  companies: {
    isKnown: ({ express }: RootState) => express.expressCompanyList.length > 0,
    load: sharedLoad(({ _options }: StationRequest & { _options?: ApiOptions }) =>
      queryDeliveryCompanyGroupWithOutAction({ _options }),
    ),
  },
  numbering: { isKnown: hasAll('parcelEncodeType'), load: queryParcelEncodeTypeAction },
  warnings: { isKnown: hasAll('interceptConfig', 'specialBillConfig', 'voicePhone'), load: queryUserConfigAction },
  labels: { isKnown: hasAll('printLabel'), load: getUserPrintLabelAction },
  repeats: { isKnown: hasAll('packetnumRepeat'), load: getUserPacketnumRepeatAction },
  // A station without any may get them from another phone.
  brands: { isKnown: ({ express }: RootState) => express.selectCompanyList.length > 0, load: queryBrandsAction },
};

/**
 * All express 'companies', and what the station has told of itself: 'numbering' the way of numbering, 'warnings' the
 * switches for spoken and shown warnings, 'labels' whether labels are printed, 'repeats' whether a number may be used twice,
 * 'brands' its own companies.
 */
export type StationRecord = keyof typeof records;
export const stationRecords = Object.keys(records) as StationRecord[];

/** Asks for a record that isn't known yet. Fails when it can't be had, and the user has been told. */
export const needRecordAction = (record: StationRecord) =>
  callableNotLoading((state: RootState) => {
    const { isKnown, load } = records[record];
    const userId = state.user.userInfo.userId ?? '';
    return isKnown(state) ? [] : callableNotLoading(load({ userId, stationId: String(userId) })(state));
  });
