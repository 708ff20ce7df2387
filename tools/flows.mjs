// Flows in a real browser. Each file runs a practice station of its own.
import { readdirSync, statSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { require } from 'tsx/cjs/api';
import { buildWebOnce } from './prepare.mjs';
import { inTurn } from './steps.mjs';

// The longest begin first, or one of them would run on alone at the end. Of the others, size tells the length well enough.
const longest = ['day', 'everyPage', 'samples'];
const weight = file => (longest.some(word => file.startsWith(word)) ? 1e9 : statSync(`e2e/${file}`).size);
const timeLimit = 15 * 60_000;

/** Runs the files whose names hold one of the words, or all; of their tests, those that match the pattern. */
export async function runFlows(words = [], pattern = '') {
  const files = readdirSync('e2e')
    .filter(file => file.endsWith('.test.ts') && (!words.length || words.some(word => file.includes(word))))
    .sort((one, other) => weight(other) - weight(one));
  if (!files.length) throw new Error(`No flow is named ${words.join(' or ')}.`);
  await buildWebOnce();

  // A packed browser unpacks itself at its first start, which flows side by side would do over each other.
  const { launch } = require('../e2e/browser.ts', import.meta.url);
  await (await launch()).close();

  const node = ['--import', 'tsx', '--test', `--test-timeout=${timeLimit}`];
  if (pattern) node.push(`--test-name-pattern=${pattern}`);
  // One flow keeps a browser, a station and the test itself busy.
  const atOnce = Math.ceil(availableParallelism() * 0.6);
  return inTurn(
    atOnce,
    files.map(file => [`flow ${file}`, ...node, `e2e/${file}`]),
  );
}
