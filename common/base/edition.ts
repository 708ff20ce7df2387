import { settings } from '@/settings';

/** The edition's brand word; the third edition has none. */
export const getName = () => ({ tvkf: 'Tovik', mrvs: 'Morva', sendQuorvel: '' })[settings.appType];

/** The same, for texts that pages splice it into. */
export const appNameAlias = getName();
