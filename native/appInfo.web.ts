/*
 * Takes version and model once, at load; the model doubles as name.
 */
import { settings } from '@/settings';
import { phone } from './browser/phoneInUse';

export const appVersionName = settings.version;
export const deviceModel = phone.state.settings.model;

export const readDeviceName = async () => deviceModel;
