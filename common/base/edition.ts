import { settings } from '../../settings';

/** The brand word that pages splice into their texts; the third edition has none. */
export const appNameAlias = { tvkf: 'Tovik', mrvs: 'Morva', sendQuorvel: '' }[settings.appType];
