import { gotNoReply } from '@/app/hooks/failures';
import { useIsOpen, useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import type { FundAccount } from '@/business/domain/types/funds';
import type { Id } from '@/business/domain/types/ids';
import { hasBegun } from './withdrawal';

/** As the success page shows it, in yuan. */
export interface Withdrawal {
  amount: number;
  serviceCharge: number;
  bankCard: string;
}

/** The last withdrawal without a reply, and the account before it. Its page may be left meanwhile. */
let unanswered: { userId: Id; before: FundAccount; withdrawal: Withdrawal } | undefined;

/** Shows the success of a withdrawal once, as soon as its reply or a later look at the account tells of it. */
export function useUnansweredWithdrawal() {
  const userId = useStationId();
  const { pushTo } = useNavigation();
  const isOpen = useIsOpen();
  const succeed = async (withdrawal: Withdrawal) => {
    if (!isOpen()) return; // the page below shows it
    unanswered = undefined;
    await pushTo({ page: 'WithdrawalSuccessPage', params: withdrawal });
  };

  return {
    async file(withdrawal: Withdrawal, before: FundAccount, send: () => Promise<unknown>) {
      const filed = { userId, before, withdrawal };
      unanswered = filed;
      try {
        await send();
      } catch (failure) {
        if (!gotNoReply(failure)) unanswered = undefined;
        throw failure;
      }
      if (unanswered === filed) await succeed(withdrawal); // or it has been shown by now
    },

    /** Whether this account shows that the unanswered one has arrived, which the user then sees. */
    async findIn(now: FundAccount) {
      if (unanswered?.userId !== userId) return false;
      const { before, withdrawal } = unanswered;
      const hasArrived = hasBegun(withdrawal.amount, before, now);
      if (hasArrived) await succeed(withdrawal);
      return hasArrived;
    },
  };
}
