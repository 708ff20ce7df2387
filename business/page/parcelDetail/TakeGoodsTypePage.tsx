/*
 * Offers delivery or self-collection and sends the pick through useModifyParcel, with the parcel's
 * id and arrival time. The marked choice is local state.
 */
import { useState } from 'react';
import { ChoicePage } from '@/common/components/page/ChoicePage';
import { dataPackageTakeType } from '@/business/domain/codes';
import type { Id } from '@/business/domain/types/ids';
import { useModifyParcel } from './useModifyParcel';

const ways = { delivery: { title: '派送' }, selfExtraction: { title: '自提' } };

interface TakeGoodsTypeParams {
  parcelId: Id;
  lastTimestamp?: number | string;
  sendType?: number;
}

/** Whether a parcel goes to the door or is collected. */
export default function TakeGoodsTypePage({ parcelId, lastTimestamp, sendType }: TakeGoodsTypeParams) {
  // 4 means delivery; other values, a missing one included, start as self-collection.
  const [marked, setMarked] = useState<keyof typeof ways>(sendType === 4 ? 'delivery' : 'selfExtraction');
  const modify = useModifyParcel(parcelId, lastTimestamp);
  // The mark moves in onSent, not at the press.
  const choose = (way: keyof typeof ways) =>
    modify({ takeType: dataPackageTakeType[way] }, { onSent: () => setMarked(way) });
  return <ChoicePage title="提货方式" choices={ways} isChosen={way => way === marked} choose={choose} />;
}
