// npm run check: types, and lint and unit tests of what differs from main, committed or not.
import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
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

// A file's own tests bear its name. Following imports instead would run most tests for any shared file.
const stem = file => file.split('/').at(-1).split('.')[0];
const stems = new Set(changed.map(stem));

// App and station must agree on the server's operations, whichever of the two has changed.
const changesOperations = changed.some(
  file =>
    file.startsWith('station/') || /\b(create(List)?Api|createGateway|fetchAPI)\b/.test(readFileSync(file, 'utf8')),
);
const agreements = changesOperations ? ['station/appOperations.test.ts', 'station/plumbing/registry.test.ts'] : [];

const tests = git('ls-files', '-z', '--cached', '--others', '--exclude-standard', '*.test.ts', '*.test.tsx').filter(
  file => !/^(e2e|phones)\//.test(file) && (stems.has(stem(file)) || agreements.includes(file)),
);

await report([
  step('types', 'tools/types.mjs'),
  ...(changed.length ? [step('lint', ...eslint, '--no-warn-ignored', ...changed)] : []),
  ...(tests.length ? [step('unit tests', jest, '--maxWorkers=2', '--passWithNoTests', ...tests)] : []),
]);
