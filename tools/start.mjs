// npm start [-- name=value …]: installs and builds what is missing, then runs the practice station.
import { spawn } from 'node:child_process';
import { buildWebOnce, install } from './prepare.mjs';
import { readSettings } from './settings.mjs';

const isDev = process.argv.includes('--dev');
const webFolder = process.env.WEB_DIR ?? 'dist/web';
const metroPort = process.env.METRO_PORT ?? '8081';

await install();
const children = [];
const start = (args, env) => {
  const child = spawn(process.execPath, args, { stdio: 'inherit', env: { ...process.env, ...env } });
  child.on('exit', code => stop(code ?? 0));
  children.push(child);
};
const stop = code => {
  for (const child of children) child.kill();
  process.exitCode = code;
};
process.on('SIGINT', () => stop(0));
process.on('SIGTERM', () => stop(0));

if (isDev) {
  const { buildPanel, linkDevServer } = await import('./build.mjs');
  await buildPanel(webFolder);
  linkDevServer(webFolder, `http://127.0.0.1:${metroPort}`);
  start(['node_modules/react-native/cli.js', 'start', '--port', metroPort]);
} else {
  await buildWebOnce(webFolder);
}
start(['--import', 'tsx', 'station/main.ts'], {
  WEB_DIR: webFolder,
  APP_SETTINGS: JSON.stringify(readSettings()),
});
