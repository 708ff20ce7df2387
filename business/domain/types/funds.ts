import type { Id } from './ids';

/** In fen, but for `withdrawalsMoney`. */
export interface FundAccount {
  /** What can be withdrawn. */
  money?: Id;
  /** The number 1 when there is one. */
  isSetPayPwd?: number;
  /** Missing or without fields while no payout account is bound. */
  bankCardInfo?: { bankCard?: string };
  frozenAmount?: number;
  /** Yuan that are on their way to the payout account. */
  withdrawalsMoney?: number;
  /** 0 once the subsidy has stopped. */
  openSubsidy?: number;
  stationSubsidizedMoney?: number | string;
  trialrunMoney?: number | string;
  securityDeposit?: number | string;
}

export interface WithdrawalRule {
  desc?: string;
  /** 0 when free withdrawals may be used. */
  isFreeDate?: number;
  surplusFreeTimes?: number;
  /** Percent of the amount. */
  serviceChargeRate?: number | string;
}

/** The answer to an SMS code. */
export interface PhoneVerification {
  verifyId: string;
  verifyCode: string;
}

/** The payout account's number, and its holder's ID card number. */
export interface HolderProof {
  bankCard: string;
  idCard: string;
}

export interface SubUser {
  id: Id;
  /** The owner's account name, "-" and two digits. */
  subName: string;
  subRealName?: string;
  /** 1 enabled, 2 disabled. */
  status: Id;
  /** 1 free, 2 paid. */
  type: Id;
  /** 2 when the paid period is over. */
  expired?: Id;
  expireTime?: number;
}

export interface SubUserQuota {
  freeSubUserCount: number;
  useFreeSubUserCount: number;
}

export interface SubUserPayMeal {
  /** 1 is paid by the month, any other by the year. */
  id: number;
  /** Fen. */
  serviceCharge: number;
}

/** A provider's checkout: an HTML form from the one, an address from the other. */
export interface Checkout {
  aliPay?: string;
  mweb_url?: string;
}
