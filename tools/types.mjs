// Three kinds of code, three sets of global types: the phones, the browser, Node.
import { spawnSync } from 'node:child_process';

const results = ['tsconfig.json', 'tsconfig.web.json', 'tsconfig.node.json'].map(project =>
  spawnSync(process.execPath, ['node_modules/typescript-7/bin/tsc', '-p', project, '--noEmit', '--pretty', 'false'], {
    encoding: 'utf8',
  }),
);
// Files that several of them share tell their errors once; the indented lines belong to the error above.
const errors = new Set(results.flatMap(({ stdout, stderr }) => `${stdout}${stderr}`.split(/\n(?! )/)));
console.log([...errors].join('\n').trim());
process.exit(results.some(({ status }) => status !== 0) ? 1 : 0);
