/*
 * Maps page names to functions that import the page's module. The imports are dynamic, so a page's
 * code is asked for only when its function is called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const funds = {
  BalanceWithDrawPage: () => import('./BalanceWithDrawPage'),
  BindFundAccountPage: () => import('./BindFundAccountPage'),
  ForgetPayPwdPage: () => import('./ForgetPayPwdPage'),
  FundAccountPage: () => import('./FundAccountPage'),
  ModifyPayPasswordPage: () => import('./ModifyPayPasswordPage'),
  ResetPwdPage: () => import('./ResetPwdPage'),
  SmsRechargePage: () => import('./SmsRechargePage'),
  SmsRecordPage: () => import('./SmsRecordPage'),
  WithdrawalSuccessPage: () => import('./WithdrawalSuccessPage'),
} satisfies FeatureRoutes;
