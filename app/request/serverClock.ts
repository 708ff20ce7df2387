/** In milliseconds. */
let lead = 0;

/** Each reply carries the server's time. A browser shows it to pages of the server's own address. */
export function setServerClock(headers: Headers) {
  const at = Date.parse(headers.get('date') ?? '');
  if (at) lead = at - Date.now();
}

/** The server's time, for comparing with what the server has dated: terminals may be minutes off. */
export const serverNow = () => Date.now() + lead;
