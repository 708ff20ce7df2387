import { StationEvent } from '@/station/plumbing/events';
import type { Parcel } from './parcels';

/** An operator's request to store a parcel, before anything is stored. Seeds don't emit it. */
export const parcelOffered = new StationEvent<{ stationId: number; mailNo: string; companyId: number }>();

export const parcelTakenIn = new StationEvent<{ parcel: Parcel; at: number }>();

export interface ParcelMove {
  parcel: Parcel;
  from: number;
  at: number;
  /** It was missed at a stock check: nobody has fetched it. */
  isWrittenOff?: boolean;
}

/** Handed out, set aside, returned or taken in again: `parcel` has its new status. */
export const parcelMoved = new StationEvent<ParcelMove>();

/** An operator changed its place, code, company, courier or recipient. */
export const parcelEdited = new StationEvent<{ parcel: Parcel; before: Parcel }>();
