/*
 * Photographs the app's pages for each wanted pair of data set and colour, and gathers the
 * pictures in an HTML index and contact sheets. `makeGallery` checks the choice, empties the
 * output folder and opens one browser. For each variant `takePictures` leads a walker through the
 * chosen pages and returns the records that the index is made from. Colours take turns, so the
 * global build setting stays put while the data sets of one colour run side by side.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { chunk } from 'es-toolkit/array';
import type { Browser } from 'playwright-core';
import { launch } from '@/e2e/browser';
import { writeStored } from '@/e2e/readStored';
import { dataSets, screens, screenSize, type Walker, type DataSet } from '@/e2e/walk/Walker';
import { overviewHtml, sheetHtml, type Picture } from './html';

const folder = resolve('dist/gallery');
const editions = { orange: 'tvkf', blue: 'sendQuorvel' } as const;
type Colour = keyof typeof editions;

interface Choice {
  /** Features and pages; none means all. */
  names: string[];
  sets?: readonly DataSet[];
  colours?: Colour[];
}

/** The station reads its edition while it loads, so each colour gets the project's modules anew. */
function walkerIn(colour: Colour) {
  globalThis.buildSettings = { appType: editions[colour] };
  // Packages stay in the cache; the project's own modules load again at the next require and see
  // the new setting.
  for (const file of Object.keys(require.cache)) if (!file.includes('node_modules')) delete require.cache[file];
  return (module.require('@/e2e/walk/Walker') as { Walker: typeof Walker }).Walker;
}

/** On the empty set nothing is scanned yet. */
async function keepTexts(walker: Walker, page: string, dataSet: DataSet) {
  for (const [key, text] of Object.entries(walker.samples.get(page)?.kept ?? {}))
    if (dataSet !== 'empty' || key !== 'localScanResultList') await writeStored(walker.page, `1001/${key}`, text);
}

/** A first visit's guide would cover the page. */
async function closeGuide({ page }: Walker) {
  const button = page.getByText('我知道了', { exact: true }).filter({ visible: true });
  // `count` doesn't wait for the button to appear, so a page without a guide loses no time.
  if (!(await button.count())) return;
  await button.first().click();
  await page.evaluate(() => window.probe.settle());
}

async function takePictures(browser: Browser, chosen: typeof screens, dataSet: DataSet, colour: Colour) {
  const variant = `${dataSet}-${colour}`;
  const walker = await walkerIn(colour).start(browser, { dataSet, scale: 1.5 });
  const pictures: Picture[] = [];
  try {
    for (const { feature, page } of chosen) {
      await keepTexts(walker, page, dataSet);
      // A failed visit turns into a fault with its message: the page is still photographed as it
      // stands, and the walk goes on.
      const found = await walker.visit(page).catch((failure: Error) => ({ toasts: [], faults: [failure.message] }));
      await closeGuide(walker);
      const file = `${variant}/${page}.png`;
      // Toasts go into the caption: the last page's may still be up.
      const style = '[role=alert] { display: none }';
      await walker.page.screenshot({ path: `${folder}/${file}`, animations: 'disabled', style });
      for (const fault of found.faults) console.log(`${variant} ${page}: ${fault}`);
      pictures.push({ feature, page, variant, file, ...found });
    }
  } finally {
    await walker.stop();
  }
  await writeSheets(browser, variant, pictures);
  console.log(`${variant}: ${pictures.length} pictures`);
  return pictures;
}

/** Two rows of four pages on each. */
async function writeSheets(browser: Browser, variant: string, pictures: Picture[]) {
  // Four pictures, three gaps and two margins of 12 px need 4 × width + 60, which is what this
  // comes to, so a row holds just four.
  const page = await browser.newPage({
    viewport: { width: 4 * (screenSize.width + 12) + 12, height: screenSize.height },
  });
  // Lies in the gallery folder so that the pictures' relative paths resolve. The variant in its
  // name keeps data sets that run at the same time apart.
  const draft = `${folder}/${variant}.html`;
  // Twenty pictures give sheets 01, 02 and 03, the last with four.
  for (const [index, some] of chunk(pictures, 8).entries()) {
    writeFileSync(draft, sheetHtml(some));
    await page.goto(pathToFileURL(draft).href);
    const number = String(index + 1).padStart(2, '0');
    await page.screenshot({ path: `${folder}/sheets/${variant}-${number}.png`, fullPage: true });
  }
  rmSync(draft);
  await page.close();
}

export async function makeGallery({ names, sets = dataSets, colours = ['orange', 'blue'] }: Choice) {
  // The names come from the command line, where types check nothing. This has to precede the
  // emptying of the folder, or a misspelt name would cost the old gallery.
  const unknown = [
    ...names.filter(name => !screens.some(({ feature, page }) => name === feature || name === page)),
    ...sets.filter(name => !dataSets.includes(name)),
    ...colours.filter(name => !(name in editions)),
  ];
  if (unknown.length) throw new Error(`No feature, page, data set or colour is named ${unknown.join(' or ')}.`);
  const chosen = screens.filter(
    ({ feature, page }) => !names.length || names.includes(feature) || names.includes(page),
  );

  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  console.log(`Taking ${chosen.length * sets.length * colours.length} pictures …`);
  const browser = await launch();
  try {
    const pictures: Picture[][] = [];
    // Promise.all keeps the order of the sets, so the index shows variants in that order,
    // whichever is done first.
    for (const colour of colours)
      pictures.push(...(await Promise.all(sets.map(dataSet => takePictures(browser, chosen, dataSet, colour)))));
    writeFileSync(`${folder}/index.html`, overviewHtml(pictures.flat()));
  } finally {
    await browser.close();
  }
  console.log(`All pages: ${folder}/index.html\nContact sheets: ${folder}/sheets/`);
}
