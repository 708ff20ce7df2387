import type { RkSettingData } from '@/app/store/settingRecords';
import { callableNotLoading } from '@/app/store/middleware';
import { unknownBrands, type RootState } from '@/app/store/slices';
import { queryBrandsAction } from '@/business/domain/company/companyStore';
import {
  getUserPacketnumRepeatAction,
  getUserPrintLabelAction,
  queryParcelEncodeTypeAction,
  queryUserConfigAction,
} from '@/business/domain/setting/settingLoaders';

const hasAll =
  (...fields: (keyof RkSettingData)[]) =>
  ({ setting }: RootState) =>
    fields.every(field => setting.rkSettingData[field] !== undefined);

const records = {
  numbering: { isKnown: hasAll('parcelEncodeType'), load: queryParcelEncodeTypeAction },
  warnings: { isKnown: hasAll('interceptConfig', 'specialBillConfig', 'voicePhone'), load: queryUserConfigAction },
  labels: { isKnown: hasAll('printLabel'), load: getUserPrintLabelAction },
  repeats: { isKnown: hasAll('packetnumRepeat'), load: getUserPacketnumRepeatAction },
  brands: {
    isKnown: ({ express }: RootState) => express.selectCompanyList !== unknownBrands,
    load: queryBrandsAction,
  },
};

/**
 * What a station has told of itself: 'numbering' the way of numbering, 'warnings' the switches for spoken and shown
 * warnings, 'labels' whether labels are printed, 'repeats' whether a number may be used twice, 'brands' its companies.
 */
export type StationRecord = keyof typeof records;

/** Asks for a record that has never arrived. Fails when it can't be had, and the user has been told. */
export const needRecordAction = (record: StationRecord) =>
  callableNotLoading((state: RootState) => {
    const { isKnown, load } = records[record];
    const userId = state.user.userInfo.userId ?? '';
    return isKnown(state) ? [] : callableNotLoading(load({ userId, stationId: String(userId) })(state));
  });
