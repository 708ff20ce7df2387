/** The colour that the page shows at a point: the first ground that isn't see-through, from the top down. */
function groundAt(page: Document, x: number, y: number) {
  for (const element of page.elementsFromPoint(x, y)) {
    const { backgroundColor } = getComputedStyle(element);
    const [red = 0, green = 0, blue = 0, alpha = 1] = (backgroundColor.match(/[\d.]+/g) ?? []).map(Number);
    if (alpha > 0.5) return { red, green, blue };
  }
  return undefined;
}

const withinStatusBar = 12;

export function isDarkUnder(frame: HTMLIFrameElement | null) {
  const page = frame?.contentDocument;
  // A document that has only begun to load has no root yet.
  const ground = page?.documentElement && groundAt(page, page.documentElement.clientWidth / 2, withinStatusBar);
  if (!ground) return false;
  return 0.3 * ground.red + 0.59 * ground.green + 0.11 * ground.blue < 160;
}
