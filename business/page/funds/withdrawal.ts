import { fenOf } from '@/app/format/money';
import { isNumberStrToFix } from '@/app/format/validators';
import type { FundAccount, WithdrawalRule } from '@/business/domain/types/funds';

const leastFen = 5000;

const isWaived = ({ isFreeDate, surplusFreeTimes = 0 }: WithdrawalRule) => isFreeDate === 0 && surplusFreeTimes > 0;

const rateOf = ({ serviceChargeRate = '' }: WithdrawalRule) => /^(\d+)(?:\.(\d+))?$/.exec(String(serviceChargeRate));

/** An empty reply is no rule. */
export const tellsFee = (rule: WithdrawalRule) => isWaived(rule) || rateOf(rule) !== null;

export const chargesFee = (rule: WithdrawalRule) => !isWaived(rule) && tellsFee(rule);

/** Exact: whole numbers are multiplied, and the point is moved in the text. */
export function feeOf(rule: WithdrawalRule, amountInFen: number) {
  const [, whole = '0', decimals = ''] = (!isWaived(rule) && rateOf(rule)) || [];
  const digits = BigInt(whole + decimals) * BigInt(amountInFen);
  return { fen: Number(`${digits}e-${decimals.length + 2}`), yuan: Number(`${digits}e-${decimals.length + 4}`) };
}

/** Whether just this much more is being paid out than at the earlier look. */
export const hasBegun = (yuan: number, before: FundAccount, now: FundAccount) =>
  Math.round(100 * ((now.withdrawalsMoney ?? 0) - (before.withdrawalsMoney ?? 0) - yuan)) === 0;

/** What is wrong with the typed yuan, if anything. */
export function amountFault(typed: string, balanceInFen: number) {
  if (!typed) return '请输入提现金额~';
  if (!isNumberStrToFix(typed)) return '请输入有效的数字~';
  const fen = fenOf(typed) ?? Infinity;
  if (fen > balanceInFen) return '提现金额不得大于账户余额~';
  return fen < leastFen ? '提现额度不得低于50.00元~' : undefined;
}
