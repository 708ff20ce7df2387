/** What the app asks of each native module. Operations return promises unless they have no result. */
export type SwitchWord = 'open' | 'close';

export interface PrinterRecord {
  name: string;
  udid: string;
  [field: string]: unknown;
}

export interface PrinterAnswer {
  /** "false": no printer is connected. */
  status?: string;
  /** "success": connected, or printed. */
  type?: string;
}

export interface ShareRecord {
  /** Empty: a web page card. */
  platform: '' | 'BigPicture' | 'MiniProgram';
  webpageUrl?: string;
  title?: string;
  desc?: string;
  /** The picture: Base64 of a PNG on Android, a file on iOS. */
  path?: string;
  /** 1 a friend, 2 the timeline. */
  platformType?: 1 | 2;
  /** The mini program's account id. */
  appId?: string;
  /** The page inside the mini program. */
  url?: string;
}

export interface Position {
  lat: string;
  lng: string;
  address: string;
}

export interface QueueSocketRequest {
  userInfo: object;
  actionType: SwitchWord;
  clientCode: string;
  webUrl: string;
}

interface AdModule {
  show(slotId: string): void;
  hide(): void;
}

/** Plays a packaged sound. Fails when it can't; else the device event "FinishedPlaying" tells the end. */
interface SoundPlayer {
  playSoundFile(name: string, extension: string): void | Promise<void>;
}

/** A newer version of the app's script. */
export interface ScriptPackage {
  label: string;
  description?: string;
  packageSize: number;
  packageHash: string;
  downloadUrl: string;
  bundlePath?: string;
}

/** The operations that the camera scanner views share. */
export interface ScanManager<Model> {
  initScanView(options: Record<string, unknown>): void;
  changeScanModel(model: Model): void;
  openFlash(options: { status: string }): void;
  shutterCamera(options?: object): Promise<unknown>;
  openClosePhotoPic(state: unknown): void;
  pauseScan(options: object): void;
  continueScan(options: object): void;
  stopScan(options?: object): void;
  destroyView(options: object): void;
}

export type ScanModel = 'single' | 'all';

export interface NativeModuleTable {
  CookieUtils: { parseDNS(request: { domain: string }): Promise<string> };
  DeviceUtils: {
    getDeviceUDID(options: object): Promise<string>;
    /** Android scanner terminals. */
    getSerialNumber(options: object): Promise<string>;
    /** iOS. */
    getCurrentDeviceModel(): Promise<string>;
    /** Android. */
    deviceBrand(): Promise<string>;
  };
  UmengEventClickUtils: { eventClick(click: { event: string; label: string }): void };
  PublicMethodUtils: { encryptMD5AndBase64WithString(text: string): Promise<string> };
  ShareOptionUtils: { sharePlatform(share: ShareRecord): Promise<unknown> };
  PrinterUtils: {
    startScan(options: object): Promise<unknown>;
    stopScan(options: object): Promise<unknown>;
    connectPrinter(printer: PrinterRecord): Promise<PrinterAnswer>;
    /** iOS. */
    connectStatus(options: object): Promise<PrinterAnswer>;
    disconnectPrinter(): Promise<unknown>;
    /** The commands alone on iOS, with the printer on Android. */
    printData(job: unknown): Promise<PrinterAnswer>;
  };
  UploadQiniuUtils: {
    upLoadImage(upload: {
      qiNiuToken: string;
      filePath: string;
      fileName: string;
    }): Promise<{ path?: string; message?: string }>;
  };
  SpeechRecognitionUtils: {
    startRecognition(options: { endTime?: string; type: string }): Promise<unknown>;
    /** A JSON text whose `sentence` is what was understood. */
    stopRecognition(): Promise<string>;
  };
  LocationUtils: { getLocation(options: object): Promise<Position> };
  WebSocketUtils: {
    openClose(request: QueueSocketRequest): Promise<unknown>;
    /** "2" taken up, "3" finished. */
    sendWebsocketWithID(task: { packageId: string; status: string }): Promise<unknown>;
    getUdid(options: object): Promise<string>;
  };
  RNExitAppUtils: { exitApp(): void };
  UserInfoUtils: {
    /** Android. */
    updateUserInfo(user: object): void;
    setInputGoodsImage(state: SwitchWord): void;
    setImageType(type: 'input' | 'outGood'): void;
    updateScanModel(options: { scanModel: ScanModel }): void;
    /** Android. */
    setPrivaryModal(state: 'true'): void;
    /** The picture's address, ";" and its link, or nothing. */
    setSplashURL(text: string): void;
  };
  HkUtils: {
    openBoardcast(options: { deviceName: string; boardcastList?: string[] }): void;
    setBoardcast(options: { deviceName: string }): void;
    stopBoardcast(options: { deviceName: string }): void;
    resetBoardcastScanData(): void;
  };
  PermissionUtils: {
    /** Each permission's state by its name; "denied" refuses. */
    checkMultiplePermissions(names: string[]): Promise<Record<string, string>>;
    requestMultiplePermissions(names: string[]): Promise<Record<string, string>>;
  };
  DocumentOpener: {
    /** Android. */
    open(path: string, mimeType: string): Promise<unknown>;
    /** iOS. */
    openWithFilePath(path: string): Promise<unknown>;
  };
  PlayVoiceUtils: { playTone(): void };
  ToAndroidUtils: { initSDK(appId: string): void };
  /** A JSON text of {name, mobile} records, or nothing. */
  ContactsUtils: { readContacts(): Promise<string | null | undefined> };
  DownloadUtils: { downloadSplashUrl(address: string): void; deleteFileUrl(): void };
  RNAndroidSoundPlayerUtils: SoundPlayer;
  /** iOS. */
  SoundPlayerUtils: SoundPlayer;
  SplashAdUtils: AdModule;
  RewardAdUtils: AdModule;
  FullScreenVodAdUtils: AdModule;
  SplashOtherAdUtils: AdModule;
  InterstitialAdUtils: { hide(): void };
  IFlytekVoiceUtils: object;
  CryptoJSUtils: object;
  SpeechRecogUtils: object;
  RNBaiduUtils: object;
  SmsUtils: object;
  ImageUtils: object;
  PreferenceUtils: object;
  StatusBarUtils: object;
  RewardVideoUtils: object;
  NewInterstitialVideoUtils: object;
  UMPushModule: { addAlias(userId: string, type: string, done: (answer: unknown) => void): void };
  RNAndroidAutoUpdate: {
    SIMPLE: string;
    PLENTIFUL: string;
    CUSTOM: string;
    APP: string;
    BROWSER: string;
    UpdateApp(options: Record<string, unknown>): Promise<unknown>;
    deleteInstalledApk(): Promise<unknown>;
    setCancelBtnClickDisable(isDisabled: boolean): void;
    setUpdateBtnClickDisable(isDisabled: boolean): void;
  };
  ScriptUpdateUtils: {
    /** What the update server offers instead of the running script. */
    findUpdate(): Promise<ScriptPackage | null>;
    /** Tells its progress by the device event "ScriptUpdate_progress". */
    downloadUpdate(update: ScriptPackage): Promise<void>;
    /** For the next start. Fails unless the package carries a signature that fits the public key. */
    installUpdate(update: ScriptPackage, publicKey: string): Promise<void>;
    /** Empty while the app runs the script that it was installed with. */
    getRunningUpdate(): Promise<ScriptPackage | null>;
    restartApp(): void;
  };
  /** Returns the still's file. */
  CameraViewManager: { takePicture(view: number | null, options: { captureQuality: 'medium' }): Promise<string> };
  /** Draws a text onto a picture, `X` and `Y` pixels from its upper left corner, and returns the new file. */
  ImageMarker: {
    markText(mark: {
      src: string;
      text: string;
      X: number;
      Y: number;
      color: string;
      fontSize: number;
      scale: number;
      quality: number;
    }): Promise<string>;
  };
  EditCropedImageUtils: { chooseCropImage(request: object): Promise<string> };
  ScanViewManager: ScanManager<{ model: ScanModel }>;
  HHScanViewManager: ScanManager<ScanModel>;
  ZBarViewManager: Pick<ScanManager<never>, 'stopScan' | 'shutterCamera' | 'openFlash'>;
  QmapViewManager: { initMapView(position: { latitude: string; longitude: string }): void };
  SmstemplateViewManager: {
    initSmsTempView(options: object): void;
    getContent(options: object): Promise<{ content?: string } | undefined>;
  };
}

export type NativeModuleName = keyof NativeModuleTable;
