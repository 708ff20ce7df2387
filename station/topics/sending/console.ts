import type { ConsolePart } from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';

/** Orders that customers placed with a sticker, with the text of its QR code. */
const listStickers = ({ db }: Platform) =>
  db.all<Record<'code' | 'expressNum' | 'sendName' | 'receiveName', string>>(
    `SELECT printf('/mailcode?idCode=%08d', sticker.id) AS code, sendOrder.stationId, orderId, orderNum, orderState, expressNum, sendName, receiveName
     FROM sticker JOIN sendOrder ON sendOrder.id = orderId ORDER BY sticker.id DESC LIMIT 100`,
  );

export const consolePart: ConsolePart = {
  title: '寄件',
  lists: { stickers: listStickers },
  cards: [
    {
      title: '客户扫寄件贴纸下的单',
      rows: platform =>
        listStickers(platform).map(order => ({
          left: `${order.sendName} 寄给 ${order.receiveName}`,
          right: order.expressNum || '未取号',
          text: order.code,
        })),
    },
  ],
};
