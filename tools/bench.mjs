// One table of what speed matters: every file in tools/bench/ gives its rows, each beside what one would use otherwise.
// A row: { figure, ours, goal, isGood } and, where there is one, { other, beside }; times in milliseconds.
// `npm run bench -- decipher` runs one file.
import { readdirSync } from 'node:fs';

const wanted = process.argv[2] ?? '';
const files = readdirSync(new URL('./bench/', import.meta.url))
  .filter(name => name.endsWith('.mjs') && name.includes(wanted))
  .sort();
if (!files.length) throw new Error(`No file of tools/bench/ is named ${wanted}.`);
const milliseconds = value =>
  typeof value === 'number' ? `${value < 10 ? value.toFixed(2) : Math.round(value)} ms` : (value ?? '');

const rows = [];
for (const file of files) {
  process.stderr.write(`${file}\n`);
  const { default: measure } = await import(`./bench/${file}`);
  rows.push(...(await measure()));
}
const table = [
  ['', 'ours', 'otherwise', 'goal', ''],
  ...rows.map(row => [
    row.figure,
    milliseconds(row.ours),
    row.beside ? `${milliseconds(row.other)} (${row.beside})` : '',
    row.goal,
    row.isGood ? 'reached' : 'MISSED',
  ]),
];
const widths = table[0].map((_, column) => Math.max(...table.map(row => row[column].length)));
for (const row of table) console.log(row.map((cell, column) => cell.padEnd(widths[column])).join('   '));
process.exitCode = rows.every(row => row.isGood) ? 0 : 1;
