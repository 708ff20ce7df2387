// Draws the editions' pictures into business/resource/pictures: `npx tsx tools/make-pictures.ts`. They are kept in the
// project, so only a changed drawing needs a run, on a machine with a Chinese font.
import { mkdirSync } from 'node:fs';
import { launch } from '@/e2e/browser';

const folder = 'business/resource/pictures';
/**
 * This box and the two houses are drawn on a grid of 24 × 24, the document camera on 60 × 71; the
 * viewBox at each use has to match.
 */
const box = 'M4 8.8 5.9 4.5h12.2L20 8.8v9.7a1.5 1.5 0 0 1-1.5 1.5h-13A1.5 1.5 0 0 1 4 18.5zM4 8.8h16M12 4.5v8';
/**
 * Closed, so that it can be filled; its door is then drawn over it in white. `homeLine` is made of
 * open strokes and ends with the door.
 */
const home = 'M12 4.2 4 11.2h2v7.3A1.5 1.5 0 0 0 7.5 20h9a1.5 1.5 0 0 0 1.5-1.5v-7.3h2z';
const homeLine = 'M4 11.2 12 4.2l8 7M6 9.8v8.7A1.5 1.5 0 0 0 7.5 20h9a1.5 1.5 0 0 0 1.5-1.5V9.8M12 19.8v-4.6';
const documentCamera =
  'M6 64h48M14 64V22a12 12 0 0 1 12-12h8M34 4h12v12H34zM40 20v6M31 24l-4 6M49 24l4 6M26 54h26M29 46h20M32 38h14';

/**
 * For paths that are only stroked. Colour and width are added at each use.
 */
const line = 'fill="none" stroke-linecap="round" stroke-linejoin="round"';
/**
 * Size and viewBox together set the scale: 72 px over 24 units make 3 px a unit, so a stroke of
 * 1.8 comes out 5.4 px wide.
 */
const svg = (width: number, height: number, content: string, viewBox = `0 0 ${width} ${height}`) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}">${content}</svg>`;

/** The mark: a white parcel on the edition's ground, with corners as round as asked for. */
const mark = (size: number, ground: string, corner: number) =>
  svg(
    size,
    size,
    `<rect width="24" height="24" rx="${corner}" fill="${ground}"/><g transform="translate(4.2 4.2) scale(.65)"><path d="${box}" ${line} stroke="#fff" stroke-width="2"/></g>`,
    '0 0 24 24',
  );

/**
 * HTML instead of svg, so the browser measures the name and the picture grows as wide as the text
 * needs.
 */
const logo = (name: string, ground: string, ink: string) =>
  `<div class="logo">${mark(108, ground, 5.5)}<b style="color:${ink}">${name}</b></div>`;

const editions = [
  { ending: '', name: 'Tovik快收', ground: '#FF5E24' },
  { ending: '-second', name: 'Morva驿站', ground: '#2F4858' },
];
/**
 * A key serves as element id, as selector and as file name, so it must be unique and fit for all
 * three.
 */
const pictures: Record<string, string> = {
  'tab-home': svg(72, 72, `<path d="${homeLine}" ${line} stroke="#666" stroke-width="1.8"/>`, '0 0 24 24'),
  'tab-home-on': svg(
    72,
    72,
    `<path d="${home}" fill="#FF5E24" stroke="#FF5E24" stroke-width="1.8" stroke-linejoin="round"/><path d="M12 19.8v-4.6" ${line} stroke="#fff" stroke-width="1.8"/>`,
    '0 0 24 24',
  ),
  'document-camera': svg(
    180,
    213,
    `<path d="${documentCamera}" ${line} stroke="#333" stroke-width="2.6"/><path d="M40 20v6M31 24l-4 6M49 24l4 6" ${line} stroke="#FF5E24" stroke-width="2.6"/>`,
    '0 0 60 71',
  ),
  share: mark(240, editions[0]!.ground, 5.5),
};
// The ending keeps the editions' files apart, as in `logo-second`.
for (const { ending, name, ground } of editions) {
  pictures[`home-logo${ending}`] = mark(96, ground, 5.5);
  pictures[`qr-logo${ending}`] = mark(128, ground, 5.5);
  // A corner of 12 is half the ground's 24 units, which makes the avatar a full circle; 5.5 only
  // rounds the square.
  pictures[`avatar${ending}`] = mark(192, ground, 12);
  pictures[`logo${ending}`] = logo(name, ground, '#333');
  pictures[`logo-grey${ending}`] = logo(name, '#8A8A8A', '#666');
}

async function draw() {
  const browser = await launch();
  const page = await browser.newPage();
  // All pictures stand on one page. `display: table` shrinks each box to its content, and the line
  // height of 0 leaves no strip below an svg.
  await page.setContent(`<style>
    body { margin: 0 } .picture { display: table; line-height: 0 }
    .logo { display: flex; align-items: center; gap: 18px; padding: 6px; font: 62px/1 'WenQuanYi Micro Hei', 'Noto Sans CJK SC', sans-serif; white-space: nowrap }
  </style>${Object.entries(pictures)
    .map(([name, drawing]) => `<div class="picture" id="${name}">${drawing}</div>`)
    .join('')}`);
  mkdirSync(folder, { recursive: true });
  // With no scale factor set, a PNG has as many pixels as its svg has px: 72 × 72 for a tab. Round
  // corners stay transparent.
  for (const name of Object.keys(pictures))
    await page.locator(`#${name}`).screenshot({ path: `${folder}/${name}.png`, omitBackground: true });
  await browser.close();
}

void draw();
