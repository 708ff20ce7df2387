import * as rules from './scanRules';
import type { ScanRule } from './scanRules';
import { readCameraScan, readTerminalScan, type Scan } from './scans';

/** What a phone look-up by waybill carries besides waybill, company and station. */
interface LookUpFields {
  alwaysOpen?: true;
  /** The phone in hand. */
  phone?: true;
}

export type PhoneEnd = 'lastFour' | 'fromEighth';

/** In what an inbound page differs from the others. All else is the same everywhere. */
export interface InboundSwitches {
  /** Of the route params `type` "one"; the page has no other mode. */
  isAlwaysSingle?: true;

  // Opening
  /** Loads its data without waiting for the page to slide in. */
  startsAtOnce?: true;
  loadsNoticeSettings: boolean;
  /** Says when the station has no brands yet. */
  asksForBrands: boolean;
  /** The terminal takes no label photos as long as the page is open. */
  stopsTerminalPhotos?: true;
  /** The phone's microphone asks for its permission. */
  asksForMicrophone: boolean;

  // Scans
  readScan: (text: string) => Scan;
  /** Takes scans only while the app is in front of the others. */
  needsActiveApp?: true;
  /** An event that equals the last one is no new scan. */
  dropsRepeatedEvents: boolean;
  /** Takes no scans while a single parcel is complete. */
  pausesScans: boolean;
  /** Nor while it asks about a recipient on the red list. */
  pausesForRedList: boolean;
  /** Codes of shelf lights belong to the parcel: in single mode, or always. */
  lightDeviceCodes?: 'single' | 'always';
  /** Reads shelf codes; "inScans" also where they come as a parcel's scan. */
  shelfCodes?: 'own' | 'inScans';
  /** First of all, for the sake of a waybill that is being corrected. */
  typingRules: ScanRule[];
  /** In this order, before the parcel on the form goes to the batch. */
  scanRules: ScanRule[];
  /** Which further scan of the waybill on the form only looks its phone up, and with what phone. */
  rescan: 'lacksPhone' | 'lacksWholePhone' | 'bringsNoPhone';
  /** A masked phone of such a scan is completed from the contacts. */
  matchesMaskedRescan: boolean;
  /** Also when the form has a phone already. */
  matchesOverPhone?: true;
  /** A warning about a parcel closes when a scan takes the parcel's place. */
  dropsStaleWarnings?: true;
  /** A label's phone that is part of its waybill doesn't show. */
  hidesPieceOfWaybill?: true;
  /** A short tone tells that a waybill or a phone was taken. */
  hasTone?: true;
  /** What follows the company of a new waybill, unless a masked phone is matched. */
  phoneStep: 'settle' | 'checkOrSettle' | 'besideWaybillCheck' | 'afterWaybillCheck';

  // Company
  /** Looks for no company of a text that is no waybill. */
  recognisesValidOnly?: true;
  /** Checks the recipient also when no company was recognised. */
  checksPhoneWithoutCompany?: true;
  /** The waybill is checked only when the company's couriers have come. */
  waitsForCouriers: boolean;
  /** A company that is picked by hand starts the waybill's check. */
  checksPickedCompany: boolean;
  speaksCompany: 'queued' | 'withPhone' | 'atOnce';
  /** The phone is looked up together with the company: whatever number comes, or only one that can be notified. */
  phoneWithCompany?: 'any' | 'usable';
  phoneWithCompanyFields: LookUpFields;
  /** Where the number is the phone's end: its last four digits, or those from the eighth on, which a shorter text lacks. */
  numberWithCompany: PhoneEnd;
  numberWithPhone: PhoneEnd;
  /** Asks for the courier's bills as soon as the courier is known. */
  checksBillsOfCourier: boolean;

  // Phone
  keepsPhoneReplies: boolean;
  phoneFields: LookUpFields;
  /** Tells of privacy waybills, whose virtual phones are taken as they are. */
  knowsVirtualNumbers: boolean;
  /** A look-up without a result leaves phone and number as they are. */
  keepsUnsettledPhone?: true;
  keepsContradictedPhone?: true;
  /** A look-up after a further scan takes no number that is neither whole, masked nor virtual. */
  ignoresOddPhones?: true;
  /** An emptied phone field stands for the phone of the contact that was found. */
  keepsSplitPhone: boolean;
  matchesMaskedPhones: boolean;

  // Waybill
  /** Repeats, the server's own texts, parcels that may not come in, and a voice for each tag. */
  hasFullWarnings: boolean;

  // Contact
  /** Says that a masked phone is no phone; an empty one too. */
  checksPhones?: 'masked' | 'all';
  keepsRecipientLabel: boolean;
  /** Shows that the station calls a recipient itself. */
  knowsSelfContact: boolean;
  /** A red-listed parcel that is taken out leaves its company and number on the form. */
  keepsNumberOfRedListed?: true;
  /** Searches contacts of every kind by their last digits. */
  searchesAllContacts?: true;

  // Numbers and batch
  /** Goes on from the highest numbers that the server gave out. */
  usesServerNumbers: boolean;
  /** A parcel joins the batch only with a number of digits. */
  needsDigits?: true;
  /** The number's field takes any text. */
  takesAnyNumber?: true;
  /** Two codes are the same whatever their letters. */
  ignoresLetters?: true;
  /** Refuses black-listed phones that are still on the form. */
  refusesBlackList?: true;
  incompleteVoice?: '警告' | '错误';
  /** That is spoken also where no message follows. */
  speaksEveryIncomplete?: true;
  /** An incomplete parcel stays behind when the batch is submitted, in place of holding it up. */
  leavesIncomplete?: true;
  keepsEncodeType: boolean;
  canEditRows: boolean;
  /** Asks before a row is deleted by its button. */
  asksBeforeDelete?: true;

  // Saving a single parcel
  privacySheet: '0' | '1';
  /** Sends every code with a letter, also while the station hides it. */
  restoresLetter: boolean;
  /** Which fields of a parcel go to the server besides those that every page sends. */
  packetFields: { recipient?: true; lightDevice?: true; encodeType?: true };
  checksEmptyFields: boolean;
  /** "提交入库" looks ready with a whole phone only, and without a company too. */
  looksReadyByPhone?: true;
  /** Printing, photo and voice after a save. */
  afterSave: 'photoFirst' | 'labelFirst';
  speaksRefusal: boolean;
  printsBarcode: boolean;
  hasLabelPhotos: boolean;
  /** Says that a photo without an upload token goes later. */
  promisesUpload?: true;
  /** Uploaded ones are counted, and copied to the album. */
  countsPhotos?: true;
  copiesPhotos?: true;
  /** Its company leaves the form with a parcel. */
  clearsCompany?: true;
  /** A parcel that may not come in takes the whole form with it. */
  removesByReset?: true;
  /** A complete scan may be saved without a press. */
  savesByItself?: true;

  /** Reads the whole picture, or a frame of it. */
  camera?: 'full' | 'frame';
}

const { isFull, isNoWaybill, isInBatch } = rules;

/** The frame-select camera. */
export const frameSelect: InboundSwitches = {
  loadsNoticeSettings: true,
  asksForBrands: true,
  asksForMicrophone: true,
  readScan: readCameraScan,
  dropsRepeatedEvents: true,
  pausesScans: true,
  pausesForRedList: true,
  lightDeviceCodes: 'single',
  shelfCodes: 'own',
  typingRules: [rules.isCorrected, rules.isWaybillUnfinished],
  scanRules: [
    rules.isPhoneFirst,
    rules.isPieceOfWaybill,
    rules.lacksWholePhone,
    rules.bringsNothingNew,
    isFull,
    isNoWaybill,
    rules.isComplete,
    rules.forOthers(rules.isUnsaved),
    rules.isPhoneUnfinished,
    rules.forOthers(rules.waitsForPress),
    isInBatch,
  ],
  rescan: 'lacksWholePhone',
  matchesMaskedRescan: true,
  hidesPieceOfWaybill: true,
  hasTone: true,
  phoneStep: 'settle',
  waitsForCouriers: true,
  checksPickedCompany: true,
  speaksCompany: 'queued',
  phoneWithCompany: 'usable',
  phoneWithCompanyFields: { alwaysOpen: true, phone: true },
  numberWithCompany: 'lastFour',
  numberWithPhone: 'fromEighth',
  checksBillsOfCourier: true,
  keepsPhoneReplies: true,
  phoneFields: { alwaysOpen: true, phone: true },
  knowsVirtualNumbers: true,
  keepsSplitPhone: true,
  matchesMaskedPhones: true,
  hasFullWarnings: true,
  keepsRecipientLabel: true,
  knowsSelfContact: true,
  usesServerNumbers: true,
  incompleteVoice: '警告',
  keepsEncodeType: true,
  canEditRows: true,
  privacySheet: '0',
  restoresLetter: true,
  packetFields: { recipient: true, lightDevice: true, encodeType: true },
  checksEmptyFields: true,
  afterSave: 'photoFirst',
  speaksRefusal: true,
  printsBarcode: true,
  hasLabelPhotos: true,
  promisesUpload: true,
  countsPhotos: true,
  copiesPhotos: true,
  camera: 'frame',
};

/** The full-screen camera. */
export const fullScreen: InboundSwitches = {
  ...frameSelect,
  lightDeviceCodes: undefined,
  shelfCodes: undefined,
  scanRules: [
    isFull,
    isNoWaybill,
    rules.hasPhoneAloud,
    rules.forOthers(rules.isUnsaved),
    rules.isPhoneUnfinished,
    rules.lacksPhone,
    rules.forOthers(rules.waitsForPress),
    isInBatch,
  ],
  rescan: 'lacksPhone',
  matchesMaskedRescan: false,
  hidesPieceOfWaybill: undefined,
  hasTone: undefined,
  phoneWithCompany: 'any',
  phoneWithCompanyFields: {},
  numberWithPhone: 'lastFour',
  phoneFields: { phone: true },
  ignoresLetters: true,
  refusesBlackList: true,
  packetFields: { recipient: true, encodeType: true },
  promisesUpload: undefined,
  camera: 'full',
};

/** Privacy waybills over the frame-select camera. */
export const privacy: InboundSwitches = {
  ...frameSelect,
  lightDeviceCodes: undefined,
  matchesMaskedRescan: false,
  phoneStep: 'checkOrSettle',
  phoneWithCompany: 'any',
  phoneWithCompanyFields: {},
  keepsPhoneReplies: false,
  phoneFields: { alwaysOpen: true },
  knowsVirtualNumbers: false,
  matchesMaskedPhones: false,
  hasFullWarnings: false,
  searchesAllContacts: true,
  usesServerNumbers: false,
  incompleteVoice: undefined,
  leavesIncomplete: true,
  keepsEncodeType: false,
  privacySheet: '1',
  restoresLetter: false,
  packetFields: { recipient: true },
  countsPhotos: undefined,
};

/** What the pages of scanner terminals share. */
const terminal: InboundSwitches = {
  ...frameSelect,
  readScan: readTerminalScan,
  needsActiveApp: true,
  typingRules: [rules.isWaybillUnfinished, rules.isCorrectedAloud],
  asksForMicrophone: false,
  checksPhoneWithoutCompany: true,
  waitsForCouriers: false,
  hidesPieceOfWaybill: undefined,
  hasTone: undefined,
  pausesForRedList: false,
  phoneStep: 'besideWaybillCheck',
  phoneWithCompany: undefined,
  keepsSplitPhone: false,
  promisesUpload: undefined,
  countsPhotos: undefined,
  copiesPhotos: undefined,
  camera: undefined,
};

/** Batches on a scanner terminal. */
export const terminalBatch: InboundSwitches = {
  ...terminal,
  asksForBrands: false,
  stopsTerminalPhotos: true,
  dropsRepeatedEvents: false,
  lightDeviceCodes: undefined,
  scanRules: [
    rules.isFullAloud,
    isNoWaybill,
    rules.isUnsaved,
    rules.hasPhone,
    rules.isPhoneUnfinished,
    rules.forOthers(rules.waitsForPress),
    isInBatch,
  ],
  rescan: 'lacksPhone',
  speaksCompany: 'withPhone',
  phoneFields: {},
  keepsUnsettledPhone: true,
  checksPhones: 'masked',
  keepsRecipientLabel: false,
  searchesAllContacts: true,
  knowsSelfContact: false,
  needsDigits: true,
  takesAnyNumber: true,
  incompleteVoice: '错误',
  speaksEveryIncomplete: true,
  looksReadyByPhone: true,
  canEditRows: false,
  asksBeforeDelete: true,
  restoresLetter: false,
  printsBarcode: false,
  hasLabelPhotos: false,
};

/** One parcel at a time, by a terminal's scanner or by hand. */
export const terminalSingle: InboundSwitches = {
  ...terminal,
  isAlwaysSingle: true,
  startsAtOnce: true,
  loadsNoticeSettings: false,
  pausesScans: false,
  lightDeviceCodes: 'always',
  shelfCodes: 'inScans',
  scanRules: [
    isNoWaybill,
    rules.isUnsaved,
    rules.isComplete,
    rules.isPhoneUnfinished,
    rules.lacksPhoneAtTerminal,
    rules.forOthers(rules.waitsForPress),
  ],
  rescan: 'bringsNoPhone',
  matchesOverPhone: true,
  dropsStaleWarnings: true,
  phoneStep: 'afterWaybillCheck',
  recognisesValidOnly: true,
  checksPickedCompany: false,
  phoneWithCompanyFields: { phone: true },
  speaksCompany: 'atOnce',
  numberWithCompany: 'fromEighth',
  keepsContradictedPhone: true,
  ignoresOddPhones: true,
  keepsNumberOfRedListed: true,
  checksBillsOfCourier: false,
  checksPhones: 'all',
  packetFields: { lightDevice: true, encodeType: true },
  checksEmptyFields: false,
  afterSave: 'labelFirst',
  speaksRefusal: false,
  countsPhotos: true,
  clearsCompany: true,
  removesByReset: true,
  savesByItself: true,
};
