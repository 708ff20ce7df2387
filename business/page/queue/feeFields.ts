import { fenOf, fullYuan } from '@/app/format/money';
import type { DepositFees } from '@/app/store/settingRecords';

const amounts = ['withinDepositFreeA', 'withinDepositFreeD', 'outDepositFreeA', 'outDepositFreeD'] as const;

export type FeeField = keyof DepositFees;
/** As typed: days, and amounts in yuan. */
export type FeeTexts = Required<DepositFees>;

const wrongValue = '请输入正确的值~';

const withAmounts = (durationDeposit: string, amountOf: (name: FeeField) => string) =>
  ({ durationDeposit, ...Object.fromEntries(amounts.map(name => [name, amountOf(name)])) }) as FeeTexts;

export const textsOf = (fees: DepositFees = {}) =>
  withAmounts(String(fees.durationDeposit ?? ''), name => ((fees[name] ?? '') === '' ? '' : fullYuan(fees[name])));

export const feesOf = (texts: FeeTexts) => withAmounts(texts.durationDeposit, name => String(fenOf(texts[name]) ?? 0));

export function faultOf(name: FeeField, text: string) {
  if (name === 'durationDeposit') return /^\d+$/.test(text) ? undefined : wrongValue;
  if (fenOf(text) === undefined || text.trim().endsWith('.')) return wrongValue;
  return /\.\d{3}/.test(text) ? '小数点后最多2位~' : undefined;
}

/** Why nothing can be sent. An empty amount counts as 0, except in the field that the press takes the focus from. */
export function refusalOf(texts: FeeTexts, focused?: FeeField) {
  const typed = (Object.keys(texts) as FeeField[]).filter(
    name => texts[name] !== '' || (name === focused && name !== 'durationDeposit'),
  );
  const fault = typed.map(name => faultOf(name, texts[name])).find(Boolean);
  return fault ?? (texts.durationDeposit ? undefined : '请填写寄存期限~');
}
