// Fails when files import each other in a circle at run time. Types and pages that load on first use don't count.
import { build } from 'esbuild';

const programs = [
  { entry: 'index.js', endings: ['.android', '.native', ''] },
  { entry: 'index.js', endings: ['.ios', '.native', ''] },
  { entry: 'index.web.js', endings: ['.web', ''] },
  { entry: 'web/panel/main.tsx', endings: ['.web', ''] },
  { entry: 'station/main.ts', endings: [''] },
];

/** Every file of the program, with the files that it needs before it can run. */
async function importsOf({ entry, endings }) {
  const { metafile } = await build({
    entryPoints: [entry],
    bundle: true,
    write: false,
    metafile: true,
    packages: 'external',
    platform: 'node',
    logLevel: 'error',
    external: ['*.css', '*.png', '*.jpg', '*.gif', '*.mp3'],
    resolveExtensions: endings.flatMap(ending => ['.tsx', '.ts', '.js'].map(type => ending + type)),
  });
  const isNeeded = ({ kind, external }) => !external && kind !== 'dynamic-import';
  return new Map(
    Object.entries(metafile.inputs).map(([file, { imports }]) => [
      file,
      imports.filter(isNeeded).map(({ path }) => path),
    ]),
  );
}

const circles = new Set();
for (const imports of await Promise.all(programs.map(importsOf))) {
  const seen = new Set();
  const visit = (file, road) => {
    if (road.includes(file)) circles.add([...road.slice(road.indexOf(file)), file].join(' → '));
    if (seen.has(file)) return;
    seen.add(file);
    for (const next of imports.get(file)) visit(next, [...road, file]);
  };
  for (const file of imports.keys()) visit(file, []);
}
for (const circle of circles) console.log(circle);
process.exitCode = circles.size ? 1 : 0;
