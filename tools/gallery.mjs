// npm run gallery [-- feature or page names] [--set=demo|empty|long] [--colour=orange|blue]
import { parseArgs } from 'node:util';
import { require } from 'tsx/cjs/api';
import { buildWebOnce } from './prepare.mjs';

/**
 * Repeated options collect in an array: `--set=demo --set=long` gives ['demo', 'long']. One left
 * out is undefined, so the defaults of makeGallery apply.
 */
const choice = { type: 'string', multiple: true };
const { values, positionals } = parseArgs({ options: { set: choice, colour: choice }, allowPositionals: true });

await buildWebOnce();
const { makeGallery } = require('./gallery/makeGallery.ts', import.meta.url);
await makeGallery({ names: positionals, sets: values.set, colours: values.colour });
