/*
 * Lints imports against a layered order of folders. For an import, a re-export or a require with a
 * literal path, the rule turns both ends into paths from the working directory and asks `problem`
 * for a verdict. It reports that message or, where the import is allowed but leaves its home by a
 * relative path, one with a fix. The floors are listed from the lowest up, so comparing two
 * indexes decides who may import whom.
 */
import path from 'node:path';

const floors = [
  ['settings/'],
  ['native/', 'common/base/'],
  ['app/'],
  ['common/components/'],
  ['business/domain/'],
  ['business/components/'],
  ['business/page/'],
  ['shell/'],
];
// The practice station speaks the same wire format as the app, and shares nothing else with it but the list of regions.
const sharedWithStation =
  /^(settings|app\/request\/(cipher|signature|tripleDes|types)|business\/domain\/(types|region\/regions\.json))/;

/**
 * The added slash lets a bare folder match too: `settings` becomes `settings/` and gives 0. A path
 * on no floor gives -1.
 */
const floorOf = file => floors.findIndex(folders => folders.some(folder => `${file}/`.startsWith(folder)));
const featureOf = file => /^business\/page\/([^/]+)\//.exec(file)?.[1];

function problem(from, to) {
  if (from.startsWith('station/'))
    return to.startsWith('station/') || sharedWithStation.test(to)
      ? null
      : 'The practice station shares only the wire format with the app.';
  if (from.endsWith('/pageSamples.ts') && /^(phones|station)\//.test(to)) return null;
  if (to.endsWith('/pageSamples')) return 'Page samples are for the tests, and stay out of the bundle.';
  // A page (6) may import from common/components (3); the other way round 6 > 3 is reported.
  const [own, target] = [floorOf(from), floorOf(to)];
  // Importers on no floor, such as the tools, are free from here on.
  if (own < 0) return null;
  if (target < 0) return to.startsWith('business/resource/') ? null : `The app can't use ${to}.`;
  if (target > own) return `${from} lies below ${to}: import only from your own floor and the floors below.`;
  if (featureOf(from) !== featureOf(to) && featureOf(from) && featureOf(to))
    return 'Features open each other by route name and share through business/components or business/domain.';
  return null;
}

/** A feature, a topic of the station, or else the floor: inside it imports are relative. */
const homeOf = file => /^((business\/page|station\/topics|business|common)\/)?[^/]+/.exec(file)[0];

export default {
  meta: { type: 'problem', fixable: 'code', schema: [] },
  create(context) {
    const from = path.relative(context.cwd, context.filename).replaceAll(path.sep, '/');
    const check = source => {
      const name = source?.value;
      // A require may have no argument or a computed one, and package names begin otherwise: all
      // of these are passed over.
      if (typeof name !== 'string' || !/^(\.|@\/)/.test(name)) return;
      const isRelative = name.startsWith('.');
      // From business/page/a/x.ts, `../b/y` becomes business/page/b/y; `@/app/z` becomes app/z.
      const to = isRelative ? path.posix.join(path.posix.dirname(from), name) : path.posix.normalize(name.slice(2));
      const message = problem(from, to);
      if (message) context.report({ node: source, message });
      // Plain scripts are run by Node, which doesn't know "@/".
      else if (isRelative && /\.tsx?$/.test(from) && homeOf(from) !== homeOf(to))
        context.report({
          node: source,
          message: 'An import that leaves its feature or floor begins with "@/".',
          fix: fixer => fixer.replaceText(source, `'@/${to}'`),
        });
    };
    return {
      ImportDeclaration: node => check(node.source),
      ExportNamedDeclaration: node => check(node.source),
      ExportAllDeclaration: node => check(node.source),
      ImportExpression: node => check(node.source),
      'CallExpression[callee.name="require"]': node => check(node.arguments[0]),
    };
  },
};
