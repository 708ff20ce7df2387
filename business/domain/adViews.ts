/*
 * Keeps a count of ad views for each user and ad kind, and declares a separate server call that
 * doesn't touch this count. Reading and keeping build the same dated key, so a new day starts
 * again from 0 without a reset.
 */
import { getNowFormatDate } from '@/app/format/dates';
import { createApi } from '@/app/request/createApi';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import { callWithoutLoading } from '@/app/store/loading';
import type { Id, UserRequest } from './types/ids';

export const adKinds = ['InterstitialVideoActivity', 'RewardVideoActivity', 'SplashAdActivity'] as const;
export type AdKind = (typeof adKinds)[number];

/** Of each kind. */
export const adsADay = 5;

export const saveAdViewNumApi = createApi<UserRequest>('adApi/saveAdViewNum.do');
export const saveAdViewNumAction = callWithoutLoading(saveAdViewNumApi);

const counterKey = (userId: Id | undefined, kind: AdKind) => ({ userId, key: getNowFormatDate() + kind });

/**
 * Undefined, null and a text that is no number all end as 0, so callers needn't handle a missing
 * entry.
 */
export const readViewsToday = async (userId: Id | undefined, kind: AdKind) =>
  Number(await getDeSerializer(counterKey(userId, kind))) || 0;

/**
 * Overwrites the stored count and adds nothing to it, so `count` has to be the new total.
 */
export const keepViewsToday = (userId: Id | undefined, kind: AdKind, count: number) =>
  setSerializer({ ...counterKey(userId, kind), value: String(count) });
