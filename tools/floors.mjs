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

const floorOf = file => floors.findIndex(folders => folders.some(folder => `${file}/`.startsWith(folder)));
const featureOf = file => /^business\/page\/([^/]+)\//.exec(file)?.[1];

function problem(from, to) {
  if (from.startsWith('station/'))
    return to.startsWith('station/') || sharedWithStation.test(to)
      ? null
      : 'The practice station shares only the wire format with the app.';
  const [own, target] = [floorOf(from), floorOf(to)];
  if (own < 0) return null;
  if (target < 0) return to.startsWith('business/resource/') ? null : `The app can't use ${to}.`;
  if (target > own) return `${from} lies below ${to}: import only from your own floor and the floors below.`;
  if (featureOf(from) !== featureOf(to) && featureOf(from) && featureOf(to))
    return 'Features open each other by route name and share through business/components or business/domain.';
  return null;
}

export default {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const from = path.relative(context.cwd, context.filename);
    const check = source => {
      if (typeof source?.value !== 'string' || !source.value.startsWith('.')) return;
      const message = problem(from, path.join(path.dirname(from), source.value));
      if (message) context.report({ node: source, message });
    };
    return {
      ImportDeclaration: node => check(node.source),
      ExportNamedDeclaration: node => check(node.source),
      ExportAllDeclaration: node => check(node.source),
      ImportExpression: node => check(node.source),
    };
  },
};
