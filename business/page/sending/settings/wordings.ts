/*
 * Offers two SMS wordings for each party and remembers the chosen one in device storage.
 */
import { useLoad } from '@/app/hooks/useLoad';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import { useStationId } from '@/app/store/hooks';
import type { Party } from '../entry/parties';

const receiverContent = {
  first: '从【发送地】寄给您的【单号】已发出，请知悉',
  second: '【发送者姓名】寄给您的【单号】已发出，请知悉',
};
const senderContent = {
  first: '发往【收件地】的【单号】已发出，请知悉',
  second: '发给【收件人姓名】的【单号】已发出，请知悉',
};

type Wording = keyof typeof senderContent;

/** The wording of a party's SMS. The choice stays on the device. */
export function useWording(party: Party) {
  // Station and party together form the key, so sender and receiver choices are kept apart.
  const key = { userId: useStationId(), key: `${party}Type` };
  const { data, setData } = useLoad(() => getDeSerializer<Wording>(key), { onEachAppear: true });
  // Shows the choice first and stores it afterwards, without waiting.
  const choose = (value: Wording) => {
    setData(() => value);
    void setSerializer({ ...key, value });
  };
  // With nothing stored yet, the first wording counts as chosen.
  return { texts: party === 'sender' ? senderContent : receiverContent, chosen: data || 'first', choose };
}
