/*
 * Converts fields of the stored shop record into what is shown or edited, and joins edited parts
 * back into the stored form.
 */
import { range } from 'es-toolkit/math';
import type { StoreInformation } from '@/business/domain/types/store';
import { appNameTitle } from '@/common/base/theme';

/**
 * The numbers are the keys of reviewLabels below; keep both in step.
 */
export const chickResults = { waiting: 1, passed: 2, failed: 3 };

const reviewLabels: Record<number, string> = { 1: '审核中', 2: '已通过', 3: '审核失败' };

/**
 * A missing or unknown state gives an empty label.
 */
export const reviewLabel = ({ chickResults: state = 0 }: StoreInformation) => reviewLabels[state] ?? '';

export const regionText = ({ provinceName, cityName, areaName, streetName }: StoreInformation) =>
  [provinceName, cityName, areaName, streetName].join(',');

/**
 * '20250131' becomes '2025-01-31'; an empty string is returned unchanged.
 */
export const expiryDate = (expireTime: string) =>
  expireTime && [expireTime.slice(0, 4), expireTime.slice(4, 6), expireTime.slice(6, 8)].join('-');

/**
 * Skips empty places from the end, so 'a,,' gives 'a'.
 */
export const storefrontPhoto = (url = '') => url.split(',').findLast(Boolean);

/** The other photos keep their places, empty ones too: the third is the shop's avatar. */
export const withStorefrontPhoto = (url: string | undefined, photo: string) =>
  [...(url ?? '').split(',').slice(0, -1), photo].join(',');

/**
 * The range stops before 13, so each half of the day has 24 entries.
 */
export const hourWheels = ['早', '晚'].map(half =>
  range(1, 13).flatMap(hour => [`${half}${hour}点`, `${half}${hour}点半`]),
);

export const shopName = (namePart: string) => `${appNameTitle()}${namePart}店`;

/** What the operator may change of a stored name. */
export function namePartOf(stationName = '') {
  // A name no longer than the brand is kept whole, closing 店 included.
  const brand = appNameTitle();
  if (stationName.length <= brand.length) return stationName;
  return stationName.slice(stationName.startsWith(brand) ? brand.length : 0).replace(/店$/, '');
}
