// npm test: everything, from a fresh clone on.
import { spawn } from 'node:child_process';
import { install } from './prepare.mjs';

await install();

/** Runs one step quietly and prints its output when it ends. */
function step(name, ...args) {
  const began = Date.now();
  const child = spawn(process.execPath, args, { env: { ...process.env, FORCE_COLOR: '0' } });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) stream.on('data', text => (output += text));
  return new Promise(resolve =>
    child.on('close', status => {
      console.log(
        `\n== ${name}: ${status === 0 ? 'passed' : 'FAILED'} after ${Math.round((Date.now() - began) / 1000)} s\n${output.trim()}`,
      );
      resolve(status === 0);
    }),
  );
}

const results = [
  ...(await Promise.all([
    step('types', 'tools/types.mjs'),
    step(
      'lint',
      'node_modules/eslint/bin/eslint.js',
      '--cache',
      '--cache-location',
      'node_modules/.cache/eslint',
      '--max-warnings',
      '0',
      '.',
    ),
    step('format', 'node_modules/prettier/bin/prettier.cjs', '--check', '.'),
    step('Android bundle', 'tools/build.mjs', 'android'),
    step('iOS bundle', 'tools/build.mjs', 'ios'),
  ])),
  await step('unit tests', 'node_modules/jest/bin/jest.js'),
  await step('flows in the browser', 'tools/e2e.mjs'),
];
const failed = results.filter(passed => !passed).length;
console.log(`\n${results.length - failed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
