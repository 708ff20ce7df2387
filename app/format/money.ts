type Fen = number | string | null | undefined;

const yuan = (fen: Fen) => (Math.round(Number(fen)) || 0) / 100;

/** 1000 is "10", 12345 is "123.45". */
export const plainYuan = (fen: Fen) => String(yuan(fen));

/** 1000 is "10.00". */
export const fullYuan = (fen: Fen) => yuan(fen).toFixed(2);

/** Typed yuan as fen, to the nearest one, counted in digits: "0.29" is 29. Undefined for what is no amount. */
export function fenOf(typedYuan: string) {
  const [, whole = '', decimals = ''] = /^(\d*)(?:\.(\d*))?$/.exec(typedYuan.trim()) ?? [];
  if (!whole && !decimals) return undefined;
  const digits = decimals.padEnd(3, '0');
  const fen = Number(whole + digits.slice(0, 2)) + (digits.charAt(2) >= '5' ? 1 : 0);
  return Number.isSafeInteger(fen) ? fen : undefined;
}
