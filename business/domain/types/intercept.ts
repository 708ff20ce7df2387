/*
 * Shapes of an intercepted waybill and of the paged query for such entries.
 */
import type { Id, StationRequest } from './ids';

export interface InterceptEntry {
  mailNo: string;
  /** 1 to 8, the tags of the waybill check. */
  interceptType: number;
  companyId: Id;
  companyName: string;
  comId?: Id;
  updateTime?: string | number;
}

/**
 * Page size and page number travel as text; company and type may be left out.
 */
export interface InterceptQuery extends StationRequest {
  pageSize: string;
  currPage: string;
  companyId?: Id;
  interceptType?: Id;
}
