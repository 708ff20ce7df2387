import { plainYuan } from '@/app/format/money';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useActions } from '@/app/store/hooks';
import type { RootState } from '@/app/store/slices';
import type { UserInfo } from '@/app/store/userInfo';
import { myAccountBalanceApi } from '@/business/domain/account/balanceApi';
import { queryNewReplyAction } from '@/business/domain/feedbackApi';
import { useTabAppear } from '@/business/domain/homeTabs';
import type { Id } from '@/business/domain/types/ids';
import { updateUserInfoConsumeMoneyAction } from '@/business/domain/user/userActions';
import { getUserInfoAction, querySmsBuyCountApi } from '@/business/domain/user/userApi';

/** Only while the same user is signed in: the answer may come after a change of accounts. */
export const keepConsumeMoney =
  (userId: Id, consumeMoney: UserInfo['consumeMoney']) =>
  ({ user }: RootState) =>
    user.userInfo.userId === userId ? updateUserInfoConsumeMoneyAction(consumeMoney) : [];

/**
 * The station's money and whether its feedback was answered, read again whenever the home screen comes to the top. Until
 * the money has once been told, each showing of the tab asks for it.
 */
export function useAmounts(userId: Id) {
  const ask = useAsk();
  const { keepMoney } = useActions({ keepMoney: keepConsumeMoney });

  const loadSmsCount = async () => keepMoney(userId, (await ask(getUserInfoAction, { userId }))?.consumeMoney ?? '');
  const loadBalance = async () => {
    const quietly = { userId, _options: { shouldHandleError: false } };
    await querySmsBuyCountApi(quietly); // without a network this one fails, and one toast is enough
    return plainYuan((await myAccountBalanceApi(quietly))?.money);
  };
  const reply = useLoad(() => ask(queryNewReplyAction, { stationId: userId }), { onEachAppear: true });
  const smsCount = useLoad(loadSmsCount, { onEachAppear: true });
  const balance = useLoad(loadBalance, { onEachAppear: true });
  useTabAppear('me', () => {
    if (balance.hasFailed && balance.data === undefined) [reply, smsCount, balance].forEach(load => void load.reload());
  });
  return { fundMoney: balance.data ?? '0', exist: Boolean(reply.data?.exist) };
}
