// npm start [-- name=value …]: installs and builds what is missing, then runs the practice station.
import { spawn } from 'node:child_process';
import { buildWebOnce, install, webFolder } from './prepare.mjs';
import { readSettings } from './settings.mjs';

const isDev = process.argv.includes('--dev');
// A folder of its own, or the next start and the flows would get a page that asks for the dev server.
const folder = isDev ? 'dist/dev' : webFolder;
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
  process.exitCode ||= code; // the first failure counts, not the end of those stopped for it
};

if (isDev) {
  const { buildPanel, linkDevServer } = await import('./build.mjs');
  await buildPanel(folder);
  linkDevServer(folder, `http://127.0.0.1:${metroPort}`);
  start(['node_modules/react-native/cli.js', 'start', '--port', metroPort]);
} else {
  await buildWebOnce();
}
start(['--import', 'tsx', 'station/main.ts'], {
  WEB_DIR: folder,
  APP_SETTINGS: JSON.stringify(readSettings()),
});
// Not before: during the build Ctrl+C simply ends it.
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => stop(0));
