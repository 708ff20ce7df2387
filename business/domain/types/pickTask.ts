import type { Id } from './ids';

/** One customer in the pick-up queue. Times are Unix seconds. */
export interface PickTask {
  id: Id;
  /** The number that is called out. */
  code: Id;
  customerMobile?: string;
  /** Joined by ",". */
  parcelIds?: string;
  createTime: number;
  startTime?: number | null;
  endTime?: number | null;
}

export interface PickTaskLists {
  /** Waiting. */
  unDeal?: PickTask[];
  /** In hand. */
  dealing?: PickTask[];
  history?: PickTask[];
}

export interface PickTaskHistory {
  resultList?: PickTask[];
}
