import type { Id } from '@/business/domain/types/ids';

/** A photo's name in the cloud; each attempt gets a new one. */
export const photoName = (kind: 'out' | 'question', mailNo: string, userId: Id) =>
  `${kind}_${mailNo}_${Date.now()}${userId}.jpg`;
