/*
 * Supplies sample parameters for pages of the fund account, keyed by page name. Each entry is a
 * function, so that an account or a signed address is asked of the given `station` only when the
 * sample is wanted.
 */
import type { PageSamples } from '@/phones/samples';

const verification = { verifyId: 'sent', verifyCode: '123456' };

export const samples = {
  BalanceWithDrawPage: async ({ station }) => ({
    params: { accountInfo: await station.call('accountApi/myAccountBalance.do') },
  }),
  BindFundAccountPage: () => ({ params: { isReplace: '2' as const } }),
  ForgetPayPwdPage: () => ({ params: verification }),
  ModifyPayPasswordPage: () => ({ params: verification, shows: '忘记密码？' }),
  ResetPwdPage: () => ({ params: { ...verification, bankCard: '13800010001', idCard: '330106198906152417' } }),
  SmsRechargePage: ({ station }) => ({
    params: { uri: station.signedAddress('/index.php?m=Home&c=Static&a=payment') },
  }),
  WithdrawalSuccessPage: () => ({ params: { amount: 100, serviceCharge: 0.6, bankCard: '138****0001' } }),
} satisfies PageSamples;

/**
 * Merges the type of these samples into the interface of that module; nothing of this block exists
 * at run time.
 */
declare module '@/phones/samples' {
  interface Sampled {
    funds: typeof samples;
  }
}
