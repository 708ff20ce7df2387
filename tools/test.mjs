// npm test: everything, from a fresh clone on.
import { install } from './prepare.mjs';
import { eslint, jest, report, step } from './steps.mjs';

await install();

// The flows take longest, so they start at once. The rest runs in two lanes, which leaves the browsers their cores.
function lane(...steps) {
  let last = Promise.resolve();
  return steps.map(args => (last = last.then(() => step(...args))));
}

await report([
  step('flows in the browser', 'tools/e2e.mjs'),
  ...lane(['types', 'tools/types.mjs'], ['unit tests', jest, '--maxWorkers=25%', '--selectProjects', 'app', 'station']),
  step('the app as Android and as iOS', jest, '--maxWorkers=2', '--forceExit', '--selectProjects', 'android', 'ios'),
  ...lane(
    ['lint', ...eslint, '.'],
    ['import circles', 'tools/circles.mjs'],
    ['format', 'node_modules/prettier/bin/prettier.cjs', '--check', '.'],
    ['Android bundle', 'tools/build.mjs', 'android', '--no-optimize'],
    ['iOS bundle', 'tools/build.mjs', 'ios', '--no-optimize'],
  ),
]);
