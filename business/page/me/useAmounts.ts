import { useState } from 'react';
import { plainYuan } from '@/app/format/money';
import { usePageFocus } from '@/app/navigation/hooks';
import { useActions } from '@/app/store/hooks';
import type { RootState } from '@/app/store/slices';
import type { UserInfo } from '@/app/store/userInfo';
import { myAccountBalanceApi } from '@/business/domain/account/balanceApi';
import { queryNewReplyAction } from '@/business/domain/feedbackApi';
import type { Id } from '@/business/domain/types/ids';
import { updateUserInfoConsumeMoneyAction } from '@/business/domain/user/userActions';
import { getUserInfoAction, querySmsBuyCountApi } from '@/business/domain/user/userApi';

/** Only while the same user is signed in: the answer may come after a change of accounts. */
export const keepConsumeMoney =
  (userId: Id, consumeMoney: UserInfo['consumeMoney']) =>
  ({ user }: RootState) =>
    user.userInfo.userId === userId ? updateUserInfoConsumeMoneyAction(consumeMoney) : [];

/** The station's money and whether its feedback was answered, read again whenever the home screen comes to the top. */
export function useAmounts(userId: Id) {
  const [fundMoney, setFundMoney] = useState('0');
  const [exist, setExist] = useState(false);
  const { askForReply, askForUser, keepMoney } = useActions({
    askForReply: queryNewReplyAction,
    askForUser: getUserInfoAction,
    keepMoney: keepConsumeMoney,
  });

  const loadBalance = async () => {
    const quietly = { userId, _options: { shouldHandleError: false } };
    await querySmsBuyCountApi(quietly); // without a network this one fails, and one toast is enough
    const balance = await myAccountBalanceApi(quietly);
    setFundMoney(plainYuan(balance?.money));
  };
  const initData = () => {
    void askForReply({ stationId: userId, callback: reply => setExist(Boolean(reply?.exist)) });
    void askForUser({ userId, callback: user => void keepMoney(userId, user?.consumeMoney ?? '') });
    loadBalance().catch(() => {}); // the last amount stays
  };
  usePageFocus({ componentWillAppear: initData });
  return { fundMoney, exist };
}
