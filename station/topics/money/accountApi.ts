/*
 * Serves a station's own money: balances, payment password, withdrawal account and withdrawals.
 * The handlers go through forOwner, except the question whether a payment password is set, which
 * is also offered without it. Figures come from the ledger through held, while the fundAccount row
 * keeps the password hash, the account holder and the withdrawal terms. Changing the password or
 * the account spends a verification code; a withdrawal asks for the payment password instead.
 */
import type { FundAccount, WithdrawalRule } from '@/business/domain/types/funds';
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { hashPassword } from '@/station/plumbing/secrets';
import { forOwner } from '@/station/topics/accounts/owner';
import { readIdCard } from '@/station/topics/accounts/typed';
import { spendOwnersCode } from '@/station/topics/accounts/verification';
import { checkHolder, checkPayPassword, fundOf } from './fundAccount';
import { held } from './ledger';
import { feeOf, ruleText, withdraw } from './withdrawals';

/**
 * Takes the station from the call itself, not from a field of the request.
 */
const ownFund = (call: Call) => fundOf(call, call.stationId);

const isSetPayPwd = (call: Call) => ({ isSetPayPwd: ownFund(call).payPwdHash ? 1 : 0 });

/**
 * Overwrites the hash without asking for proof, so a caller has to demand that first.
 */
const keepPayPassword = (call: Call, field: string) =>
  call.db.update('fundAccount', call.stationId, { payPwdHash: hashPassword(call.needed(field, '支付密码')) });

const ownersApi = forOwner({
  'accountApi/myAccountBalance.do'(call: Call): FundAccount {
    const { db, stationId } = call;
    const { bankCard, openSubsidy } = ownFund(call);
    // withdrawalsMoney alone is turned into yuan, 10,250 fen becoming 102.5; the other amounts go
    // out as held. Without a bound account bankCardInfo is an empty object.
    return {
      ...isSetPayPwd(call),
      money: held({ db }, stationId, 'balance'),
      bankCardInfo: bankCard ? { bankCard } : {},
      frozenAmount: held({ db }, stationId, 'frozenAmount'),
      withdrawalsMoney: held({ db }, stationId, 'withdrawalsMoney') / 100,
      openSubsidy,
      stationSubsidizedMoney: held({ db }, stationId, 'subsidy'),
      trialrunMoney: held({ db }, stationId, 'trialRevenue'),
      securityDeposit: held({ db }, stationId, 'securityDeposit'),
    };
  },

  'accountApi/setPayPwd.do'(call: Call) {
    // Checked before the code is spent, so a request that comes too late leaves the code usable.
    if (ownFund(call).payPwdHash) throw new Refusal('已设置过支付密码，请验证后修改');
    spendOwnersCode(call);
    keepPayPassword(call, 'payPwd');
  },

  'accountApi/checkPayPwd.do': (call: Call) => checkPayPassword(call),

  'accountApi/changePayPwd.do'(call: Call) {
    // Two proofs are needed: the code, and either the old password or, when that field is absent,
    // the details of the account holder.
    spendOwnersCode(call);
    if (call.has('oldPayPwd')) checkPayPassword(call, 'oldPayPwd');
    else checkHolder(call);
    keepPayPassword(call, 'newPayPwd');
  },

  'accountApi/isSetBankCardInfo.do': (call: Call) => ({ bankCard: ownFund(call).bankCard }),

  'accountApi/checkBankCardInfo.do': checkHolder,

  'accountApi/setBankCardInfo.do'(call: Call) {
    if (call.text('proxyId') !== String(call.stationId)) throw new Refusal('无权访问其他驿站的数据', '403');
    // 0 asks for a first binding and fails once an account is there; 2 replaces it.
    if (call.choice('isReplace', '0', '2') === '0' && ownFund(call).bankCard)
      throw new Refusal('已绑定提现账号，请返回后选择更换');
    const bankCard = call.needed('bankCard', '提现账号');
    const idCard = readIdCard(call);
    if (!/^[\w.]+@\w+\.\w|\d{9}$/.test(bankCard)) throw new Refusal('提现账号格式不正确');
    // Comes after the checks of account and identity number, so a mistyped one is refused with the
    // code still unspent.
    spendOwnersCode(call);
    call.db.update('fundAccount', call.stationId, { bankCard, idCard, realName: call.needed('realName', '姓名') });
  },

  'accountApi/getWithdrawalsRuleAndFreeTimes.do'(call: Call): WithdrawalRule {
    const fund = ownFund(call);
    const { isFreeDate, surplusFreeTimes, serviceChargeRate } = fund;
    return { desc: ruleText(fund), isFreeDate, surplusFreeTimes, serviceChargeRate };
  },

  'accountApi/withdrawals.do'(call: Call) {
    const amount = call.number('amount');
    checkPayPassword(call);
    // The app sends the fee it showed. It has to match the current one, or a changed rule would
    // charge an amount the owner never saw. Fees can be fractions, such as 31.5 for 5250 at 0.6
    // percent, so the comparison allows for floating-point noise.
    if (Math.abs(call.number('serviceCharge') - feeOf(ownFund(call), amount)) > 1e-6)
      throw new Refusal('服务费已变化，请返回后重新提现');
    withdraw(call.platform, call.stationId, amount);
  },
});

export const accountApi = { ...ownersApi, 'accountApi/isSetPayPwd.do': isSetPayPwd };
