import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { TestStation } from '@/station/testing';
import type { Parcel } from '@/station/topics/parcels/parcels';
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

/** With what each page is opened, by its name. The station has somebody signed in. */
export async function sampleParams(station: TestStation) {
  const parcel = station.platform.db.get<Parcel>('SELECT * FROM parcel WHERE stationId = 1001 AND parcelStatus = 0')!;
  const params = new Map<string, object | undefined>();
  for (const { page, sample } of featurePages) params.set(page, (await sample?.({ station, parcel }))?.params);
  return params;
}
