import { photographParcel } from './parcelPicture';
import type { ModuleTwins } from './moduleTwins';
import type { Phone } from './phone';
import type { ParcelInView, PhoneState } from './state';

/** Camera scanners and the scan engine of handheld terminals. What they read comes from `scan`. */
export function scannerTwins(phone: Phone): ModuleTwins {
  const setTorch = ({ status }: { status: string }) => phone.update({ isTorchOn: status === '1' });
  const manager = {
    initScanView: () => undefined,
    changeScanModel: () => undefined,
    openFlash: setTorch,
    shutterCamera: async () => ({ url: await photographParcel(phone.state.parcelInView) }),
    openClosePhotoPic: () => undefined,
    pauseScan: () => phone.update({ isScanPaused: true }),
    continueScan: () => phone.update({ isScanPaused: false }),
    destroyView: () => undefined,
  };
  return {
    ScanViewManager: manager,
    HHScanViewManager: manager,
    ZBarViewManager: { shutterCamera: manager.shutterCamera, openFlash: setTorch },
    HkUtils: {
      openBoardcast: () => phone.update({ hasScanBroadcast: true }),
      setBoardcast: () => undefined,
      stopBoardcast: () => phone.update({ hasScanBroadcast: false }),
      resetBoardcastScanData: () => phone.update({ reportedLabel: undefined }),
    },
  };
}

export const isQrText = (code: string) => !/^[\w-]{1,40}$/.test(code);

/** The camera view that opened last. An app in the background has no camera. */
export const readerInUse = ({ readers, isInBackground }: PhoneState) => (isInBackground ? undefined : readers.at(-1));

/** A label comes before the open camera, or else before the terminal's scan engine. False when nothing reads it. */
export async function scan(phone: Phone, parcel: ParcelInView): Promise<boolean> {
  const { code, phone: number = '' } = parcel;
  const { hasScanBroadcast, isScanPaused, takesLabelPhotos } = phone.state;
  const reader = readerInUse(phone.state);
  if (reader && !isScanPaused) {
    phone.update({ parcelInView: parcel });
    if (reader.kind === 'CameraView') reader.read(code);
    else if (reader.kind === 'ZBarView')
      phone.emit('scanZbarResult', { code, type: 'barcode', typeName: isQrText(code) ? 'QR-Code' : 'CODE-128' });
    else
      phone.emit('ScanView_result', {
        data: code,
        type: 'barcode',
        baiduResult: JSON.stringify({ reciverOne: number }),
      });
  } else if (hasScanBroadcast) {
    if (code === phone.state.reportedLabel) return true;
    phone.update({ reportedLabel: code });
    // The photo comes first: a parcel that is saved by itself must find it.
    if (takesLabelPhotos || phone.state.takesHandOutPhotos) await takeLabelPhoto(phone, parcel);
    phone.emit('ScanView_result', { barcode: code, type: 'barcode', phone: number });
    return true;
  } else {
    return false;
  }
  if (takesLabelPhotos && reader.takesLabelPhotos() && reader.kind !== 'ZBarView' && !phone.state.takesHandOutPhotos)
    await takeLabelPhoto(phone, parcel);
  return true;
}

/** A shelf's code, such as "3-2": shelf and layer. */
export function scanShelf(phone: Phone, code: string): boolean {
  const reader = readerInUse(phone.state);
  if (!reader && !phone.state.hasScanBroadcast) return false;
  if (!reader) phone.emit('ScanView_result', { barcode: code, type: 'hj', phone: '' });
  phone.emit(reader?.kind === 'ZBarView' ? 'scanZbarResult' : 'ScanView_hj', { code, type: 'hj' });
  return true;
}

export async function takeLabelPhoto(phone: Phone, parcel: ParcelInView) {
  const path = await photographParcel(parcel, [], readerInUse(phone.state)?.video());
  phone.emit('takePhoto', { path, mailNo: parcel.code });
}
