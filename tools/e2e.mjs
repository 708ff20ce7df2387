// Flows in a real browser. Each test file runs a practice station of its own.
import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { require } from 'tsx/cjs/api';
import { buildWebOnce } from './prepare.mjs';

await buildWebOnce('dist/web');
const { values, positionals: wanted } = parseArgs({ options: { name: { type: 'string' } }, allowPositionals: true });
const files = readdirSync('e2e').filter(
  name => name.endsWith('.test.ts') && (!wanted.length || wanted.some(word => name.includes(word))),
);
// Without files Node would look for tests by itself, and start tools/test.mjs.
if (!files.length) throw new Error(`No flow is named ${wanted.join(' or ')}.`);

// A packed browser unpacks itself at its first start, which flows side by side would do over each other.
const { launch } = require('../e2e/browser.ts', import.meta.url);
await (await launch()).close();

const longestFile = 8 * 60_000;
const { status } = spawnSync(
  process.execPath,
  [
    '--import',
    'tsx',
    '--test',
    '--test-concurrency=4',
    `--test-timeout=${longestFile}`,
    ...(values.name ? [`--test-name-pattern=${values.name}`] : []),
    ...files.map(name => `e2e/${name}`),
  ],
  { stdio: 'inherit' },
);
process.exitCode = status ?? 1;
