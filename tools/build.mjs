// node tools/build.mjs android|ios|web [--no-optimize] [name=value …]
import {
  cpSync,
  existsSync,
  mkdirSync,
  readFileSync,
  readdirSync,
  renameSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import path from 'node:path';
import { pathToFileURL } from 'node:url';
import { build } from 'esbuild';
import { deferModules } from './deferModules.mjs';
import { webFolder } from './prepare.mjs';
import { run, withProgress } from './progress.mjs';
import { readSettings } from './settings.mjs';

const hermesc = { linux: 'linux64-bin/hermesc', darwin: 'osx-bin/hermesc', win32: 'win64-bin/hermesc.exe' }[
  process.platform
];

const platformNames = { android: 'Android', ios: 'iOS', web: 'the browser' };

async function bundle(platform, folder, entry, minify = true) {
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  const script = path.join(folder, 'main.js');
  // The browser asks for pictures and sounds under /assets.
  const assets = platform === 'web' ? path.dirname(folder) : folder;
  const options = {
    platform,
    dev: false,
    minify,
    'entry-file': entry,
    'bundle-output': script,
    'sourcemap-output': `${script}.map`,
    'assets-dest': assets,
  };
  const args = Object.entries(options).flatMap(([name, value]) => [`--${name}`, String(value)]);
  await withProgress(`Building the app for ${platformNames[platform]} (a minute or two the first time)`, () =>
    run(process.execPath, ['node_modules/react-native/cli.js', 'bundle', ...args]),
  );
  return script;
}

/** A script and its bytecode for the native shell, the build's settings laid in front. */
async function buildPhone(platform, { folder = `dist/${platform}`, settings = readSettings(), optimize = true } = {}) {
  const script = await bundle(platform, folder, 'index.js', optimize);
  const prelude = `var buildSettings=${JSON.stringify(settings)};`;
  writeFileSync(script, prelude + readFileSync(script, 'utf8'));
  const args = [optimize ? '-O' : '-O0', '-emit-binary', '-w', '-out', path.join(folder, 'main.hbc'), script];
  await withProgress('Compiling it to bytecode', () =>
    run(path.join('node_modules/hermes-compiler/hermesc', hermesc), args),
  );
}

/**
 * The page around the app, and the app itself under `app/`. The station adds the settings when it serves them. One that
 * runs goes on with the old page until the new one is whole.
 */
export async function buildWeb({ folder = webFolder } = {}) {
  const [fresh, old] = [path.join(folder, '.new'), path.join(folder, '.old')];
  const clear = () => [fresh, old].forEach(place => rmSync(place, { recursive: true, force: true }));
  clear();
  const script = await bundle('web', path.join(fresh, 'app'), 'index.web.js');
  writeFileSync(script, deferModules(readFileSync(script, 'utf8')));
  await buildPanel(fresh);

  mkdirSync(old);
  for (const name of readdirSync(fresh)) {
    const place = path.join(folder, name);
    if (existsSync(place)) renameSync(place, path.join(old, name));
    renameSync(path.join(fresh, name), place);
  }
  clear();
}

export async function buildPanel(folder, options = {}) {
  mkdirSync(path.join(folder, 'app'), { recursive: true });
  cpSync('web/app.html', path.join(folder, 'app/index.html'));
  cpSync('web/index.html', path.join(folder, 'index.html'));
  cpSync('web/files-worker.js', path.join(folder, 'files-worker.js'));
  await build({
    // The second draws printed labels on the station's console.
    entryPoints: { panel: 'web/panel/main.tsx', labels: 'web/labels.tsx' },
    outdir: folder,
    bundle: true,
    minify: true,
    format: 'esm',
    jsx: 'automatic',
    alias: { 'react-native': 'react-native-web' },
    resolveExtensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.js', '.json'],
    loader: { '.wasm': 'file', '.png': 'dataurl' },
    define: { 'process.env.NODE_ENV': '"production"' },
    ...options,
  });
}

/** The app comes from the dev server, its pictures and sounds straight from their folders. */
export function linkDevServer(folder, address) {
  const script = `${address}/index.web.bundle?platform=web&dev=true`;
  writeFileSync(path.join(folder, 'app/main.js'), `document.write('<script src="${script}"></script>');`);
  rmSync(path.join(folder, 'assets'), { recursive: true, force: true });
  mkdirSync(path.join(folder, 'assets'));
  for (const name of ['business', 'node_modules'])
    symlinkSync(path.resolve(name), path.join(folder, 'assets', name), 'junction');
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  const platform = process.argv[2];
  if (platform === 'web') await buildWeb();
  else await buildPhone(platform, { optimize: !process.argv.includes('--no-optimize') });
}
