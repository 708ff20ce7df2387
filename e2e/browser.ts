import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from 'playwright-core';

const quiet = [
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--no-first-run',
  '--disable-quic',
];
const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** Only the binary: the package's own flags switch web security off and end the browser with its first closed page. */
async function unpack() {
  process.env.AWS_EXECUTION_ENV ??= 'AWS_Lambda_nodejs20.x'; // makes the package unpack its own libnss3 too
  const { default: packed } = await import('@sparticuz/chromium');
  return packed.executablePath();
}

/** The browser named by CHROMIUM, else the one on PATH, else the one that an npm package carries. */
export async function launch(args: string[] = []) {
  const onPath = (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap(dir => names.map(name => join(dir, name)))
    .find(existsSync);
  const executablePath = process.env.CHROMIUM ?? onPath ?? (await unpack());
  return chromium.launch({ executablePath, args: [...quiet, ...args] });
}
