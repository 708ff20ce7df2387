const second = 1000;

/** In milliseconds. Until a reply has told more, a terminal's clock counts as right to the minute. */
const aboutRight = { least: -60 * second, most: 60 * second };

/** How far the server's clock is ahead of this phone's, at least and at most. */
let lead: typeof aboutRight | undefined;

/**
 * Each reply carries the server's time, in whole seconds, at a moment between the request and the reply. A browser shows
 * it to pages of the server's own address.
 */
export function setServerClock(headers: Headers, askedAt: number) {
  const date = Date.parse(headers.get('date') ?? '');
  if (!date) return;
  const told = { least: date - Date.now(), most: date + second - askedAt };
  const known = lead ?? told;
  const both = { least: Math.max(known.least, told.least), most: Math.min(known.most, told.most) };
  lead = both.least <= both.most ? both : told; // one of the clocks has been set since
}

/** The server's time lies between these. For comparing with what the server has dated: terminals may be minutes off. */
export function serverTime() {
  const { least, most } = lead ?? aboutRight;
  return { earliest: Date.now() + least, latest: Date.now() + most };
}
