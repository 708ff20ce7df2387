import { parcelStatus } from '@/business/domain/codes';
import type { ParcelRecord } from '@/business/domain/types/parcel';

export type CounterParcel = ParcelRecord & { isSelected: boolean };

/** One recipient's parcels. */
export interface ParcelGroup {
  phone: string;
  /** Whether its rows are unfolded; folded ones keep their marks. */
  isShow: boolean;
  data: CounterParcel[];
}

/** A problem parcel that has left the station can only be looked at. */
export const canSelect = ({ parcelStatus: status }: ParcelRecord) =>
  status !== parcelStatus.rejectPickup && status !== parcelStatus.unusualPickup;

/** Recipients in the order in which they first come up, their parcels selected but for the unticked ones. */
export function groupByRecipient(parcels: ParcelRecord[], unticked: ReadonlySet<unknown>): ParcelGroup[] {
  const groups = new Map<string, CounterParcel[]>();
  for (const parcel of parcels) {
    const phone = parcel.recipientMobile ?? '';
    const row = { ...parcel, isSelected: canSelect(parcel) && !unticked.has(parcel.parcelId) };
    const rows = groups.get(phone);
    if (rows) rows.push(row);
    else groups.set(phone, [row]);
  }
  return [...groups].map(([phone, data]) => ({ phone, isShow: true, data }));
}

export const rowsOf = (groups: ParcelGroup[]) => groups.flatMap(({ data }) => data);

export const isEachSelected = (rows: CounterParcel[]) => rows.length > 0 && rows.every(({ isSelected }) => isSelected);

/** Copies only what changes, so that no other row renders again. */
function mark(groups: ParcelGroup[], isSelected: (row: CounterParcel) => boolean): ParcelGroup[] {
  return groups.map(group => {
    if (group.data.every(row => row.isSelected === isSelected(row))) return group;
    return {
      ...group,
      data: group.data.map(row => (row.isSelected === isSelected(row) ? row : { ...row, isSelected: !row.isSelected })),
    };
  });
}

export const markAll = (groups: ParcelGroup[], isSelected: boolean) => mark(groups, () => isSelected);

export const toggleRow = (groups: ParcelGroup[], { parcelId }: ParcelRecord) =>
  mark(groups, row => (row.parcelId === parcelId) !== row.isSelected);

/** A group with a parcel that can't be selected isn't marked as a whole. */
export function toggleGroup(groups: ParcelGroup[], { phone, data }: ParcelGroup) {
  if (!data.every(canSelect)) return groups;
  const isSelected = !isEachSelected(data);
  return groups.map(group => (group.phone === phone ? markAll([group], isSelected)[0]! : group));
}

export const foldGroup = (groups: ParcelGroup[], { phone }: ParcelGroup) =>
  groups.map(group => (group.phone === phone ? { ...group, isShow: !group.isShow } : group));
