interface Strip {
  /** Width of one tab. */
  tabWidth: number;
  /** The offset that was set last. */
  offset: number;
}

/** Where the strip comes to rest after a drag to `x`: on the next whole tab in the direction of the drag. */
export function snapOffset(x: number, { tabWidth, offset }: Strip) {
  const whole = Math.floor(x / tabWidth);
  const hiddenPart = x / tabWidth - whole;
  const isForward = x > offset;
  return (hiddenPart > (isForward ? 0.2 : 0.8) ? whole + 1 : whole) * tabWidth;
}

/** Where the strip moves after a tap on a tab: one tab further when that tab is the first or last in sight. */
export function offsetAfterTap(
  tapped: number,
  { tabWidth, offset, tabs, stripWidth }: Strip & { tabs: number; stripWidth: number },
) {
  const fitting = Math.floor(stripWidth / tabWidth);
  if (fitting >= tabs) return offset;
  const lastInSight = Math.round((offset + stripWidth) / tabWidth) - 1;
  if (tapped >= lastInSight) return Math.min(offset + tabWidth, tabs * tabWidth - stripWidth);
  if (tapped <= lastInSight - (fitting - 1)) return Math.max(offset - tabWidth, 0);
  return offset;
}
