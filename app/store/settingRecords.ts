/** What inbound, printing and the home page read. */
export interface RkSettingData {
  /** How pick-up codes are numbered: "1" to "8". */
  parcelEncodeType?: string;
  /** "1" full-screen camera, "2" no camera, "3" frame-select camera. */
  inputParcelWay?: string;
  /** Hides the letter that pick-up codes begin with. */
  noShowCharacter?: boolean;
  /** "1": a parcel number may be used again on the same day, "2": it may not. */
  packetnumRepeat?: string;
  /** "1" labels at inbound, "2" none, "3" printed ahead. */
  printLabel?: string;
  /** "1" parcels go to the door, "2" recipients collect them. */
  deliveryType?: string;
  substituteSms?: string;
  matchLocalMobile?: string;
  interceptConfig?: string;
  specialBillConfig?: string;
  voicePhone?: string;
  /** "1" on, "2" off. */
  autoObtainCompany?: string;
  labelPrintPageSize?: string;
  tailNeedLarge?: string;
  useNewApi?: string;
  bigFontPrint?: string;
  printBarcode?: string;
}

/** The deposit for pick-up by WeChat. Amounts are whole fen, as texts. */
export interface DepositFees {
  /** Free days. */
  durationDeposit?: string;
  /** Within the free days, for a normal and for a large parcel. */
  withinDepositFreeA?: string;
  withinDepositFreeD?: string;
  /** For each day after them. */
  outDepositFreeA?: string;
  outDepositFreeD?: string;
}

export interface WechatPickParcel {
  status?: string;
  serviceValue?: DepositFees;
}

export interface SettingData {
  /** Number of shelves. */
  shelSum?: number | string;
  /** "1": a parcel moved to another shelf gets a new pick-up code, "2": it keeps its own. */
  transferEncodeType?: string;
  wechatPickParcel?: WechatPickParcel;
  selectSendListType?: string | number;
  /** Camera recognition: "0" full screen, "1" compatible. */
  scanModel?: string;
}

/** When recipients are reminded of parcels they haven't collected, and how. */
export interface RetentionReminder {
  /** Hour codes joined by ",": "1" 24, "2" 48, "3" 72. */
  retentionEncodeType?: string;
  sendType?: string;
  status?: string;
  smsOpen?: boolean;
  voiceOpen?: boolean;
  wechatOpen?: boolean;
}

export interface NoticeSetData {
  /** "1" at once, "2" every day at `time` ("HH:mm"). */
  noticeType?: { noticeType?: string; time?: string };
  outParcelNotice?: string | number;
  intelligentVoiceWay?: string;
  openIntelligentVoice?: string;
  retentionEncodeType?: RetentionReminder;
  /** 1 WeChat, then SMS; 2 SMS; 5 both. */
  instorageNoticeConfig?: { noticeWay?: number };
  /** One SMS for all parcels of a recipient. */
  smsMergeConfig?: { open?: boolean };
}

/** Switches of the send business. */
export interface OrderSetData {
  createOrderVoiceRemind?: string;
  isNeedRealName?: string;
  paidSuccessVoiceRemind?: string;
}

/** Photos taken at inbound, and their copies on the device. */
export interface PhotoInputGoodsSettingData {
  photoInput?: boolean;
  localSave?: boolean;
  localFailSave?: boolean;
}
