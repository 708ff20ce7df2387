/** 1050 fen are "10.50". */
export const yuanText = (fen: number) => (fen / 100).toFixed(2);

/** A typed number with at most two decimals, in hundredths: yuan as fen. */
export const hundredths = (text: string) =>
  /^\d{1,9}(\.\d{1,2})?$/.test(text) ? Math.round(Number(text) * 100) : undefined;
