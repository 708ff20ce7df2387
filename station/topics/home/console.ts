/*
 * Gives the platform three console actions for the stations' home screens: a pop-up, a message to
 * one station's message centre, and the switch for the reminder to pay in. Each action writes
 * straight to the database, and the home screen reads those rows on its next call. The cards below
 * supply the forms, whose field names must match what the actions read.
 */
import { choiceField, chosenStation, stationField, type ConsolePart } from '@/station/plumbing/console/parts';
import { now } from '@/station/plumbing/time';

export const consolePart: ConsolePart = {
  title: '首页',
  actions: {
    /** The platform puts something over the home screens of all stations. */
    popup(request) {
      const link = request.text('link');
      // Tells a missing field from an empty one: a request without buttonOne gets the default
      // label, one that sends it empty keeps it empty.
      const text = (name: string, otherwise: string) =>
        request.body[name] === undefined ? otherwise : request.text(name);
      // The form sends neither type, isDisplay nor button labels, so these fall back to their
      // defaults. The second button's default depends on the link: with one it reads 去看看, without
      // one it is the empty text.
      request.db.insert('popup', {
        type: request.number('type', 2),
        title: request.text('title'),
        content: request.needed('content', '内容'),
        link,
        isDisplay: request.number('isDisplay', 1),
        buttonOne: text('buttonOne', '知道了'),
        buttonTwo: text('buttonTwo', link && '去看看'),
      });
    },
    /** The platform writes to a station's message centre. */
    message(request) {
      // A message with rotates 1 also appears among the tips on the home screen; a missing or
      // different value is stored as 0.
      request.db.insert('pushRecord', {
        stationId: chosenStation(request),
        title: request.needed('title', '标题'),
        content: request.needed('content', '内容'),
        rotates: Number(request.number('rotates') === 1),
        sentAt: now(),
      });
    },
    /** Whether the platform reminds the stations to pay in. */
    rechargePop(request) {
      // There is no WHERE, so the switch applies to all stations at once. Off is stored as the
      // empty text, not as '0'.
      request.db.run('UPDATE station SET rechargePop = ?', request.number('rechargePop') ? '1' : '');
    },
  },
  cards: [
    {
      title: '首页弹窗',
      forms: [
        {
          action: 'popup',
          button: '发布',
          fields: [
            { name: 'title', label: '标题', isOptional: true },
            { name: 'content', label: '内容' },
            { name: 'link', label: '链接', isOptional: true },
          ],
        },
      ],
    },
    {
      title: '消息中心',
      forms: [
        {
          action: 'message',
          button: '发送',
          fields: [
            stationField,
            { name: 'title', label: '标题' },
            { name: 'content', label: '内容' },
            choiceField('rotates', '首页提示', { 0: '不显示', 1: '轮流显示' }),
          ],
        },
      ],
    },
    {
      title: '充值提醒',
      forms: [
        {
          action: 'rechargePop',
          button: '设置',
          fields: [choiceField('rechargePop', '所有驿站', { 1: '每天提醒充值', 0: '不再提醒充值' })],
        },
      ],
    },
  ],
};
