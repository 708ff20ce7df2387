// Three kinds of code, three sets of global types: the phones, the browser, Node.
import { spawnSync } from 'node:child_process';

const results = ['tsconfig.json', 'tsconfig.web.json', 'tsconfig.node.json'].map(
  project =>
    spawnSync(process.execPath, ['node_modules/typescript-7/bin/tsc', '-p', project, '--noEmit', '--pretty', 'false'], {
      stdio: 'inherit',
    }).status,
);
process.exit(results.some(status => status !== 0) ? 1 : 0);
