import { shortTime, type ConsolePart } from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import { carrier, messageType, sentStatus, type Message } from './messages';
import { smsReceipts } from './receipts';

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
  actions: { smsReceipts },
  cards: [
    {
      title: '运营商回执',
      note: '暂扣回执时，到站短信停在“通知中”。送达或失败会结束暂扣，并了结所有发送中的短信。',
      rows: ({ db }) => [
        {
          text: carrier.isHolding(db) ? '正在暂扣回执' : '回执立即返回',
          right: `发送中 ${db.one('SELECT count(*) FROM message WHERE noticeStatus = 3')} 条`,
          buttons: Object.entries({ hold: '暂扣回执', deliver: '全部送达', fail: '全部失败' }).map(
            ([outcome, title]) => ({ title, action: 'smsReceipts', fields: { outcome } }),
          ),
        },
      ],
    },
    {
      title: '短信',
      rows: platform =>
        listSms(platform).map(sms => ({
          left: sms.mobile,
          right: (sms.noticeStatus === sentStatus.sending ? '发送中 ' : '') + shortTime(sms.sentAt),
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
