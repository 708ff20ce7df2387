/*
 * Holds the native shell's written guide against the sources. Names and command numbers are pulled
 * out of the code by pattern, then looked up in the guide's text. Paths are relative, so the tests
 * must run from the project's root.
 */
import { readdirSync, readFileSync } from 'node:fs';

const read = (file: string) => readFileSync(file, 'utf8');
/**
 * Gives the first group of each match; matchAll throws on a pattern without the g flag.
 */
const found = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(match => match[1]!);
const guide = read('docs/native-shell.md');
/**
 * The closing backtick or bracket keeps a longer name from counting: `openFlash` doesn't mention
 * open.
 */
const mentions = (text: string, name: string) => new RegExp(`\`${name}[\`(]`).test(text);

const packageOf = (folder: string) => JSON.parse(read(`${folder}/package.json`));
const { dependencies } = packageOf('.');
const bindings = readdirSync('native')
  .filter(file => /^\w+\.tsx?$/.test(file))
  .map(file => read(`native/${file}`))
  .join('\n');

test.each(
  Object.entries({
    modules: found(bindings, /(?:bind\w*Module\('|NativeModules\.)(\w+)/g),
    operations: found(read('native/moduleTypes.ts'), /(?:^ +|[{;] )(\w+)\(/gm),
    views: found(bindings, /(?:bindView|requireNativeComponent<[^]*?>)(\(\s*(?:isIos\(\))?[^()]*\));/g).flatMap(names =>
      found(names, /'(\w+)'/g),
    ),
    events: found(read('native/eventPayloads.ts').split('interface AppEvents')[0]!, /^ {2}(\w+):/gm),
    permissions: found(read('app/device/permissions.ts'), /'([A-Z_]+)'/g),
    libraries: Object.keys(dependencies).filter(name => readdirSync(`node_modules/${name}`).includes('android')),
  }),
)("the shell's guide names all %s", (_, names) => {
  // A pattern that no longer matches its source would otherwise pass with nothing to look up.
  expect(names).not.toEqual([]);
  expect(names.filter(name => !mentions(guide, name))).toEqual([]);
});

test.each([
  ['ScanView', 'business/page/inbound/camera.ts', /\b(?!frame)\w+: (\d+)/g],
  ['ScanHhView', 'business/page/inbound/camera.ts', /\b(?!full)\w+: (\d+)/g],
  ['ZBarView', 'common/components/media/CodeCamera.tsx', /\w+: (\d+)/g],
])("the shell's guide lists the commands of %s", (view, sender, command) => {
  // Reads only objects written on one line, from "const" to "});" or "};" at its end.
  const sent = found(found(read(sender), /^const \w+ = (\{.*\});$/gm).join(), command);
  const listed = found(guide, new RegExp(`^\\|[^|]*\`${view}\`[^|]*\\| (\\d+) \\|`, 'gm'));
  // Order is ignored, but a number listed twice must be sent twice.
  expect(listed.sort()).toEqual(sent.sort());
});

test("React is pinned to its renderer's version, and the shell's guide names the versions in use", () => {
  const renderer = read('node_modules/react-native/Libraries/Renderer/implementations/ReactFabric-prod.js');
  expect(found(renderer, /reconcilerVersion: "(.*)"/g)).toEqual([dependencies.react]);
  expect(guide).toContain(`${packageOf('node_modules/react-native').version}, with React ${dependencies.react}`);
});
