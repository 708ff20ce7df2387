import { settings } from '../settings';

export const appVersionName = settings.version;
export const deviceModel = 'Browser';
