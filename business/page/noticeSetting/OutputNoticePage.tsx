/*
 * Offers 是 or 否 for the pick-up notice and ties the outParcelNotice setting to NoticeChoicePage.
 * The choices are keyed by strings, so the chosen code becomes a number again for the request.
 */
import { ckMode } from '@/business/domain/codes';
import { changeUserOutParcelNotice } from '@/business/domain/setting/settingSavers';
import { NoticeChoicePage } from './NoticeChoicePage';

const choices = {
  [ckMode.allow]: { title: '是', subTitle: '出库给用户发送提货成功通知' },
  [ckMode.disAllow]: { title: '否', subTitle: '出库不给用户提货成功通知' },
};

export default function OutputNoticePage() {
  return (
    <NoticeChoicePage
      title="出库通知"
      field="outParcelNotice"
      choices={choices}
      save={(ask, userId, code) => ask(changeUserOutParcelNotice, { userId, outParcelNotice: Number(code) })}
    />
  );
}
