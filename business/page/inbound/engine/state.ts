import type { ExpressCompany } from '@/app/store/companyRecords';
import type { ScanModel } from '@/native/moduleTypes';
import type { Contact } from '@/business/domain/contactBook/contactBook';
import type { PickerValue } from '@/business/domain/pickupCode/numbering';
import type { Courier } from '@/business/domain/types/cooperation';
import type { ShelfInfo } from '@/business/domain/types/shelf';
import type { ScanResultItem } from '../scanList';
import type { Typed } from './typed';

/** What belongs to the parcel on the form, and goes with it. */
interface FormParcel {
  barcode: string;
  /** Eleven digits, a masked number, or what is being typed. */
  inputPhone: string;
  inputName: string;
  /** The contact's phone in two parts; sent when the phone field was emptied. */
  sevenPhone: string;
  lastPhone: string;
  /** The phone that was there when another waybill was typed: its contact is the earlier parcel's. */
  earlierPhone: string;
  /** Sent as the parcel's comment. */
  recipientLabel: string;
  /** Empty until the phone was looked up, "new" for a stranger, else the contact's `status`. */
  userStatus: string;
  oldUser: Partial<Contact>;
  showSms: boolean;
  showWechat: boolean;
  showSelf: boolean;
  /** The waybill's tag, "0" for none. */
  wayBillType: string;
  /** The waybill as it was read, whatever was corrected by hand since. */
  scannedMailNo: string;
  /** The phone that came with the scans of this waybill. */
  newScanPhone: string;
  typed: Typed;
  /** Why a save didn't store the parcel, which then keeps its place; empty when none was tried. */
  unsaved: string;
  /** The shelf light's code. */
  qjcode: string;
}

/** What an inbound page shows: the parcel on its form, the batch, and which dialogs are open. */
export interface InboundState extends FormParcel {
  // What stays from parcel to parcel
  selectCompany: Partial<ExpressCompany>;
  cooperationCourierList: Courier[];
  selectCourier: Partial<Courier>;
  selectPickerValue: PickerValue;
  autoNumber: string;

  /** The batch, newest first. */
  scanResultList: ScanResultItem[];
  shelfInfoList: ShelfInfo[];
  /** Contacts whose phone fits what was typed or read. */
  customerList: Contact[];
  showCommonContactList: boolean;
  /** The notice time of today has passed. */
  isPassNow: boolean;
  openFlash: '1' | '2';
  scanModel: ScanModel;
  /** Saves by itself when a scan was complete. */
  autoPacket: boolean;
  /** A save or a hand-over of the batch is under way. */
  isSubmitting: boolean;

  // Dialogs
  pickerNumberModal: boolean;
  pickerCompanyModal: boolean;
  pickerCourierModal: boolean;
  showRealnameModal: boolean;
  showHelpModal: boolean;
  /** Offers the full-screen scan mode. */
  showSmsSendInfoModal: boolean;
  noSaveListModal: boolean;
  /** The row that the open question is about; empty when it is the parcel on the form. */
  askedRow: string;
  repeatModalShow: boolean;
  commonErrorModal: boolean;
  commonErrorTitle: string;
  /** 1: the parcel can only be taken out. */
  commonErrorForbidInput: number;
  checkCanUploadModal: boolean;
  checkCanUploadContent: string;
  showSpeechRecogModal: boolean;
  /** Size of the circle that follows the speaker's voice. */
  volumeScale: number;
  inputShelfModal: boolean;
  updateInfo: Partial<ScanResultItem>;
}

/** What is known of a recipient before the phone was looked up. */
export const noRecipient = {
  inputName: '',
  sevenPhone: '',
  lastPhone: '',
  recipientLabel: '',
  userStatus: '',
  oldUser: {},
  showSms: true,
  showWechat: true,
  showSelf: false,
} satisfies Partial<FormParcel>;

export const noParcel = {
  ...noRecipient,
  barcode: '',
  inputPhone: '',
  earlierPhone: '',
  wayBillType: '0',
  scannedMailNo: '',
  newScanPhone: '',
  typed: {} as Typed,
  unsaved: '',
  qjcode: '',
} satisfies FormParcel;

export const noContacts = { customerList: [], showCommonContactList: false } satisfies Partial<InboundState>;

export const noWarning = {
  commonErrorModal: false,
  commonErrorTitle: '',
  commonErrorForbidInput: 0,
} satisfies Partial<InboundState>;

export const noCouriers = {
  cooperationCourierList: [],
  selectCourier: {},
  pickerCourierModal: false,
} satisfies Partial<InboundState>;

export const noCompany = { ...noCouriers, selectCompany: {} } satisfies Partial<InboundState>;

export const startState: InboundState = {
  ...noParcel,
  ...noContacts,
  ...noCompany,
  selectPickerValue: ['A', '1', '1'],
  autoNumber: '',
  scanResultList: [],
  shelfInfoList: [],
  isPassNow: true,
  openFlash: '2',
  scanModel: 'single',
  autoPacket: false,
  isSubmitting: false,
  pickerNumberModal: false,
  pickerCompanyModal: false,
  showRealnameModal: false,
  showHelpModal: false,
  showSmsSendInfoModal: false,
  noSaveListModal: false,
  askedRow: '',
  repeatModalShow: false,
  ...noWarning,
  checkCanUploadModal: false,
  checkCanUploadContent: '',
  showSpeechRecogModal: false,
  volumeScale: 0.66,
  inputShelfModal: false,
  updateInfo: {},
};

const dialogs = [
  'pickerNumberModal',
  'pickerCompanyModal',
  'pickerCourierModal',
  'showRealnameModal',
  'showHelpModal',
  'showSmsSendInfoModal',
  'noSaveListModal',
  'repeatModalShow',
  'commonErrorModal',
  'checkCanUploadModal',
  'showSpeechRecogModal',
  'inputShelfModal',
] satisfies (keyof InboundState)[];

export const hasDialog = (state: InboundState) => dialogs.some(name => state[name]);
