import { shortTime, type ConsolePart } from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import { messageType, type Message } from './messages';

/** What people received, newest first. */
const listSms = ({ db }: Platform) =>
  db.all<Required<Message>>(
    'SELECT id, stationId, mobile, content, code, noticeStatus, errorMsg, sentAt FROM message WHERE type = 2 ORDER BY sentAt DESC, id DESC LIMIT 200',
  );

/** What reached them by WeChat (`type` 1) or by a call (3). */
const listNotices = ({ db }: Platform) =>
  db.all<Required<Message>>(
    'SELECT id, stationId, type, mobile, content, sentAt FROM message WHERE type <> 2 AND noticeStatus = 1 ORDER BY sentAt DESC, id DESC LIMIT 200',
  );

export const consolePart: ConsolePart = {
  title: '通知',
  lists: { sms: listSms, notices: listNotices },
  cards: [
    {
      title: '短信',
      rows: platform =>
        listSms(platform).map(sms => ({
          left: sms.mobile,
          right: shortTime(sms.sentAt),
          big: sms.code,
          text: sms.content,
          failure: sms.errorMsg && `未送达：${sms.errorMsg}`,
        })),
    },
    {
      title: '微信和语音通知',
      rows: platform =>
        listNotices(platform).map(({ mobile, type, sentAt, content }) => ({
          left: `${mobile} ${type === messageType.wechat ? '微信' : '语音'}`,
          right: shortTime(sentAt),
          text: content,
        })),
    },
  ],
};
