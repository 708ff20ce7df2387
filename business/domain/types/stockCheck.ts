import type { Id } from './ids';

/** What a stock check covers. */
export interface CheckScope {
  /** "0" the whole stock, "1" a shelf or one of its layers. */
  checkscope?: string;
  shelfCode?: string;
  /** Empty for a whole shelf. */
  layersNum?: Id;
}

export interface LayerStockCount {
  shelfCode: string;
  layersNum: Id;
  count: number;
}

export interface ShelfStockCount {
  /** "ALL" for the whole stock. */
  shelfCode: string;
  count: number;
  layersNum?: LayerStockCount[];
}

/** A scanned parcel. Those of a saved check have their remark in `remark`, and the last two fields. */
export interface CheckParcel {
  f_parcel_id: Id;
  f_mail_no?: string;
  f_num?: string;
  f_frame_code?: string;
  f_take_code?: string;
  f_recipient_name?: string;
  f_recipient_mobile?: string;
  f_company_id?: Id;
  f_company_name?: string;
  f_arrive_time?: string | number;
  /** Unix seconds. */
  f_arrive_timestamp?: string | number;
  f_comment?: string;
  remark?: string;
  /** 1 on the red list. */
  recipientType?: number;
  /** In the codes of `getParcelType`. */
  type?: number;
}

export interface OpenCheck {
  checkorderid?: Id;
  /** What was saved for this check before, newest scan first. */
  checkOrderInfo?: CheckParcel[];
}

export interface CheckOrder extends CheckScope {
  id?: Id;
  checkorderid?: Id;
  /** Milliseconds, or a date and time as text. */
  createtime?: number | string;
  checknum?: Id;
  nochecknum?: Id;
}
