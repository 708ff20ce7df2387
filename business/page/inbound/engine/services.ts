import type { PhoneOfMailNo, PhoneQuery } from '@/app/request/commonApi';
import type { ApiEnvelope } from '@/app/request/types';
import type { CooperatingCompany, ExpressCompany } from '@/app/store/companyRecords';
import type { NoticeSetData, PhotoInputGoodsSettingData, RkSettingData } from '@/app/store/settingRecords';
import type { ShelvesMax } from '@/app/store/shelfRecords';
import type { UserInfo } from '@/app/store/userInfo';
import type { TargetArgs } from '@/app/navigation/targets';
import type { onDeviceEvent } from '@/native/events';
import type { AlertButton } from '@/common/base/toast';
import type { Contact, ContactQuery } from '@/business/domain/contactBook/contactBook';
import type { AutoNumberRecord, countAccepted, resumeNumbering } from '@/business/domain/pickupCode/numbering';
import type { StationRecord } from '@/business/domain/setting/stationRecords';
import type { CooperationBill, Courier, UnsettledBillCount } from '@/business/domain/types/cooperation';
import type { Id } from '@/business/domain/types/ids';
import type {
  MailNoCheck,
  PacketInfo,
  ParcelPhotoRequest,
  ParcelRecord,
  SavePacketRequest,
  SavePacketResult,
} from '@/business/domain/types/parcel';
import type { ShelfInfo } from '@/business/domain/types/shelf';
import type { ScanResultItem } from '../scanList';

/** The station and its settings as they stand at the moment. */
export interface Station {
  userId: Id;
  userInfo: UserInfo;
  rkSettingData: RkSettingData;
  noticeSetData: NoticeSetData;
  photoInputGoodsSettingData: PhotoInputGoodsSettingData;
  shelvesMax: ShelvesMax;
  expressCompanyList: ExpressCompany[];
  selectCompanyList: CooperatingCompany[];
}

/** Server operations. One that fails has shown a toast. */
export interface InboundServer {
  queryShelf(): Promise<ShelfInfo[]>;
  /** Loads the companies and the station's records where the store lacks them, and the notice settings. */
  refreshStation(wanted: { loadsNoticeSettings: boolean }): void;
  getCompanyByMail(mailNo: string): Promise<Partial<ExpressCompany>>;
  getCooperationCourierList(
    companyId: Id,
  ): Promise<{ cooperationCourierList: Courier[]; selectCourier: Partial<Courier> }>;
  getPhoneByMailNo(query: Omit<PhoneQuery, 'stationId'>): Promise<PhoneOfMailNo | undefined>;
  checkMailNo(mailNo: string, company: Partial<ExpressCompany>): Promise<MailNoCheck | undefined>;
  getUnsettledParcelAccountNum(): Promise<ApiEnvelope<UnsettledBillCount[]>>;
  queryAccountTerm(): Promise<ApiEnvelope>;
  getUnsettledParcelAccount(companyId: Id | undefined, expId: Id): Promise<ApiEnvelope<CooperationBill[]>>;
  /** The overlay shows meanwhile. */
  savePacket(
    request: Omit<SavePacketRequest, 'stationId' | 'stationName' | 'source'>,
  ): Promise<SavePacketResult | undefined>;
  /** The parcel in stock with this waybill; an empty record when there is none. */
  getParcelInfoByMailNo(mailNo: string): Promise<Partial<ParcelRecord>>;
  /** Asks for the highest numbers given out on each shelf, as before the page opened. Without an answer those `known` count. */
  refreshShelvesMax(known?: ShelvesMax): Promise<unknown>;
  getUploadToken(): Promise<string>;
  /** The photo's web address; empty when it isn't stored. */
  uploadPhoto(qiNiuToken: string, path: string, mailNo: string): Promise<string>;
  updateParcelPic(request: Omit<ParcelPhotoRequest, 'stationId'>): Promise<unknown>;
}

/** The camera over which a page lies. */
export interface InboundCamera {
  /** It can also read the whole picture in place of a frame. */
  hasFullScreen: boolean;
  start(isSingle: boolean, photoInput: boolean): void;
  stop(photoInput: boolean): void;
  clearForm(mailNo: string, phone: string): void;
  forgetPhone(): void;
  setTorch(isOn: boolean): void;
}

/** All that an inbound page needs of the world outside it. */
export interface InboundServices {
  now(): Date;
  station(): Station;
  /** Settles once the record is there, asked for anew where it never arrived. False when it can't be had: the user has been told. */
  need(record: StationRecord): Promise<boolean>;
  server: InboundServer;
  /** The device's store for this user. */
  storage: {
    read<Value>(key: string): Promise<Value | null>;
    write(key: string, value: string): Promise<void>;
    readScanList(): Promise<ScanResultItem[]>;
    /** Fails when the device has no room for them. They are read again all the same. */
    writeScanList(rows: ScanResultItem[]): Promise<void>;
    /** Tries once more where the last write has failed. */
    storeScanList(): Promise<void>;
  };
  numbering: {
    getInitAutoNumber(shelvesMax: ShelvesMax): Promise<ReturnType<typeof resumeNumbering>>;
    saveAcceptedNumber(
      accepted: Omit<Parameters<typeof countAccepted>[0], 'rkSettingData'>,
    ): Required<AutoNumberRecord>;
  };
  contacts: {
    find(query: ContactQuery): Promise<Contact[]>;
    getPhoneUser(phone: string): Promise<Partial<Contact> | undefined>;
    /** Adds a recipient to the contacts, or brings the name up to date. */
    updateCustomerInfo(recipient: { recipientName: string; recipientMobile: string }): void;
  };
  voice: {
    say(phrase: string): void;
    sayAtOnce(phrase: string): void;
    /** The next phrase doesn't wait for the one being spoken. */
    interrupt(): void;
    tone(): void;
    /** Goes on with each end of a sound until the returned function is called. */
    listen(): () => void;
  };
  speech: {
    /** Asks for the microphone where that's necessary. */
    isAllowed(): Promise<boolean>;
    start(): Promise<void>;
    stop(): Promise<void>;
  };
  /** Hears an event of the phone until the returned function is called. */
  listen: typeof onDeviceEvent;
  /** The handler returns whether it took the key. */
  listenToBackKey(handler: () => boolean): () => void;
  tell: Record<'center' | 'bottom' | 'long', (text: string) => void>;
  alert(title: string, message: string, buttons: AlertButton[]): void;
  pushTo(...target: TargetArgs): void;
  popTo(): void;
  camera: InboundCamera;
  /** Shows over everything but dialogs that the app works. */
  overlay(isShown: boolean): void;
  /** The label of a saved parcel. Tells the user the outcome. */
  printLabelCmd(packet: Pick<PacketInfo, 'frameCode' | 'num'>, look: { barcode: string; hidesLetter?: boolean }): void;
  initConnectPrint(): void;
  disconnectPrinter(): void;
  files: { remove(path: string): Promise<void>; copyToAlbum(path: string): Promise<void> };
  setSettings(fields: RkSettingData): void;
  clickRecord(eventKey: string, eventName: string): void;
  /** Scanner terminals report scans also to an app in the background. */
  isAppActive(): boolean;
  terminal: {
    /** The app runs on a scanner terminal that may scan. */
    isReady(): boolean;
    takePhotos(isOn: boolean): void;
  };
}
