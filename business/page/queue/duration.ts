const twoDigits = (count: number) => String(count).padStart(2, '0');

/** "09:03", "100:05". A phone whose clock is behind the server's shows "00:00". */
export function durationText(from?: number | null, to?: number | null) {
  const seconds = from && to ? Math.max(0, Math.floor(to - from)) : 0;
  return `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
}
