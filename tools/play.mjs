// npm run play -- [WORD …] [--minutes=5] [--seed=N]: presses at random on a bad line, until the time is over or a rule is
// broken. Then the shortest sequence that breaks it is printed, with its seed.
import { spawnSync } from 'node:child_process';
import { parseArgs } from 'node:util';
import { jest } from './steps.mjs';

const minute = 60_000;
const { values, positionals } = parseArgs({
  options: { minutes: { type: 'string', default: '5' }, seed: { type: 'string', default: String(Date.now() % 1e9) } },
  allowPositionals: true,
});
const players = ['business/page/inbound/engine/randomPlay.test.ts', 'phones/play/wholeApp.test.ts'];
const command = [
  ...[jest, '--selectProjects', 'app', 'play', '--forceExit', `--testTimeout=${30 * minute}`, '--runTestsByPath'],
  ...players.filter(file => !positionals.length || positionals.some(word => file.includes(word))),
];

// In rounds, since an app that is played for long fills the memory.
let seed = Number(values.seed);
for (let left = Number(values.minutes) * minute; left > 0 && !process.exitCode; left -= 2 * minute) {
  const PLAY = JSON.stringify({ seed: seed++, numRuns: 1e9, interruptAfterTimeLimit: Math.min(left, 2 * minute) });
  const { status } = spawnSync(process.execPath, command, { stdio: 'inherit', env: { ...process.env, PLAY } });
  process.exitCode = status ?? 1;
}
