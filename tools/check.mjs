// npm run check: types, and lint and unit tests of what differs from main, committed or not.
import { execFileSync } from 'node:child_process';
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
const tests = git('ls-files', '-z', '--cached', '--others', '--exclude-standard', '*.test.ts', '*.test.tsx').filter(
  file => !/^(e2e|phones)\//.test(file) && stems.has(stem(file)),
);

await report([
  step('types', 'tools/types.mjs'),
  ...(changed.length ? [step('lint', ...eslint, '--no-warn-ignored', ...changed)] : []),
  ...(tests.length ? [step('unit tests', jest, '--maxWorkers=2', '--passWithNoTests', ...tests)] : []),
]);
