import type { ScriptPackage } from '../moduleTypes';

/** The simulated phone as the device panel shows and sets it. */
export interface Contact {
  name: string;
  mobile: string;
}

export interface NearbyPrinter {
  name: string;
  udid: string;
  isOn: boolean;
}

export interface PhonePosition {
  lat: string;
  lng: string;
  address: string;
}

export const permissionGroups = {
  camera: '相机',
  storage: '存储',
  contacts: '通讯录',
  bluetooth: '蓝牙',
  microphone: '麦克风',
  location: '定位',
  phone: '电话',
} as const;
export type PermissionGroup = keyof typeof permissionGroups;

/** Newer scripts that the update server may hold for the app. */
export const waitingScripts = { none: '没有', signed: '有，签名正确', forged: '有，签名不符' } as const;

/** What the panel sets; kept over a reload of the page. */
export interface PhoneSettings {
  /** Model name; a scanner terminal's one changes what the app offers. */
  model: string;
  serialNumber: string;
  position: PhonePosition;
  hasLocationService: boolean;
  contacts: Contact[];
  refusedPermissions: PermissionGroup[];
  printers: NearbyPrinter[];
  /** Camera views show the computer's camera instead of the drawn parcel. Unset: where no panel could hold up a parcel. */
  usesCamera?: boolean;
  isMuted: boolean;
  /** Address of the picture shown while the app starts. */
  launchPicture?: string;
  waitingScript: keyof typeof waitingScripts;
  /** Absent while the app runs the script that it was installed with. */
  runningScript?: ScriptPackage;
}

export type ReaderKind = 'ScanView' | 'ScanHhView' | 'ZBarView' | 'CameraView';

/** A camera view that the app has open. */
export interface OpenReader {
  kind: ReaderKind;
  /** Takes what is read, for a view that reports to its owner and not as a device event. */
  read: (code: string) => void;
  /** The computer's camera, while the view shows it. */
  video: () => HTMLVideoElement | undefined;
  /** Whether its page has a use for photos of the labels. */
  takesLabelPhotos: () => boolean;
}

export interface PlayedSound {
  id: number;
  file: string;
  phrase?: string;
  isPlaying: boolean;
}

export interface PrintJob {
  id: number;
  printer: string;
  commands: string[];
  time: number;
}

export interface Note {
  id: number;
  time: number;
  text: string;
  /** Something to open or to keep, such as a saved picture. */
  address?: string;
}

/** What the phone's system asks over the app. */
export interface SystemDialog {
  title: string;
  text: string;
  buttons: string[];
  /** The back key doesn't close it. */
  isCompulsory?: boolean;
}

export interface ParcelInView {
  code: string;
  /** How the code looks that is on the parcel in place of a label: its dark squares, row by row. */
  qrCode?: { size: number; data: ArrayLike<number> };
  phone?: string;
  name?: string;
  company?: string;
}

export interface PhoneState {
  settings: PhoneSettings;
  isRunning: boolean;
  /** Of the user who is signed in. */
  stationId?: string | number;
  isInBackground: boolean;
  readers: OpenReader[];
  parcelInView?: ParcelInView;
  isTorchOn: boolean;
  isScanPaused: boolean;
  /** A terminal's scan engine photographs each label as proof of its hand-out. */
  takesHandOutPhotos?: boolean;
  /** The user wants photos of the labels. */
  takesLabelPhotos: boolean;
  /** The terminal's scan engine reports to the app. */
  hasScanBroadcast: boolean;
  /** The label that it reported last, and won't report again until it is told to forget it. */
  reportedLabel?: string;
  isSearchingPrinters: boolean;
  connectedPrinter?: string;
  isListening: boolean;
  clipboard: string;
  dialog?: SystemDialog;
  sounds: PlayedSound[];
  prints: PrintJob[];
  notes: Note[];
}

export const defaultSettings: PhoneSettings = {
  model: 'Browser',
  serialNumber: 'SN20260001',
  position: { lat: '30.2946', lng: '120.1089', address: '浙江省杭州市西湖区丰潭路380号' },
  hasLocationService: true,
  contacts: [
    { name: '陈志远', mobile: '138 5712 8642' },
    { name: '王秀英', mobile: '159-6813-0317' },
    { name: '物业 李师傅', mobile: '13757190226' },
    { name: '社区服务中心', mobile: '0571-88064410' },
  ],
  refusedPermissions: [],
  printers: [
    { name: 'HM-A300-2C41', udid: '00:15:83:E1:2C:41', isOn: true },
    { name: 'QR-488BT-0907', udid: '00:15:83:A7:09:07', isOn: true },
    { name: 'Mi Band 8', udid: 'C4:7B:22:10:5D:E0', isOn: true },
  ],
  isMuted: false,
  waitingScript: 'none',
};
