import type { HomeMenuEntry } from '@/app/store/menuEntries';
import { settings } from '@/settings';

/** Also tells the entries of a list apart. */
export const menuLabel = ({ name, functionName }: HomeMenuEntry) => name || functionName || '';

/** One edition has no school. */
export const isOffered = ({ page }: HomeMenuEntry) => settings.appType !== 'mrvs' || page !== 'LearnPage';
