// npm run check: types, and lint and unit tests of what differs from main, committed or not.
import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { eslint, jest, report, step } from './steps.mjs';

const git = (...args) =>
  execFileSync('git', args, { encoding: 'utf8' })
    .split(/[\0\n]/)
    .filter(Boolean);
const base = git('branch', '--list', 'main').length ? git('merge-base', 'main', 'HEAD')[0] : 'HEAD';
const changed = [
  ...git('diff', '-z', '--name-only', '--diff-filter=d', base),
  ...git('ls-files', '-z', '--others', '--exclude-standard'),
].filter(file => /\.(tsx?|m?js)$/.test(file));

// A file's tests bear its name, or that of a topic and lie in its feature's folder, elsewhere beside it.
// Following imports instead would run most tests for any shared file.
const stem = file => file.split('/').at(-1).split('.')[0];
const home = file => file.match(/^(business\/page|station\/topics)\/[^/]+/)?.[0] ?? dirname(file);
const stems = new Set(changed.map(stem));
const homes = new Set(changed.map(home));

// App and station must agree on the server's operations, whichever of the two has changed.
const changesOperations = changed.some(
  file =>
    file.startsWith('station/') || /\b(create(List)?Api|createGateway|fetchAPI)\b/.test(readFileSync(file, 'utf8')),
);
const agreements = changesOperations ? ['station/appOperations.test.ts', 'station/plumbing/registry.test.ts'] : [];

const tests = git('ls-files', '-z', '--cached', '--others', '--exclude-standard', '*.test.ts', '*.test.tsx').filter(
  file =>
    !/^(e2e|phones)\//.test(file) && (stems.has(stem(file)) || homes.has(home(file)) || agreements.includes(file)),
);

await report([
  step('types', 'tools/types.mjs'),
  ...(changed.length ? [step('lint', ...eslint, '--no-warn-ignored', ...changed)] : []),
  ...(tests.length ? [step('unit tests', jest, '--maxWorkers=2', '--passWithNoTests', ...tests)] : []),
]);
