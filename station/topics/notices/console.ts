/*
 * Builds the notices part of the console: what people received, and buttons that stand in for the
 * carrier, the clock and the person called. The cards read the database each time their rows are
 * asked for. Their buttons and forms name an entry of `actions` and send its fields along, so
 * those names have to match.
 */
import type { Request } from '@/station/plumbing/call';
import { chosenStation, shortTime, stationField, type ConsolePart } from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { answerCall, callKeys } from './calls';
import { carrier, messageType, sentStatus, type Message } from './messages';
import { smsReceipts } from './receipts';
import { sendDueNotices } from './notices';
import { settleReminders } from './reminders';
import { addPassedHours } from './waiting';

/** What people received, newest first. */
const listSms = ({ db }: Platform) =>
  db.all<Required<Message>>(
    'SELECT id, stationId, mobile, content, code, noticeStatus, errorMsg, sentAt FROM message WHERE type = 2 ORDER BY sentAt DESC, id DESC LIMIT 200',
  );

/** What reached them by WeChat (`type` 1) or by a call (3). A call that asks has an `answer`, empty until a key is pressed. */
const listNotices = ({ db }: Platform) =>
  db.all<Required<Message> & { id: number; answer: '' | '1' | '2' | null }>(
    `SELECT id, stationId, type, mobile, content, sentAt, answer FROM message LEFT JOIN askingCall ON messageId = id
     WHERE type <> 2 AND noticeStatus = 1 ORDER BY sentAt DESC, id DESC LIMIT 200`,
  );

/**
 * The hours must be added first, since the two calls after it look for what has become due. Hours
 * are added for the chosen station and reminders settled for it, while sendDueNotices is given no
 * station.
 */
function passHours(request: Request) {
  const stationId = chosenStation(request);
  const hours = request.number('hours');
  // Accepts more than 0 and at most 8,760 hours, a year.
  if (hours <= 0 || hours > 24 * 365) throw new Refusal('小时数不正确');
  addPassedHours(request.db, stationId, hours);
  sendDueNotices(request.platform);
  settleReminders(request.platform, stationId);
}

export const consolePart: ConsolePart = {
  title: '通知',
  lists: { sms: listSms, notices: listNotices },
  actions: { answerCall, passHours, smsReceipts },
  cards: [
    {
      title: '运营商回执',
      note: '暂扣回执时，到站短信停在“通知中”。送达或失败会结束暂扣，并了结所有发送中的短信。',
      // The text tells whether new receipts are held, the count how many messages are still on
      // their way (status 3). The keys hold, deliver and fail are the outcomes sent to
      // smsReceipts.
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
      title: '让时间过去',
      note: '只对在库包裹的定时通知和催提通知有效，入库日期不变。',
      forms: [
        { action: 'passHours', button: '过去', fields: [stationField, { name: 'hours', label: '小时', value: 24 }] },
      ],
    },
    {
      title: '短信',
      // A message still being sent is listed too, with a mark before its time; the failure line
      // appears only where errorMsg is not empty.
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
      // `answer` has three cases. It is null for a message that asks nothing, which gets no
      // buttons; empty for a call still open, which gets one button for each key; and a key once
      // answered, whose meaning is then added to the text.
      rows: platform =>
        listNotices(platform).map(({ id, mobile, type, sentAt, content, answer }) => ({
          left: `${mobile} ${type === messageType.wechat ? '微信' : '语音'}`,
          right: shortTime(sentAt),
          text: answer ? `${content}（已${callKeys[answer]}）` : content,
          buttons:
            answer === ''
              ? Object.entries(callKeys).map(([key, title]) => ({ title, action: 'answerCall', fields: { id, key } }))
              : [],
        })),
    },
  ],
};
