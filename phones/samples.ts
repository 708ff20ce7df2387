import type { ParamsOf, PlainRouteName } from '@/app/navigation/targets';
import type { pages } from '@/shell/pages';
import type { TestStation } from '@/station/testing';
import type { Parcel } from '@/station/topics/parcels/parcels';

type PageName = keyof typeof pages;

export interface SampleData {
  /** With the demo data, and signed in like the app: as station1, whose id is 1001. */
  station: TestStation;
  /** One that waits on the shelf. */
  parcel: Parcel;
}

export interface Sample<Params> {
  params: Params;
  /** A text to wait for, where the page asks the station only after a pause. */
  shows?: string | RegExp;
  /** Texts that the phone keeps for the user, by key, when the gallery shows the page. */
  kept?: Record<string, string>;
}

/** A feature's `pageSamples.ts`: how its pages are opened here. A page without an entry gets no params. */
export type PageSamples = {
  [Name in PageName]?: (data: SampleData) => Sample<ParamsOf<Name>> | Promise<Sample<ParamsOf<Name>>>;
};

/** Each `pageSamples.ts` adds its table, so that the types know of it without a common list. @public */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Sampled {}

type SampledName = { [Feature in keyof Sampled]: keyof Sampled[Feature] }[keyof Sampled];
type WithoutSample = Exclude<PageName, PlainRouteName | SampledName>;

/** An error here names the pages that need params and have no entry in their feature's `pageSamples.ts`. @public */
export const pagesWithoutSample: Record<WithoutSample, 'needs an entry in pageSamples.ts'> = {};
