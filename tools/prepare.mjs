// Needs nothing but Node: it runs before anything is installed.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, readdirSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { run, withProgress } from './progress.mjs';

export const webFolder = process.env.WEB_DIR ?? 'dist/web';

/**
 * Compared as major, then minor: 20.18 is refused, while 20.19 and 21.0 pass, since the minor
 * number counts only where the major one is equal.
 */
const oldestNode = [20, 19];
/**
 * What the page's state is computed from: a change outside these places doesn't cause a new build.
 * Each of them must exist, since `statSync` throws on a missing path.
 */
const appSources = [
  'settings',
  'native',
  'common',
  'app',
  'business',
  'shell',
  'web',
  'index.js',
  'index.web.js',
  'metro.config.js',
  'babel.config.js',
  'package-lock.json',
  'tools/build.mjs',
  'tools/deferModules.mjs',
];

/**
 * A missing file reads as empty text, which equals no hash, so work without a stamp is due.
 */
const readText = file => (existsSync(file) ? readFileSync(file, 'utf8') : '');

/** Runs the work unless the stamp file says that it was done for the same state. */
async function onceFor(state, stamp, work) {
  if (readText(stamp) === state) return;
  await work();
  mkdirSync(path.dirname(stamp), { recursive: true });
  // Written last, so work that threw leaves the old stamp and is tried again at the next call.
  writeFileSync(stamp, state);
}

export function install() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < oldestNode[0] || (major === oldestNode[0] && minor < oldestNode[1]))
    throw new Error(`Node ${oldestNode.join('.')} or newer is needed; this is ${process.versions.node}.`);
  const lock = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
  const args = ['ci', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error'];
  return onceFor(lock, 'node_modules/.installed', () =>
    withProgress('Installing packages (a minute or so)', () =>
      run('npm', args, { shell: process.platform === 'win32' }),
    ),
  );
}

function* files(place) {
  if (statSync(place).isFile()) yield place;
  else for (const name of readdirSync(place)) yield* files(path.join(place, name));
}

/** Builds the browser page when its sources have changed. */
export async function buildWebOnce(folder = webFolder) {
  const state = createHash('sha256');
  // Path and modification time stand for the content, so a file that was only touched also causes
  // a build. Tests and page samples are left out.
  for (const source of appSources)
    for (const file of files(source))
      if (!/(\.test|pageSamples)\.tsx?$/.test(file)) state.update(`${file} ${statSync(file).mtimeMs}\n`);
  await onceFor(state.digest('hex'), path.join(folder, '.built'), async () => {
    const { buildWeb } = await import('./build.mjs');
    await buildWeb({ folder });
  });
}
