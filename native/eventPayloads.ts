/** A record, as its JSON text. Whoever reads it checks it: it comes from outside. */
type JsonText = string;

/** Events of the phone's native part. */
interface DeviceEvents {
  FinishedPlaying: undefined;
  LK_OnBtnClickListener: 'onCancelBtnClick' | 'onUpdateBtnClick';
  LK_UpdateDownloadListener: JsonText;
  ScanView_hj: JsonText;
  ScanView_result: JsonText;
  ScriptUpdate_progress: JsonText;
  SpeechRecognition_volume: JsonText;
  mapCenter: JsonText | { lat: number | string; lng: number | string };
  onAdClick: JsonText;
  onSpeechRecognitionText: JsonText;
  onSplashAdClick: JsonText;
  pushNotication: JsonText | object;
  receiverMsg: JsonText;
  scanResult: JsonText | object;
  scanZbarResult: JsonText;
  sms_edit_content: JsonText;
  takePhoto: string;
}

/** Events that parts of the app send each other. */
interface AppEvents {
  /** The tab of the coupon list on which a new activity stands. */
  coupon: number;
  editHandler: undefined;
  /** A courier's new price in yuan, as it was typed. */
  editPrice: { type: 'largeModifiedPrice' | 'modifiedPrice'; price: string };
  getAllData: undefined;
  /** The place of the parcel tab's filter to turn to. */
  hhh: number;
  /** A position that was picked on the map. */
  location: { lat: number | string; lng: number | string; detailAdress: string };
  onSelectedTab: { selected: number; preSelected: number };
  refreshList: undefined;
  /** The labels chosen for the contact that is open, joined by ",". */
  setLabel: string;
  refreshSubUserList: undefined;
  socketReceiverMsg: JsonText;
  /** True: look for an update although the last look is recent. */
  _CodePushSyncEventKey: boolean | undefined;
}

export type EventPayloads = DeviceEvents & AppEvents;
export type EventName = keyof EventPayloads;
