/*
 * Shows in the console what cloud printers have printed and which of them exist. The lists and the
 * cards call the same two functions, so they agree on rows and order.
 */
import { shortTime, type ConsolePart } from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import { boxCode } from './printBoxes';

/** What cloud printers have printed. */
const listPrints = ({ db }: Platform) =>
  db
    .all<{ commands: string; deviceName: string; printedAt: number }>('SELECT * FROM print ORDER BY id DESC LIMIT 30')
    .map(print => ({ ...print, commands: JSON.parse(print.commands) as string[] }));

/**
 * The left join keeps printers that belong to no station; their stationName is null, and the card
 * then says so.
 */
const listPrintBoxes = ({ db }: Platform) =>
  db
    .all<{ deviceId: string; deviceName: string; stationName: string | null; wifiName: string }>(
      'SELECT deviceId, deviceName, stationId, stationName, wifiName FROM printBox LEFT JOIN station ON station.id = stationId ORDER BY printBox.id',
    )
    .map(box => ({ ...box, code: boxCode(box.deviceId) }));

export const consolePart: ConsolePart = {
  title: '打印',
  lists: { prints: listPrints, printBoxes: listPrintBoxes },
  cards: [
    {
      title: '云打印机打出的标签',
      // One row for each print; its commands are already parsed from their JSON text into a list.
      rows: platform =>
        listPrints(platform).map(print => ({
          left: print.deviceName,
          right: shortTime(print.printedAt),
          labels: print.commands,
        })),
    },
    {
      title: '云打印机',
      note: '机身上的二维码，在应用的打印机列表里扫描后绑定。',
      // An empty wifiName makes the && give an empty text, so the row ends after the code.
      rows: platform =>
        listPrintBoxes(platform).map(box => ({
          left: box.deviceName,
          right: box.stationName ?? '未绑定',
          text: box.code + (box.wifiName && ` · 无线网 ${box.wifiName}`),
        })),
    },
  ],
};
