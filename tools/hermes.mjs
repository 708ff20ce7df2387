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

/** The engine alone has no phone around it: native packages answer every name with a function that does nothing. */
const noPhone = {
  name: 'no-phone',
  setup(bundle) {
    bundle.onResolve({ filter: /^(@dr\.pogodin\/|@react-native|react-native)/ }, ({ path }) => ({
      path,
      namespace: 'no-phone',
    }));
    bundle.onLoad({ filter: /./, namespace: 'no-phone' }, () => ({
      contents:
        'const nothing = new Proxy(function () {}, { get: (_, name) => (name === Symbol.toPrimitive ? () => "" : name === "then" ? undefined : nothing), apply: () => nothing }); module.exports = Object.create(nothing);',
    }));
  },
};

/** The engine that npm carries is older than the phones' and lacks these. */
const newerOperations = `
  Array.prototype.at ??= function (index) { return this[index < 0 ? this.length + index : index]; };
  Array.prototype.with ??= function (index, value) { const copy = this.slice(); copy[index] = value; return copy; };
  Array.prototype.toSpliced ??= function (...change) { const copy = this.slice(); copy.splice(...change); return copy; };
`;

/** Returns what the script hands to `report`. Imports in it count from the project's root. */
export async function runInHermes(script) {
  const bundle = await build({
    stdin: {
      contents: `const report = value => print(JSON.stringify(value));\n${script}`,
      resolveDir: root,
      loader: 'ts',
    },
    bundle: true,
    write: false,
    external: ['crypto'],
    plugins: [noPhone],
    define: { 'process.env.NODE_ENV': '"production"', __DEV__: 'false' },
  });
  const { code } = await transformAsync(bundle.outputFiles[0].text, {
    presets: [
      [
        join(root, 'node_modules/@react-native/babel-preset'),
        { disableImportExportTransform: true, enableBabelRuntime: false },
      ],
    ],
    babelrc: false,
    configFile: false,
    compact: true,
  });
  const folder = mkdtempSync(join(tmpdir(), 'hermes-'));
  try {
    writeFileSync(join(folder, 'script.js'), newerOperations + code);
    const { stdout, stderr, error } = spawnSync(engine, ['-O', join(folder, 'script.js')], {
      encoding: 'utf8',
      maxBuffer: 1e8,
    });
    if (error || stderr) throw error ?? new Error(stderr.slice(0, 1000));
    return JSON.parse(stdout);
  } finally {
    rmSync(folder, { recursive: true });
  }
}
