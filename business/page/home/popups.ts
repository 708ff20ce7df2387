import dayjs from 'dayjs';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import type { UserInfo } from '@/app/store/userInfo';
import type { PopupRecord } from '@/business/domain/popupApi';
import type { Id } from '@/business/domain/types/ids';
import { staticPage } from '@/business/domain/webAddresses';

const lowBalance = 300;

export const rechargeButton = '去充值';

const rechargeReminder = (userId: Id): PopupRecord => ({
  content: '您的可消费金额即将用完，请及时充值！',
  frequency: 2,
  id: userId,
  isDisplay: 2,
  link: staticPage('payment'),
  type: 2,
  buttonOne: '知道了',
  buttonTwo: rechargeButton,
});

/** The server says whether to remind; where it doesn't, the balance does. */
function needsRecharge(userInfo: UserInfo) {
  return 'rechargePop' in userInfo ? Boolean(userInfo.rechargePop) : Number(userInfo.consumeMoney ?? NaN) <= lowBalance;
}

/** Stands for one showing: of the pop-up at all, or of the pop-up today. */
const showingOf = ({ id, isDisplay }: PopupRecord) =>
  Number(isDisplay) === 1 ? String(id) : `${dayjs().format('YYYYMMDD')}_${id}`;

/** Those of the server's pop-ups, and the recharge reminder, that haven't had their showing yet. They have now. */
export async function choosePopups(userInfo: UserInfo, offered: PopupRecord[] | null | undefined) {
  const { userId = '' } = userInfo;
  const popups = [
    ...(Array.isArray(offered) ? offered : []),
    ...(needsRecharge(userInfo) ? [rechargeReminder(userId)] : []),
  ];
  const storage = { userId, key: 'homePop' };
  const stored = await getDeSerializer<string[]>(storage);
  const shown = Array.isArray(stored) ? stored : [];
  await setSerializer({ ...storage, value: popups.map(showingOf) }).catch(() => {}); // then they show once more
  return popups.filter(popup => !shown.includes(showingOf(popup)));
}
