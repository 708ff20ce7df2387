import { gotNoReply } from '@/app/hooks/failures';
import type { Id } from '@/business/domain/types/ids';
import { isExtended } from './plans';

interface Member {
  userId: Id;
  subUserId: Id;
}

/** The last payment for each member and the start of its period. It may outlast its page, and its reply can be lost. */
const sent = new Map<string, { startTime: number; ended: Promise<void> }>();

const keyOf = ({ userId, subUserId }: Member) => `${userId} ${subUserId}`;

export function rememberPayment(member: Member, startTime: number, paying: Promise<unknown>) {
  const ended = paying.then(
    () => {},
    (failure: unknown) => {
      if (!gotNoReply(failure)) sent.delete(keyOf(member));
    },
  );
  sent.set(keyOf(member), { startTime, ended });
}

/** Whether a payment has arrived of which a page that shows this start of the period doesn't know. */
export async function hasPaidUnseen(
  member: Member,
  shownStart: number,
  askForExpiry: () => Promise<number | undefined>,
) {
  const last = sent.get(keyOf(member));
  if (!last || isExtended(shownStart, last.startTime)) return false;
  await last.ended;
  return sent.has(keyOf(member)) && isExtended(await askForExpiry(), last.startTime);
}
