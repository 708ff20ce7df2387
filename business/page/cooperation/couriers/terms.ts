import { dateFormatFunc } from '@/app/format/dates';
import { fenOf, plainYuan } from '@/app/format/money';
import type { UserInfo } from '@/app/store/userInfo';
import type { CourierCooperation } from '@/business/domain/types/cooperation';

export type Cooperation = Partial<CourierCooperation>;
type Agreement = Pick<UserInfo, 'agreementProtocol' | 'reachStandard'>;

export const branchState = { cooperated: '0', disCooperated: '1', checkPending: '2' } as const;
export const continualUse = { open: '0', disOpen: '-1' } as const;

const states = { cooperated: '已合作', disCooperated: '已取消', checkPending: '审核中', withAgent: '代理审核' };

/** Every code that isn't in the table stands for the agent's review. */
export function stateOf(cooperation: Cooperation) {
  const names = ['cooperated', 'disCooperated', 'checkPending'] as const;
  return names.find(name => branchState[name] === String(cooperation.branchState)) ?? 'withAgent';
}

export const stateLabel = (cooperation: Cooperation) => states[stateOf(cooperation)];

export const isApplication = (cooperation: Cooperation) => ['checkPending', 'withAgent'].includes(stateOf(cooperation));

export const setsPrices = ({ expType }: Cooperation) => Number(expType) === 1;

/** The two prices. `type` is the field of a changed price that doesn't hold yet, `from` of the time at which it will. */
export const sizes = [
  { title: '大件', price: 'largeSinglePrice', type: 'largeModifiedPrice', from: 'largeModifiedTime' },
  { title: '小件', price: 'singlePrice', type: 'modifiedPrice', from: 'modifiedTime' },
] as const;

export type Size = (typeof sizes)[number];
export type PriceType = Size['type'];

export const perParcel = (fen?: number) => `${plainYuan(fen)}元/件`;

export const hasSubsidy = ({ subsidySinglePrice = 0 }: Cooperation, { agreementProtocol, reachStandard }: Agreement) =>
  Number(agreementProtocol) !== 0 && Number(reachStandard) === 0 && subsidySinglePrice > 0;

/** What the courier pays under the subsidy. */
export const netPrice = (cooperation: Cooperation, { price }: Size) =>
  perParcel((cooperation[price] ?? 0) - (cooperation.subsidySinglePrice ?? 0));

/** The list's line of prices that don't hold yet. */
export function waitingPricesLine(cooperation: Cooperation) {
  if (stateOf(cooperation) !== 'cooperated' || !sizes.some(({ type }) => Number(cooperation[type]) > 0)) return '';
  const part = ({ title, type, from }: Size, before: string, afterDate: string) => {
    const price = `${before}${title}${perParcel(cooperation[type])}`;
    if (Number(cooperation[from]) > 0) return `${price}(${dateFormatFunc(cooperation[from], 'MM-DD')}生效)${afterDate}`;
    return Number(cooperation.proxyAuditStatus) === 0 && Number(cooperation[type]) > 0 ? `${price}(代理审核)` : '';
  };
  return part(sizes[0], '', ',') + part(sizes[1], ' ', '');
}

/** The detail's text under a price. */
export function waitingPriceText(cooperation: Cooperation, { type, from }: Size) {
  const { [type]: waiting = 0, [from]: time = 0 } = cooperation;
  if (stateOf(cooperation) !== 'cooperated' || waiting <= 0) return '';
  if (time > 0) return `${perParcel(waiting)}(${dateFormatFunc(time, 'YYYY-MM-DD')}生效)`;
  return Number(cooperation.proxyAuditStatus) === 0 ? `${perParcel(waiting)}(代理审核中)` : '';
}

/** The price given last, in fen. It may still wait. */
export const latestPrice = (cooperation: Cooperation, { price, type }: Size) =>
  cooperation[type] || (cooperation[price] ?? 0);

/** The cooperation with a new price. Under the agent's agreement one that was saved waits for the agent. */
export function withPrice(cooperation: Cooperation, type: PriceType, fen: number, isUnderAgreement: boolean) {
  const { price, from } = sizes.find(size => size.type === type)!;
  return isUnderAgreement && stateOf(cooperation) === 'cooperated'
    ? { ...cooperation, [type]: fen, [from]: 0, proxyAuditStatus: 0 }
    : { ...cooperation, [price]: fen, [type]: 0, [from]: 0 };
}

interface PriceRules {
  /** The price that was saved last, if one is known. In yuan, as the subsidy is. */
  saved?: number;
  subsidySinglePrice: number;
  isUnderAgreement: boolean;
}

/** Why a typed price can't be taken. */
export function priceProblem(text: string, rules: PriceRules) {
  if (!/^\d+(\.\d*)?$/.test(text) || fenOf(text) === undefined) return 'noNumber';
  if (text === String(rules.saved)) return 'unchanged';
  const leastFen = Math.round(rules.subsidySinglePrice * 100) + 10;
  return rules.isUnderAgreement && Number(text) < leastFen / 100 ? 'tooLow' : undefined;
}

/** The courier chooses his own name: it must neither end its field in an address nor add another. */
export const nameInAddress = (name: string) => name.replace(/[%&#+]/g, encodeURIComponent);
