import { formatObject, safeParseJSON } from '@/app/format/json';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import type { RkSettingData } from '@/app/store/settingRecords';
import type { ShelvesMax } from '@/app/store/shelfRecords';
import { countAccepted, resumeNumbering, type AutoNumberRecord } from '@/business/domain/pickupCode/numbering';

interface Owner {
  userId?: string | number;
  rkSettingData: RkSettingData;
}

const keyOf = ({ userId, rkSettingData }: Owner) => ({ userId, key: `autoNumber${rkSettingData.parcelEncodeType}` });

/** The picked shelf and the next number with which an inbound page opens. */
export async function getInitAutoNumber({ shelvesMax = {}, ...owner }: Owner & { shelvesMax?: ShelvesMax }) {
  const stored = formatObject(safeParseJSON<AutoNumberRecord>(await getDeSerializer(keyOf(owner))));
  return resumeNumbering({ stored, shelvesMax, rkSettingData: owner.rkSettingData });
}

/** Call it with the number just used. The page goes on with the answer and doesn't wait for the device to store it. */
export function saveAcceptedNumber({ userId, ...accepted }: Owner & Parameters<typeof countAccepted>[0]) {
  const record = countAccepted(accepted);
  setSerializer({ ...keyOf({ userId, ...accepted }), value: JSON.stringify(record) }).catch(() => {}); // the page has the numbers
  return record;
}
