type Fen = number | string | null | undefined;

const yuan = (fen: Fen) => (Math.round(Number(fen)) || 0) / 100;

/** 1000 is "10", 12345 is "123.45". */
export const plainYuan = (fen: Fen) => String(yuan(fen));

/** 1000 is "10.00". */
export const fullYuan = (fen: Fen) => yuan(fen).toFixed(2);
