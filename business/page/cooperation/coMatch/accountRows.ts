/*
 * Turns a courier and his brand settings into rows of label and value, shared by the cooperation
 * pages.
 */
import type { CoMatchCourier, CoMatchCourierAccount } from '@/business/domain/types/coMatch';
import { factRow } from '@/common/components/rows/SettingRow';
import { getTypeName } from './codes';

export const courierRows = ({ expName, expMobile, siteName }: CoMatchCourier) => [
  factRow('快递员', expName),
  factRow('电话', expMobile),
  factRow('共配仓名称', siteName),
];

/**
 * Without settings the result is an empty array, which AccountCard checks by its length.
 */
export const brandRows = ({ companySetting = [] }: CoMatchCourierAccount) =>
  companySetting.map(({ companyName, opreationType }) => factRow(companyName, getTypeName(opreationType)));
