/*
 * Makes up a table of canned answers for the native modules, split into what both platforms have
 * and what only one has. A module may stand in several parts, and the fake shell merges its common
 * operations with those of the running platform. Most operations do nothing or resolve with a
 * fixed value; playing a sound also emits the event that tells of its end. An operation has to be
 * entered here before the app can call it in a test without a complaint.
 */
import { DeviceEventEmitter } from 'react-native';
import type { NativeModuleName, NativeModuleTable } from '@/native/moduleTypes';

/**
 * Modules and operations may both be left out, but whatever is entered must fit the type that the
 * app itself uses.
 */
type Modules = { [Name in NativeModuleName]?: Partial<NativeModuleTable[Name]> };

/**
 * For operations whose result nobody awaits; those that must return a promise take the next one.
 */
const none = () => {};
const done = async () => {};
/**
 * Ignores the arguments. Every call resolves with the very same value, so a caller that altered an
 * object would alter later answers too.
 */
const answers =
  <Value>(value: Value) =>
  async () =>
    value;
/**
 * Says yes to whatever is asked: ['A', 'B'] gives { A: 'granted', B: 'granted' }, and an empty
 * list gives {}.
 */
const granted = async (names: string[]) => Object.fromEntries(names.map(name => [name, 'granted']));
const printed = answers({ type: 'success' });
/**
 * The event waits for a timer, so it comes after the call has returned and not in the middle of
 * it.
 */
const player = { playSoundFile: () => void setTimeout(() => DeviceEventEmitter.emit('FinishedPlaying'), 0) };
/** What the operator has written in the template editor. */
export const editorText = '请凭{frameCode}到{address}取件';
/**
 * Where an entry spreads this and needs another answer to shutterCamera, its own must stand after
 * the spread, since the later key wins.
 */
const codeScanner = { openFlash: none, stopScan: none, shutterCamera: answers('/documents/photo.jpg') };
const labelScanner = {
  ...codeScanner,
  initScanView: none,
  changeScanModel: none,
  openClosePhotoPic: none,
  pauseScan: none,
  continueScan: none,
};

/** What the native shell offers. A call of anything else is reported, as is a call on the wrong platform. */
export const nativeModules: Record<'both' | 'android' | 'ios', Modules> = {
  both: {
    CameraViewManager: { takePicture: answers('/documents/photo.jpg') },
    ContactsUtils: { readContacts: answers('[{"name":"李雷","mobile":"19955550002"}]') },
    CookieUtils: { parseDNS: answers('{"parsed":"127.0.0.1"}') },
    DeviceUtils: { getDeviceUDID: answers('test-phone') },
    EditCropedImageUtils: { chooseCropImage: answers('{"path":"","cropedImage":""}') },
    ImageMarker: { markText: answers('/documents/marked.jpg') },
    LocationUtils: { getLocation: answers({ lat: '30.28', lng: '120.13', address: '' }) },
    PrinterUtils: {
      startScan: printed,
      stopScan: printed,
      connectPrinter: printed,
      disconnectPrinter: printed,
      printData: printed,
    },
    PublicMethodUtils: { encryptMD5AndBase64WithString: answers('md5') },
    RNExitAppUtils: { exitApp: none },
    ScriptUpdateUtils: { findUpdate: answers(null), getRunningUpdate: answers(null) },
    ShareOptionUtils: { sharePlatform: done },
    SpeechRecognitionUtils: { startRecognition: done, stopRecognition: answers('{"sentence":""}') },
    UmengEventClickUtils: { eventClick: none },
    UploadQiniuUtils: { upLoadImage: answers({ path: 'https://pictures/1.jpg' }) },
    UserInfoUtils: { setInputGoodsImage: none, setImageType: none, updateScanModel: none, setSplashURL: none },
    WebSocketUtils: { openClose: done, sendWebsocketWithID: done, getUdid: answers('test-phone') },
  },
  android: {
    DeviceUtils: { getSerialNumber: answers(''), deviceBrand: answers('test') },
    DocumentOpener: { open: done },
    DownloadUtils: { downloadSplashUrl: none, deleteFileUrl: none },
    FullScreenVodAdUtils: { show: none },
    HkUtils: { openBoardcast: none, setBoardcast: none, stopBoardcast: none, resetBoardcastScanData: none },
    PermissionUtils: { checkMultiplePermissions: granted, requestMultiplePermissions: granted },
    PlayVoiceUtils: { playTone: none },
    RewardAdUtils: { show: none },
    RNAndroidSoundPlayerUtils: player,
    ToAndroidUtils: { initSDK: none },
    UserInfoUtils: { updateUserInfo: none, setPrivaryModal: none },
  },
  ios: {
    DeviceUtils: { getCurrentDeviceModel: answers('iPhone') },
    DocumentOpener: { openWithFilePath: done },
    HHScanViewManager: labelScanner,
    PrinterUtils: { connectStatus: answers({ status: 'true' }) },
    QmapViewManager: { initMapView: none },
    ScanViewManager: labelScanner,
    SmstemplateViewManager: { initSmsTempView: none, getContent: answers({ content: editorText }) },
    SoundPlayerUtils: player,
    UMPushModule: { addAlias: none },
    ZBarViewManager: { ...codeScanner, shutterCamera: answers({ url: '/documents/photo.jpg' }) },
  },
};
