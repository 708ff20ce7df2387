/*
 * Turns the engine's wishes for the camera into what each platform understands. Both paths are
 * called in one go: `command` is silent on iOS, and the module calls are guarded for it. The page
 * must hand over the view and its operations through the two setters first.
 */
import type { ScanModel } from '@/native/moduleTypes';
import { sendViewCommand, type NativeView } from '@/native/cameraViews';
import { UserInfoUtils, ZBarViewManager } from '@/native/modules';
import { isAndroid, isIos } from '@/native/platform';
import { settings } from '@/settings';
import type { ScanCameraOperations } from '@/native/ScanCameraView';
import type { InboundCamera } from './engine/services';

const commands = { torch: 2, stop: 3, forgetPhone: 7, photos: 8 };
/**
 * Clearing has another number for each kind of page, chosen by the constructor's `kind`: 'frame'
 * sends 6.
 */
const clearForm = { full: 4, frame: 6 };
const word = (isOn: boolean) => (isOn ? 'open' : 'close');

/** Steers the camera under an inbound page: Android by numbered commands to its view, iOS through the view's module. */
export class LabelCamera implements InboundCamera {
  private view: NativeView | null = null;
  private operations: ScanCameraOperations | null = null;
  readonly hasFullScreen = isAndroid() && settings.appType !== 'mrvs';

  constructor(private readonly kind: keyof typeof clearForm) {}

  // React clears its refs before the page has stopped the view.
  setView = (view: NativeView | null) => {
    if (view) this.view = view;
  };
  setOperations = (operations: ScanCameraOperations | null) => {
    if (operations) this.operations = operations;
  };

  private command(number: number, args?: string[]) {
    if (isAndroid()) sendViewCommand(this.view, number, args);
  }

  start(isSingle: boolean, photoInput: boolean) {
    this.command(commands.photos, [word(isSingle)]);
    if (isIos()) UserInfoUtils.setInputGoodsImage(word(isSingle && photoInput));
  }

  /**
   * Android is done after its command. On iOS the scan is stopped first and the photo switch then
   * set to what the page wants from now on.
   */
  stop(photoInput: boolean) {
    this.command(commands.stop);
    if (!isIos()) return;
    this.operations?.stopScan();
    UserInfoUtils.setInputGoodsImage(word(photoInput));
  }

  clearForm(mailNo: string, phone: string) {
    this.command(clearForm[this.kind], [mailNo, phone]);
  }

  forgetPhone() {
    this.command(commands.forgetPhone);
  }

  setTorch(isOn: boolean) {
    this.command(commands.torch, [word(isOn)]);
    // The iOS module takes '1' for on and '2' for off, not the words.
    if (isIos()) ZBarViewManager.openFlash({ status: isOn ? '1' : '2' });
  }

  setModel(scanModel: ScanModel) {
    this.operations?.changeScanModel({ model: scanModel });
    UserInfoUtils.updateScanModel({ scanModel });
  }
}
