// Needs nothing but Node: it runs before anything is installed.
import { spawn } from 'node:child_process';

/** Counts the seconds of long work: in place on a terminal, a line now and then in a log. */
export async function withProgress(label, work) {
  const began = Date.now();
  const { isTTY } = process.stdout;
  const show = (end, seconds = Math.round((Date.now() - began) / 1000)) =>
    process.stdout.write(`${isTTY ? '\r\x1b[K' : ''}${label} … ${seconds} s${end}`);
  const tick = () => show(isTTY ? '' : '\n');
  tick();
  const clock = setInterval(tick, isTTY ? 1000 : 10_000);
  try {
    const result = await work();
    show(', done\n');
    return result;
  } catch (failure) {
    show(', failed\n');
    throw failure;
  } finally {
    clearInterval(clock);
  }
}

/** Runs a command quietly. Its output is kept for the case that it fails. */
export function run(command, args, options) {
  const child = spawn(command, args, options);
  let output = '';
  for (const stream of [child.stdout, child.stderr]) stream.on('data', text => (output += text));
  return new Promise((resolve, reject) => {
    const fail = reason => reject(new Error(`${command} ${args.join(' ')}\n${reason}`));
    child.on('error', ({ message }) => fail(message));
    child.on('close', status => (status === 0 ? resolve(output) : fail(output)));
  });
}
