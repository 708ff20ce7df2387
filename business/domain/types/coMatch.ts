import type { Id } from './ids';

// Co-distribution. Days are "YYYYMMDD".

/** The courier whom a cooperation code stands for. */
export interface CoMatchCourier {
  expId?: number;
  expName?: string;
  expMobile?: string;
  /** His warehouse. */
  siteName?: string;
}

export interface CoMatchCourierAccount extends CoMatchCourier {
  /** Unix seconds. */
  bindTime?: Id;
  /** `opreationType`: 1 arrival and dispatch, 2 dispatch only, else nothing. */
  companySetting?: { companyName: string; opreationType: number }[];
}

export interface CoMatchParcelRecord {
  /** The record's own id, not its parcel's. */
  parcelId: Id;
  companyName: string;
  mailNo: string;
  /** Why the upload failed. */
  dispatchReturnMsg?: string;
}

export interface CoMatchRecordPage {
  data?: CoMatchParcelRecord[];
  totalCount?: number;
}

export interface CoMatchTodayCounts {
  arrivalNum?: number;
  dispatchNum?: number;
  abnormalNum?: number;
}

export interface CoMatchDailyCount {
  statDate: string | number;
  arrCount: number;
  dispCount: number;
}

export interface CoMatchStatistics {
  arrivalTotalNum?: number;
  dispatchTotalNum?: number;
  dailyData?: CoMatchDailyCount[];
}
