import { ensurePermissions } from '@/app/device/permissions';
import { openScanBroadcast } from '@/app/device/scanBroadcast';
import { barGunModelDevice } from '@/app/device/scannerModels';
import { apiDeps } from '@/app/request/apiDeps';
import { callableNotLoading } from '@/app/store/middleware';
import { deviceModel, readDeviceName } from '@/native/appInfo';
import { DeviceUtils, LocationUtils } from '@/native/modules';
import { isAndroid } from '@/native/platform';
import { getPDATokenAction } from '@/business/domain/account/accountApi';
import { loadInputParcelWayAction } from '@/business/domain/setting/deviceSettings';
import type { Id } from '@/business/domain/types/ids';

/** Where the scan engine of some terminals sends what it reads; the others have their usual place. */
function broadcasts() {
  if (['H57C', 'H40'].includes(apiDeps.deviceName)) return ['com.qxj.scan.phonenumber'];
  return apiDeps.deviceRealName.includes('YGF') ? ['com.ygf.scanner.image', 'com.ygf.scanner.ocr'] : [];
}

/** From then on each scan of the terminal arrives as the device event "ScanView_result". */
export const openScanner = () => openScanBroadcast(broadcasts());

async function startScanner() {
  const [serialNumber, deviceRealName] = await Promise.all([
    DeviceUtils.getSerialNumber({}).catch(() => ''),
    readDeviceName().catch(() => ''),
  ]);
  Object.assign(apiDeps, { serialNumber, deviceRealName: deviceRealName || '', pdaToken: '1', deviceType: '3' });
  openScanner();
}

/** Finds out what the app runs on, and chooses the inbound mode that goes with it. */
export async function setUpDevice(userId: Id) {
  apiDeps.deviceName = deviceModel;
  const hasScanner = isAndroid() && barGunModelDevice() && (await ensurePermissions('SerialNumber'));
  if (!hasScanner) return loadInputParcelWayAction(userId, { hasScanner });
  await startScanner();
  const { deviceName, serialNumber } = apiDeps;
  return callableNotLoading([
    loadInputParcelWayAction(userId, { hasScanner }),
    getPDATokenAction({ userId, deviceName, deviceCode: serialNumber }),
  ]);
}

/** Requests say where the phone is. */
export async function locate() {
  if (!isAndroid() || !(await ensurePermissions('Location'))) return;
  const { lat, lng } = await LocationUtils.getLocation({});
  apiDeps.lat = lat || '0.00';
  apiDeps.lng = lng || '0.00';
}
