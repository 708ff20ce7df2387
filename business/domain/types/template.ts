import type { Id } from './ids';

/** The text of a notice, with keys in braces that the server fills in for each parcel. */
export interface NoticeTemplate {
  templateId?: Id;
  templateContent?: string;
  /** "0" under review, "1" approved, "2" refused. */
  templateStatus?: string;
  /** The station's user id; "admin" and "0" mark templates of the platform. */
  templateCreateUser?: string;
  /** "4" arrival SMS, "11" reminder SMS, "8" voice. */
  templateSince?: string;
  /** 0 marks the station's default of its kind. */
  isDefault?: number;
  remarks?: string;
  remark?: string;
  title?: string;
}
