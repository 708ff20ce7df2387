import { choiceField, type ConsolePart } from '@/station/plumbing/console/parts';

export const consolePart: ConsolePart = {
  title: '首页',
  actions: {
    /** The platform puts something over the home screens of all stations. */
    popup(request) {
      const link = request.text('link');
      const text = (name: string, otherwise: string) =>
        request.body[name] === undefined ? otherwise : request.text(name);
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
    /** Whether the platform reminds the stations to pay in. */
    rechargePop(request) {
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
