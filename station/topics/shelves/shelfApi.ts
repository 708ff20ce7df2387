import dayjs from 'dayjs';
import type { ShelfInfo } from '@/business/domain/types/shelf';
import { Request, type Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { today } from '@/station/plumbing/time';

/**
 * Today's highest number on each layer for one way of numbering, without what was numbered yesterday and stored today: it
 * would lead today's codes into yesterday's series. `day` reads from a number whose series it is.
 */
function highestNumbers({ db, stationId }: Call, encodeType: string, running: string, day: string) {
  const rows = db.all<{ layer: string; highest: number }>(
    `SELECT layer, max(CAST(${running} AS INTEGER)) AS highest FROM parcel
     WHERE stationId = ? AND arriveDay = ? AND encodeType = ? AND layer <> '' AND ${day} <> ? GROUP BY layer`,
    stationId,
    today(),
    encodeType,
    dayjs().subtract(1, 'day').date(),
  );
  // The app reads texts only.
  return Object.fromEntries(rows.map(({ layer, highest }) => [layer, String(highest)]));
}

function parseShelves(call: Call) {
  try {
    const list: unknown = JSON.parse(call.text('shelfInfo'));
    if (Array.isArray(list)) return new Request(call.platform, call.origin, { list }).records('list');
  } catch {
    // refused below
  }
  throw new Refusal('货架信息不正确');
}

function shelfOf(shelf: Request, position: number) {
  const shelfCode = shelf.needed('shelfCode', '货架编号');
  const layersNum = shelf.number('layersNum', NaN);
  if (!/^[0-9A-Za-z]{1,6}$/.test(shelfCode)) throw new Refusal(`货架编号${shelfCode}不正确`);
  if (!Number.isInteger(layersNum) || layersNum < 0 || layersNum > 99)
    throw new Refusal(`${shelfCode}号货架的层数不正确`);
  return { shelfCode, layersNum, position, expressCompany: shelf.text('expressCompany') || '无' };
}

export const shelfApi = {
  'shelfApi/queryShelf.do': ({ db, stationId }: Call): ShelfInfo[] =>
    db.all(
      'SELECT id, shelfCode, layersNum, expressCompany FROM shelf WHERE stationId = ? ORDER BY position',
      stationId,
    ),

  /** The next free numbers after those that the app shows. */
  'shelfApi/getShelfCodes.do'(call: Call) {
    const count = call.number('shelfNum');
    if (!Number.isInteger(count) || count < 1 || count > 100) throw new Refusal('请输入1到100的货架数量');
    const highest = Math.max(0, ...call.texts('shelfCode').map(Number).filter(Number.isFinite));
    return { shelfCode: Array.from({ length: count }, (_, index) => highest + index + 1).join(',') };
  },

  /** The list that is sent takes the place of the stored one. */
  'shelfApi/updateShelf.do'(call: Call) {
    const { db, stationId } = call;
    const shelves = parseShelves(call).map(shelfOf);
    if (new Set(shelves.map(({ shelfCode }) => shelfCode)).size < shelves.length) throw new Refusal('货架编号重复');
    const codes = JSON.stringify(shelves.map(({ shelfCode }) => shelfCode));
    db.run(
      'DELETE FROM shelf WHERE stationId = ? AND shelfCode NOT IN (SELECT value FROM json_each(?))',
      stationId,
      codes,
    );
    for (const { shelfCode, layersNum, position, expressCompany } of shelves) {
      db.run(
        `INSERT INTO shelf (stationId, shelfCode, layersNum, position, expressCompany) VALUES (?, ?, ?, ?, ?)
         ON CONFLICT (stationId, shelfCode) DO UPDATE SET layersNum = excluded.layersNum, position = excluded.position, expressCompany = excluded.expressCompany`,
        stationId,
        shelfCode,
        layersNum,
        position,
        expressCompany,
      );
    }
  },

  'shelfApi/queryShelfMaxNumDetail.do': (call: Call) => ({
    goodShelvesSerialMap: highestNumbers(call, '2', 'num', 'num / 1000'), // the 26th begins with 26001
    goodShelvesDateSerialMap: highestNumbers(call, '5', 'substr(num, 3)', 'substr(num, 1, 2) + 0'), // and here with 261
  }),
};
