import { run } from './progress.mjs';

export const eslint = [
  'node_modules/eslint/bin/eslint.js',
  ...['--cache', '--cache-location', 'node_modules/.cache/eslint', '--max-warnings', '0'],
];
export const jest = 'node_modules/jest/bin/jest.js';

/** Runs one step quietly and prints its output when it ends. */
export async function step(name, ...args) {
  const began = Date.now();
  const { hasPassed, output } = await run(process.execPath, args, { env: { ...process.env, FORCE_COLOR: '0' } }).then(
    output => ({ hasPassed: true, output }),
    ({ message }) => ({ hasPassed: false, output: message }),
  );
  const seconds = Math.round((Date.now() - began) / 1000);
  console.log(`\n== ${name}: ${hasPassed ? 'passed' : 'FAILED'} after ${seconds} s\n${output.trim()}`);
  return { name, hasPassed };
}

/** Runs the steps in their order, so many at a time. */
export async function inTurn(atOnce, steps) {
  const waiting = [...steps];
  const results = [];
  const lane = async () => {
    while (waiting.length) results.push(await step(...waiting.shift()));
  };
  await Promise.all(Array.from({ length: atOnce }, lane));
  return results;
}

/** Waits for all steps, and fails the process if one of them failed. */
export async function report(steps) {
  const results = (await Promise.all(steps)).flat();
  const failed = results.filter(({ hasPassed }) => !hasPassed);
  console.log(
    `\n${results.length - failed.length} passed, ${failed.length} failed, after ${Math.round(process.uptime())} s`,
  );
  for (const { name } of failed) console.log(`FAILED: ${name}`);
  process.exitCode = failed.length ? 1 : 0;
}
