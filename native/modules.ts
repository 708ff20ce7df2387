/*
 * Binds the app's native modules to the handles that other code imports; moduleTypes describes
 * their operations. A handle from bindModule exists even if the build lacks its module, and an
 * asynchronous operation then rejects with a message that names it. bindOptionalModule gives
 * undefined instead, so its handles need a check before use. Each lookup happens once: native
 * modules must be registered before this code loads.
 */
import { bindModule, bindOptionalModule } from './binding';

export { Toast } from '@/common/base/toast';

/** One handle for each module of the app's native part. Several exist on one platform only: ask for the platform before a call. */
export const DeviceUtils = bindModule('DeviceUtils');
export const UmengEventClickUtils = bindModule('UmengEventClickUtils');
export const PublicMethodUtils = bindModule('PublicMethodUtils');
export const ShareOptionUtils = bindModule('ShareOptionUtils');
export const PrinterUtils = bindModule('PrinterUtils');
export const UploadQiniuUtils = bindModule('UploadQiniuUtils');
export const SpeechRecognitionUtils = bindModule('SpeechRecognitionUtils');
export const LocationUtils = bindModule('LocationUtils');
export const WebSocketUtils = bindModule('WebSocketUtils');
/**
 * The one handle bound with a second name: RNExitAppUtils is the key in NativeModuleTable, which
 * has no RNExitApp.
 */
export const RNExitAppUtils = bindModule('RNExitAppUtils', 'RNExitApp');
export const UserInfoUtils = bindModule('UserInfoUtils');
export const HkUtils = bindModule('HkUtils');
export const PermissionUtils = bindModule('PermissionUtils');
export const DocumentOpener = bindModule('DocumentOpener');
export const PlayVoiceUtils = bindModule('PlayVoiceUtils');
export const ToAndroidUtils = bindModule('ToAndroidUtils');
export const ContactsUtils = bindModule('ContactsUtils');
export const DownloadUtils = bindModule('DownloadUtils');
/**
 * Has the same SoundPlayer interface as SoundPlayerUtils, the iOS one, so callers choose by
 * platform and call playSoundFile alike.
 */
export const RNAndroidSoundPlayerUtils = bindModule('RNAndroidSoundPlayerUtils');
export const SoundPlayerUtils = bindModule('SoundPlayerUtils');
/**
 * This and the next three share show and hide, while InterstitialAdUtils is typed with hide alone.
 */
export const SplashAdUtils = bindModule('SplashAdUtils');
export const RewardAdUtils = bindModule('RewardAdUtils');
export const FullScreenVodAdUtils = bindModule('FullScreenVodAdUtils');
export const SplashOtherAdUtils = bindModule('SplashOtherAdUtils');
export const InterstitialAdUtils = bindModule('InterstitialAdUtils');
/** @public */
export const IFlytekVoiceUtils = bindModule('IFlytekVoiceUtils');
/** @public */
export const CryptoJSUtils = bindModule('CryptoJSUtils');
/** @public */
export const SpeechRecogUtils = bindModule('SpeechRecogUtils');
/** @public */
export const RNBaiduUtils = bindModule('RNBaiduUtils');
/** @public */
export const SmsUtils = bindModule('SmsUtils');
/** @public */
export const ImageUtils = bindModule('ImageUtils');
/** @public */
export const PreferenceUtils = bindModule('PreferenceUtils');
/** @public */
export const StatusBarUtils = bindModule('StatusBarUtils');
/** @public */
export const RewardVideoUtils = bindModule('RewardVideoUtils');
/** @public */
export const NewInterstitialVideoUtils = bindModule('NewInterstitialVideoUtils');

/** Absent where the build can't look names up. */
export const CookieUtils = bindOptionalModule('CookieUtils');
/** Absent where the build has no push service; called on iOS only. */
export const UMPushModule = bindOptionalModule('UMPushModule');

export const RNAndroidAutoUpdate = bindModule('RNAndroidAutoUpdate');
/**
 * findUpdate yields the package that downloadUpdate and then installUpdate take; on null there is
 * nothing to pass on.
 */
export const ScriptUpdateUtils = bindModule('ScriptUpdateUtils');
export const EditCropedImageUtils = bindModule('EditCropedImageUtils');

export const ImageMarker = bindModule('ImageMarker');
export const CameraViewManager = bindModule('CameraViewManager');
/**
 * changeScanModel takes { model: 'all' } here but the bare 'all' on HHScanViewManager. The views
 * in ScanCameraView take the object form for both and convert it.
 */
export const ScanViewManager = bindModule('ScanViewManager');
export const HHScanViewManager = bindModule('HHScanViewManager');
/**
 * Typed with stopScan, shutterCamera and openFlash only, so it can't replace the other two scan
 * managers.
 */
export const ZBarViewManager = bindModule('ZBarViewManager');
export const QmapViewManager = bindModule('QmapViewManager');
export const SmstemplateViewManager = bindModule('SmstemplateViewManager');
