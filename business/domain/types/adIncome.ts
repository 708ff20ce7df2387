type Amount = number | string;

/** What hasn't been moved out yet. */
export interface AdIncomeBalance {
  /** In fen. */
  adViewIncomeBalance?: Amount;
  adViewSmsBalance?: Amount;
}

export interface AdTransferLogEntry {
  /** 1: to the withdrawable account. Anything else: as free SMS. */
  withdrawalType: number;
  /** In fen. */
  withdrawalAmount: Amount;
  withdrawalSmsCount: Amount;
  /** Unix seconds. */
  withdrawalTime: number;
}
