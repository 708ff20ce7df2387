// npm run play -- [WORD …] [--minutes=5] [--seed=N]: presses at random on a bad line, until the time is over or a rule is
// broken. Then the shortest sequence that breaks it is printed, with its seed.
import { spawnSync } from 'node:child_process';
import { parseArgs } from 'node:util';
import { jest } from './steps.mjs';

const { values, positionals } = parseArgs({
  options: { minutes: { type: 'string', default: '5' }, seed: { type: 'string', default: String(Date.now() % 1e9) } },
  allowPositionals: true,
});
const time = Number(values.minutes) * 60_000;
const players = ['business/page/inbound/engine/randomPlay.test.ts', 'phones/play/wholeApp.test.ts'];
const PLAY = JSON.stringify({ seed: Number(values.seed), numRuns: 1e9, interruptAfterTimeLimit: time });
const { status } = spawnSync(
  process.execPath,
  [
    ...[jest, '--selectProjects', 'app', 'play', '--forceExit', `--testTimeout=${10 * time}`, '--runTestsByPath'],
    ...players.filter(file => !positionals.length || positionals.some(word => file.includes(word))),
  ],
  { stdio: 'inherit', env: { ...process.env, PLAY } },
);
process.exitCode = status ?? 1;
