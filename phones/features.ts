import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Sample, SampleData } from './samples';

type Samples = Partial<Record<string, (data: SampleData) => Sample<object> | Promise<Sample<object>>>>;

const folder = join(__dirname, '../business/page');

/** The one table that a feature's file exports, if it has the file. */
function tableOf(feature: string, name: string) {
  const file = join(folder, feature, name);
  return existsSync(file) ? Object.assign({}, ...Object.values(module.require(file) as object)) : {};
}

/** Every page that a feature lists, with its sample. */
export const featurePages = readdirSync(folder).flatMap(feature => {
  const samples: Samples = tableOf(feature, 'pageSamples.ts');
  return Object.keys(tableOf(feature, 'routes.ts')).map(page => ({ feature, page, sample: samples[page] }));
});
