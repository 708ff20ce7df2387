// Draws the pictures of the practice station's shop, coupons, ads and articles: `npx tsx tools/make-shop-pictures.ts`.
// They are kept in the project, so only a changed drawing needs a run, on a machine with a Chinese font.
import { range } from 'es-toolkit';
import { findDrawing, type IconName } from '@/common/components/media/drawings';
import { launch } from '@/e2e/browser';
import { articles, categories } from '@/station/topics/learning/articles';

const rect = (x: number, y: number, width: number, height: number, fill: string, corner = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${corner}" fill="${fill}"/>`;
/**
 * The default fill is white with an alpha of 1f, 31 of 255 or about 12%, so a disc merely lightens
 * the ground it lies on.
 */
const disc = (x: number, y: number, radius: number, fill = '#ffffff1f') =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`;
/**
 * `y` is the baseline, not the top. `x` is the left edge, unless `more` holds `heading`, which
 * centres the text on it.
 */
const words = (x: number, y: number, size: number, text: string, more = '') =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="#fff" ${more}>${text}</text>`;
const heading = 'font-weight="700" text-anchor="middle"';

/**
 * Scales a drawing from its 24 units: size 50 turns the stroke of 1.8 into 3.75. A name without a
 * drawing leaves three empty paths.
 */
function icon(name: string, x: number, y: number, size: number) {
  const [ink, detail] = ['#fff', '#FFD36B'];
  const { line = '', solid = '', accent = '' } = findDrawing(name as IconName) ?? {};
  return `<g transform="translate(${x} ${y}) scale(${size / 24})" fill="none" stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round">
    <path d="${line}" stroke="${ink}"/><path d="${solid}" stroke="${ink}" fill="${ink}"/><path d="${accent}" stroke="${detail}"/></g>`;
}

/**
 * Stands on `bottom` and grows upwards: box(130, 115, 32) reaches from 83 to 115, right onto the
 * counter's top, and its light strip begins at 130 + 16 - 2 = 144.
 */
const box = (x: number, bottom: number, size: number) =>
  rect(x, bottom - size, size, size, '#D9A566', 1) + rect(x + size / 2 - 2, bottom - size, 4, size / 3, '#F4E3C6');
/**
 * Sizes look random but come from index and height, so each run draws the same. At y = 50 the
 * first box is 18 + 50 % 11 = 24 wide, the second 18 + 57 % 11 = 20. The largest is 28, less than
 * the step of 33, so neighbours never touch.
 */
const shelf = (x: number, y: number, count: number) =>
  range(count)
    .map(index => box(x + 4 + index * 33, y, 18 + ((index * 7 + y) % 11)))
    .join('') + rect(x, y, count * 33 + 4, 4, '#54697A');
/**
 * Wall and floor fill the whole 200 × 200, so this must come first or it would cover the rest.
 */
const room = rect(0, 0, 200, 200, '#EEF1F4') + rect(0, 176, 200, 24, '#C9D0D6');

/**
 * The disc lies centred behind the icon: 280 + 25 = 305 and 15 + 25 = 40. With its radius of 62 it
 * runs over the edges and is cut off there.
 */
const ad = (ground: string, title: string, text: string, drawing: string) =>
  rect(0, 0, 360, 80, ground) +
  disc(305, 40, 62) +
  words(20, 36, 18, title, 'font-weight="700"') +
  words(20, 58, 13, text) +
  icon(drawing, 280, 15, 50);

/**
 * The file counts from station/topics and gets its ending in `draw`. Strings joined later are
 * painted on top. Each article adds a cover in its category's colour, with the icon in the middle
 * (64 + 36 = 100, 44 + 36 = 80); a `cateId` without a category would stop the script here.
 */
const pictures: [file: string, width: number, height: number, drawing: string][] = [
  [
    'coupons/files/couponShare',
    247,
    340,
    rect(0, 0, 247, 340, '#D93A1E') +
      disc(10, 10, 80) +
      disc(250, 170, 70) +
      rect(0, 250, 247, 90, '#B92A14') +
      '<path d="M14 250h219" stroke="#fff" stroke-dasharray="5 4" opacity=".6"/>' +
      words(123, 34, 14, '寄件优惠券 · 扫码领取', heading),
  ],
  ['adIncome/files/fullScreen', 360, 80, ad('#B5480B', '看一看，领免费短信', '点击观看，看完即得', 'gift')],
  ['adIncome/files/reward', 360, 80, ad('#1F4E9E', '看视频，收益天天有', '满10元可转到可提现账户', 'wallet')],
  ['shop/files/shelves', 200, 200, room + [50, 90, 130, 170].map(y => shelf(15, y, 5)).join('')],
  [
    'shop/files/counter',
    200,
    200,
    room +
      shelf(15, 55, 5) +
      box(130, 115, 32) +
      rect(20, 115, 160, 70, '#FF5E24', 3) +
      words(100, 158, 22, '取件处', heading),
  ],
  [
    'shop/files/front',
    200,
    200,
    room +
      rect(10, 28, 180, 44, '#FF5E24', 3) +
      words(100, 59, 24, '快递驿站', heading) +
      rect(16, 72, 168, 104, '#CFE3F1') +
      shelf(20, 118, 3) +
      shelf(20, 160, 3) +
      rect(130, 84, 46, 92, '#54697A', 2) +
      disc(138, 134, 3, '#fff'),
  ],
  ...articles.map(({ cateId, cover }): (typeof pictures)[number] => [
    `learning/files/${cover}`,
    200,
    160,
    rect(0, 0, 200, 160, categories.find(category => category.cateId === cateId)!.colour) +
      disc(170, 30, 70) +
      icon(cover, 64, 44, 72),
  ]),
];

async function draw() {
  const browser = await launch();
  // At scale 3 an ad of 360 × 80 becomes 1080 × 240 pixels.
  const page = await browser.newPage({ deviceScaleFactor: 3 });
  for (const [file, width, height, drawing] of pictures) {
    await page.setContent(
      `<svg width="${width}" height="${height}" font-family="Noto Sans CJK SC, WenQuanYi Micro Hei, sans-serif">${drawing}</svg>`,
    );
    // Cutting out the svg lets each picture keep its own size, whatever the viewport.
    await page.locator('svg').screenshot({ path: `station/topics/${file}.png`, omitBackground: true });
  }
  await browser.close();
}

void draw();
