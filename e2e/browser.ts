import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium, type Page } from 'playwright-core';

const quiet = [
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--no-first-run',
  '--disable-quic',
];
// The shell has no window of its own to keep up, and is the lightest.
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** Only the binary: the package's own flags switch web security off and end the browser with its first closed page. */
async function unpack() {
  process.env.AWS_EXECUTION_ENV ??= 'AWS_Lambda_nodejs20.x'; // makes the package unpack its own libnss3 too
  const { default: packed } = await import('@sparticuz/chromium');
  return packed.executablePath();
}

/** The browser named by CHROMIUM, else the one on PATH, else the one that an npm package carries. */
export async function launch(args: string[] = []) {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const onPath = names.flatMap(name => folders.map(folder => join(folder, name))).find(existsSync);
  const executablePath = process.env.CHROMIUM ?? onPath ?? (await unpack());
  return chromium.launch({ executablePath, args: [...quiet, ...args] });
}

/** A picture for a person to look at. Nobody does in a run of all flows, which leaves them out. */
export async function keepScreenshot(page: Page, name: string) {
  if (process.env.SCREENSHOTS !== 'off') await page.screenshot({ path: `dist/screenshots/${name}.png` });
}
