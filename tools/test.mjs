// npm test: everything, from a fresh clone on.
import { install } from './prepare.mjs';
import { eslint, inTurn, jest, report, step } from './steps.mjs';

await install();
const { runFlows } = await import('./flows.mjs'); // needs the packages

// The flows take longest, so they start at once. The rest runs in few lanes, which leaves the browsers their cores.
await report([
  runFlows(),
  step('the app as Android and as iOS', jest, '--maxWorkers=3', '--forceExit', '--selectProjects', 'android', 'ios'),
  inTurn(1, [
    ['types', 'tools/types.mjs'],
    ['lint', ...eslint, '.'],
    ['import circles', 'tools/circles.mjs'],
    ['unused code', 'node_modules/knip/bin/knip.js', '--tsConfig', 'tsconfig.knip.json'],
    ['format', 'node_modules/prettier/bin/prettier.cjs', '--check', '.'],
    ['unit tests', jest, '--maxWorkers=25%', '--selectProjects', 'app', 'station'],
    ['Android bundle', 'tools/build.mjs', 'android', '--no-optimize'],
    ['iOS bundle', 'tools/build.mjs', 'ios', '--no-optimize'],
  ]),
]);
