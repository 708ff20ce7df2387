/**
 * Moves this process, and the browsers that it starts, to the time zone where it is noon now.
 * The day then never meets a midnight, and all clocks run as they always do.
 */
export function startAtNoon() {
  const hoursBehind = new Date().getUTCHours() - 12;
  process.env.TZ = `Etc/GMT${hoursBehind < 0 ? '' : '+'}${hoursBehind}`;
}
