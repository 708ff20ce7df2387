// npm run e2e -- [WORD …] [--name=PATTERN]
import { parseArgs } from 'node:util';
import { runFlows } from './flows.mjs';
import { report } from './steps.mjs';

/**
 * Words and pattern arrive apart: `day --name=scan` gives positionals ['day'] and values.name
 * 'scan'.
 */
const { values, positionals } = parseArgs({ options: { name: { type: 'string' } }, allowPositionals: true });
await report([runFlows(positionals, values.name)]);
