// npm test: everything, from a fresh clone on.
import { install } from './prepare.mjs';
import { eslint, inTurn, jest, report, step } from './steps.mjs';

await install();
const { runFlows } = await import('./flows.mjs'); // needs the packages

process.env.SCREENSHOTS ??= 'off';
const onPhone = (platform, workers) => [jest, `--maxWorkers=${workers}`, '--forceExit', '--selectProjects', platform];

// The flows take longest, so they start at once. The rest runs in few lanes, which leaves the browsers their cores.
await report([
  runFlows(),
  step('the app as iOS', ...onPhone('ios', 1)),
  inTurn(1, [
    ['unit tests', jest, '--maxWorkers=25%', '--selectProjects', 'app', 'station'],
    ['the app as Android', ...onPhone('android', 2)], // finds most files compiled by then
  ]),
  inTurn(1, [
    ['types', 'tools/types.mjs'],
    ['lint', ...eslint, '.'],
    ['Android bundle', 'tools/build.mjs', 'android', '--no-optimize'],
    ['iOS bundle', 'tools/build.mjs', 'ios', '--no-optimize'],
    ['import circles', 'tools/circles.mjs'],
    ['unused code', 'node_modules/knip/bin/knip.js', '--tsConfig', 'tsconfig.knip.json'],
    ['format', 'node_modules/prettier/bin/prettier.cjs', '--check', '.'],
  ]),
]);
