import { apiDeps } from '../request/apiDeps';

const otherTerminals = ['Q7', 'D310C', 'm71', 'i6310', 'PDT', 'i9000', 'CRUISE', 'IWRIST', 'Neolix', 'DT40', 'DT50'];

const nameHolds = (marks: string[]) => marks.some(mark => apiDeps.deviceName.includes(mark));

/** Models that also exist as plain phones. */
const isSharedModel = () => nameHolds(['IDP5004', 'IDP5104', 'YGF']) || apiDeps.deviceRealName.includes('YGF');
const isShopModel = () => nameHolds(['H57C', 'H40']);
const isOtherTerminal = () => nameHolds(otherTerminals) || ['K1S', 'K1'].includes(apiDeps.deviceName.toUpperCase());

/** Runs on a scanner terminal. */
export const barGunModelDevice = () => isSharedModel() || isShopModel() || isOtherTerminal();

/** Runs on a scanner terminal whose scanner is ready: the pages without a camera fit. */
export const barGunModel = () => (apiDeps.pdaToken === '1' && isSharedModel()) || isShopModel() || isOtherTerminal();

/** A terminal for which the photo hand-out has a page of its own. */
export const shopBarGunModel = () => isSharedModel() || isShopModel();
