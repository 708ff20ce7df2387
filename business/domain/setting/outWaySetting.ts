import { parseJson } from '@/app/format/json';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import type { Id } from '../types/ids';

type Switches = Record<string, boolean>;

/** Switches that the device keeps for a user as "open" and "close". `whenAbsent` is for a stored record that lacks one. */
async function read<Kept extends Switches>(userId: Id, key: string, defaults: Kept, whenAbsent?: boolean) {
  const text = await getDeSerializer<string>({ userId, key });
  if (!text) return defaults;
  const stored = Object(parseJson(text)) as Record<string, unknown>;
  const isOn = (name: string, usual: boolean) => (stored[name] ? stored[name] === 'open' : (whenAbsent ?? usual));
  return Object.fromEntries(Object.entries(defaults).map(([name, usual]) => [name, isOn(name, usual)])) as Kept;
}

function write(userId: Id, key: string, switches: Switches) {
  const words = Object.entries(switches).map(([name, isOn]) => [name, isOn ? 'open' : 'close']);
  return setSerializer({ userId, key, value: JSON.stringify(Object.fromEntries(words)) });
}

export const outWayDefaults = {
  photoOut: true,
  localSave: true,
  autoPhoto: true,
  /** The counter shows its shortcut. */
  quickToPhotoOut: true,
  /** Uploaded photos get no album copy. */
  localFailSave: false,
};
export type OutWaySetting = typeof outWayDefaults;

/** As the settings page and the counter read it. */
export const readOutWaySetting = (userId: Id) => read(userId, 'outWaySetting', outWayDefaults);

/** The camera page takes a missing switch as off. */
export const readCameraSetting = (userId: Id) => read(userId, 'outWaySetting', outWayDefaults, false);

export const writeOutWaySetting = (userId: Id, setting: OutWaySetting) =>
  write(userId, 'outWaySetting', { ...setting, localFailSave: setting.localSave && setting.localFailSave });

export const readQuestionSetting = (userId: Id) =>
  read<{ localSave: boolean }>(userId, 'questionOutWaySetting', { localSave: false });

export const writeQuestionSetting = (userId: Id, setting: { localSave: boolean }) =>
  write(userId, 'questionOutWaySetting', setting);
