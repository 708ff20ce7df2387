import { existsSync, readFileSync } from 'node:fs';

/**
 * The settings of this build: `settings.json` in the project's root, then what stands on the command line as
 * `name=value` (`hosts.release.api=example.org`). Names and defaults: settings/index.ts.
 */
export function readSettings(words = process.argv.slice(2)) {
  const settings = existsSync('settings.json') ? JSON.parse(readFileSync('settings.json', 'utf8')) : {};
  for (const word of words) {
    const [, path, value] = /^([\w.]+)=(.*)$/.exec(word) ?? [];
    if (path) put(settings, path.split('.'), value);
  }
  return settings;
}

function put(record, [name, ...rest], value) {
  if (rest.length) put((record[name] ??= {}), rest, value);
  else record[name] = value;
}
