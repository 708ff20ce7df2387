import { safeParseJSON } from '@/app/format/json';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import type { PhotoInputGoodsSettingData, RkSettingData } from '@/app/store/settingRecords';
import { DeviceUtils, UserInfoUtils } from '@/native/modules';
import { isAndroid } from '@/native/platform';
import { settings } from '@/settings';
import { deliveryType, labelPaperSizeType, settingRkType } from '../codes';
import type { Id } from '../types/ids';
import { changeSetting, setRkSettingData, startReading } from './settingRecords';

/** Inbound settings that the device keeps for each user, with what holds while nothing is stored. */
const kept = {
  deliveryType: deliveryType.close,
  matchLocalMobile: '1',
  autoObtainCompany: '1',
  labelPrintPageSize: labelPaperSizeType.threefive,
  useNewApi: '1',
  bigFontPrint: '0',
  tailNeedLarge: undefined,
  printBarcode: undefined,
  /** The server has the last word; this answers until it does. */
  substituteSms: undefined,
} satisfies RkSettingData;

type KeptField = keyof typeof kept;

const keyOf = (field: string) => (field === 'tailNeedLarge' ? 'printLabelTailNeed' : field);

/** For values that the store holds already: nobody waits for the write. */
export const remember = (userId: Id, field: string, value: string) =>
  void setSerializer({ userId, key: keyOf(field), value }).catch(() => {});

const read = (userId: Id, field: string) => getDeSerializer<string>({ userId, key: keyOf(field) });

/** Puts back what this user chose on this device, all of it or the named fields, in place of what another user had chosen. */
export async function loadDeviceSettingsAction(userId: Id, fields = Object.keys(kept) as KeptField[]) {
  const keep = startReading();
  const values = await Promise.all(
    fields.map(async field => [field, (await read(userId, field)) || kept[field]] as const),
  );
  const found: RkSettingData = Object.fromEntries(values);
  return keep('rkSettingData', ({ substituteSms = found.substituteSms }) => ({ ...found, substituteSms }));
}

/** Changes settings of this device, for now and for the next start. */
export async function saveDeviceSettingsAction(userId: Id, fields: Pick<RkSettingData, KeptField>) {
  await Promise.all(
    Object.entries(fields).map(([field, value]) => setSerializer({ userId, key: keyOf(field), value })),
  );
  return setRkSettingData(fields);
}

/** The inbound mode chosen on this device, else the one that suits it. `hasScanner`: a scanner terminal whose scanner may be used. */
export async function loadInputParcelWayAction(userId: Id, { hasScanner }: { hasScanner: boolean }) {
  const stored = await read(userId, 'inputParcelWay');
  const isKnown = Object.values<unknown>(settingRkType).includes(stored);
  const isChosen = hasScanner ? Boolean(stored) : isKnown;
  return setRkSettingData({ inputParcelWay: isChosen && stored ? stored : await usualInputParcelWay(hasScanner) });
}

async function usualInputParcelWay(hasScanner: boolean) {
  if (hasScanner) return settingRkType.common;
  if (isAndroid() || settings.appType === 'mrvs') return settingRkType.region;
  return (await DeviceUtils.getCurrentDeviceModel()) === 'smail' ? settingRkType.region : settingRkType.direct;
}

/** The camera's recognition mode; none until one was chosen. */
export async function loadScanModelAction(userId: Id) {
  const keep = startReading();
  const scanModel = (await read(userId, 'scanModel')) || undefined;
  return keep('settingData', () => ({ scanModel }));
}

export async function saveScanModelAction(userId: Id, scanModel: string) {
  await setSerializer({ userId, key: 'scanModel', value: scanModel });
  return changeSetting('settingData', () => ({ scanModel }));
}

// Photos at inbound

const photoKey = 'inputGoodsSetting';
const word = (isOpen: boolean) => (isOpen ? 'open' : 'close');

/** Copies are stored as on only while what they are copies of is on. */
export function setPhotoInputGoodsSettingData(userId: Id, flags: PhotoInputGoodsSettingData) {
  const photoInput = Boolean(flags.photoInput);
  const localSave = photoInput && Boolean(flags.localSave);
  const localFailSave = localSave && Boolean(flags.localFailSave);
  const value = JSON.stringify({
    photoInput: word(photoInput),
    localSave: word(localSave),
    localFailSave: word(localFailSave),
  });
  remember(userId, photoKey, value);
  return { type: 'setting/photoInputGoodsSettingData', payload: flags };
}

export async function loadPhotoInputGoodsSettingAction(userId: Id) {
  const stored = safeParseJSON<Record<string, string> | null>(await getDeSerializer<string>({ userId, key: photoKey }));
  const isOpen = (name: string) => stored?.[name] === 'open';
  UserInfoUtils.setInputGoodsImage(word(isOpen('photoInput')));
  return setPhotoInputGoodsSettingData(userId, {
    photoInput: isOpen('photoInput'),
    localSave: isOpen('localSave'),
    localFailSave: isOpen('localFailSave'),
  });
}
