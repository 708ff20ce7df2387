// Runs a script in the engine that the phones use, which has no JIT.
import { spawnSync } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { transformAsync } from '@babel/core';
import { build } from 'esbuild';

const root = dirname(dirname(fileURLToPath(import.meta.url)));
const systems = { linux: 'linux64-bin/hermes', darwin: 'osx-bin/hermes', win32: 'win64-bin/hermes.exe' };
const engine = join(root, 'node_modules/hermes-engine-cli', systems[process.platform]);

/** Gives what the script hands to `report`. Imports in it count from the project's root. */
export async function runInHermes(script) {
  const bundle = await build({
    stdin: { contents: `const report = value => print(JSON.stringify(value));\n${script}`, resolveDir: root, loader: 'ts' },
    bundle: true,
    write: false,
    external: ['crypto'],
    define: { 'process.env.NODE_ENV': '"production"' },
  });
  const { code } = await transformAsync(bundle.outputFiles[0].text, {
    presets: [[join(root, 'node_modules/@react-native/babel-preset'), { disableImportExportTransform: true, enableBabelRuntime: false }]],
    babelrc: false,
    configFile: false,
    compact: true,
  });
  const folder = mkdtempSync(join(tmpdir(), 'hermes-'));
  try {
    writeFileSync(join(folder, 'script.js'), code);
    const { stdout, stderr, error } = spawnSync(engine, ['-O', join(folder, 'script.js')], { encoding: 'utf8', maxBuffer: 1e8 });
    if (error || stderr) throw error ?? new Error(stderr.slice(0, 1000));
    return JSON.parse(stdout);
  } finally {
    rmSync(folder, { recursive: true });
  }
}
