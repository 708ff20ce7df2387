import type { Call } from '@/station/plumbing/call';
import { getSetting, setSetting, type SettingName } from './settings';

/** A choice of the station that has a query of its own and a change of its own. */
export const query = (name: SettingName) => (call: Call) => ({ [name]: getSetting(call.db, call.stationId, name) });

export const change =
  (name: SettingName, ...choices: string[]) =>
  (call: Call) => {
    setSetting(call.db, call.stationId, name, call.choice(name, ...choices));
  };

/** Switches are sent as "status". */
export const changeStatus = (name: SettingName) => (call: Call) => {
  setSetting(call.db, call.stationId, name, call.choice('status', '0', '1'));
};

export const get = (call: Call, name: SettingName) => getSetting(call.db, call.stationId, name);

export const set = (call: Call, name: SettingName, value: string) => setSetting(call.db, call.stationId, name, value);

export const isYes = (value: string) => value === '1';
