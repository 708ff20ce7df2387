// Draws the practice station's banners and menu icons into station/banners: `npx tsx tools/make-banners.ts`. They are
// kept in the project, so only a changed drawing needs a run, on a machine with a Chinese font.
import { findDrawing } from '@/common/components/media/drawings';
import { launch } from '@/e2e/browser';
import { iconPath, themeColours } from '@/station/plumbing/layout';
import { register } from '@/station/plumbing/registry';
import { topics } from '@/station/topicList';

interface Banner {
  title: string;
  text: string;
  ground: string;
  /** On a ground of 120 × 83. */
  drawing: string;
}

/**
 * Later shapes cover earlier ones: the strip of paper comes first, then the circles from radius 27
 * down to 9. A drawing is a bare run of elements, since `draw` puts the svg around it.
 */
const roll = `<path d="M44 50h62v17H44z" fill="#fff"/><circle cx="44" cy="40" r="27" fill="#fff"/>
  <circle cx="44" cy="40" r="19" fill="none" stroke="#dfe5e8" stroke-width="1.5"/><circle cx="44" cy="40" r="9" fill="#2F4858"/>
  <path d="M80 54v9M84 54v9M87 54v9M92 54v9M95 54v9M100 54v9" stroke="#2F4858" stroke-width="2"/>`;
const chat = `<path d="M48 14c18 0 32 11 32 25S66 64 48 64c-4 0-7-.4-10-1.3L24 70l3-13c-7-4.500-11-11-11-18 0-14 14-25 32-25z" fill="#fff"/>
  <path d="m36 39 8 8 17-18" fill="none" stroke="#0B7A43" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>
  <path d="M88 38c11 0 20 7 20 16 0 5-3 9-7 12l2 8-9-5-6 .6c-11 0-20-7-20-15.600S77 38 88 38z" fill="#bfe3cf"/>`;
const shield = `<path d="m20 30 9-16h54l9 16v38a5 5 0 0 1-5 5H25a5 5 0 0 1-5-5z" fill="#fff"/><path d="M20 30h72M56 14v16" stroke="#cfdcf2" stroke-width="3"/>
  <path d="M76 34 98 42v14c0 11-9 18-22 23-13-5-22-12-22-23V42z" fill="#FF5E24" stroke="#1F4E9E" stroke-width="3"/><path d="M76 45v13M76 65v.5" stroke="#fff" stroke-width="5" stroke-linecap="round"/>`;

/**
 * The key names the file: `labels` becomes station/banners/labels.png. Title and text don't wrap,
 * and have 360 - 15 - 120 = 225 px before the drawing begins.
 */
const banners: Record<string, Banner> = {
  labels: { title: '标签纸年终补货', text: '满10卷包邮，次日送达', ground: '#2F4858', drawing: roll },
  wechat: { title: '微信通知不花短信费', text: '请客户扫码关注，取件码直接到微信', ground: '#0B7A43', drawing: chat },
  intercept: {
    title: '入库拦截，一扫就提醒',
    text: '到付、代收、拦截件，不再漏看',
    ground: '#1F4E9E',
    drawing: shield,
  },
};

/**
 * Taken from the station's own list of functions, so a new function's icon is drawn at the next
 * run. The set draws an icon once even if several functions share it.
 */
const icons = new Set(
  register(topics)
    .functionList('')
    .map(({ icon }) => icon),
);

async function draw() {
  const browser = await launch();
  // The viewport is the banner: at scale 3 its 360 × 83 px become a PNG of 1080 × 249.
  const page = await browser.newPage({ viewport: { width: 360, height: 83 }, deviceScaleFactor: 3 });
  for (const [name, { title, text, ground, drawing }] of Object.entries(banners)) {
    await page.setContent(`<style>
      body { margin: 0; height: 83px; display: flex; justify-content: space-between; background: ${ground}; color: #fff; font-family: 'Noto Sans CJK SC', 'WenQuanYi Micro Hei', sans-serif }
      div { padding: 15px 0 0 15px; white-space: nowrap } b { display: block; font-size: 17px; line-height: 24px } span { font-size: 13px; line-height: 20px; opacity: .85 }
    </style><div><b>${title}</b><span>${text}</span></div><svg width="120" height="83">${drawing}</svg>`);
    await page.screenshot({ path: `station/banners/${name}.png` });
  }
  for (const name of icons) {
    // A name may have no drawing, and a drawing may lack either path; the defaults keep the word
    // "undefined" out of the markup.
    const { line = '', accent = '' } = findDrawing(name) ?? {};
    // Only the accent takes the theme's colour, the line stays grey, so each icon needs a file for
    // each colour.
    for (const colour of themeColours) {
      await page.setContent(`<svg width="27" height="27" viewBox="0 0 24 24" fill="none" stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round">
      <path d="${line}" stroke="#333"/><path d="${accent}" stroke="${colour}"/></svg>`);
      // The svg alone is cut out, 27 px at scale 3 and so 81 pixels wide, with a transparent
      // ground. `iconPath` names the file, so a change there calls for a new run.
      await page.locator('svg').screenshot({ path: `station${iconPath(name, colour)}`, omitBackground: true });
    }
  }
  await browser.close();
}

void draw();
