/*
 * Turns a request's shelf and layer into a checked Scope, turns that Scope into an SQL condition
 * on parcels, and counts the stock shelf by shelf. scopeOf validates the request; liesIn takes its
 * result and gives SQL text with the values for its placeholders, in their order. countShelves
 * works apart from them: it reads the stock in one grouped query and adds the groups up in memory.
 */
import type { ShelfStockCount } from '@/business/domain/types/stockCheck';
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import type { Condition } from '@/station/topics/parcels/parcelSearch';
import { inStockSql } from '@/station/topics/parcels/parcels';

/** Without a shelf the whole stock, without a layer the whole shelf. */
export interface Scope {
  stationId: number;
  shelfCode: string;
  layersNum: string;
}

const shelvesOf = ({ db, stationId }: Call) =>
  db.all<{ shelfCode: string; layersNum: number }>(
    'SELECT shelfCode, layersNum FROM shelf WHERE stationId = ? ORDER BY position',
    stationId,
  );

/**
 * Layers count from 1: a shelf with 3 layers gives [1, 2, 3], one with 0 gives an empty list.
 */
const layersOf = (count: number) => Array.from({ length: count }, (_, index) => index + 1);

/** The scope that a request names, refused when the station has no such place. */
export function scopeOf(call: Call): Scope {
  const { stationId } = call;
  if (call.choice('checkscope', '0', '1') === '0') return { stationId, shelfCode: '', layersNum: '' };
  const shelf = shelvesOf(call).find(({ shelfCode }) => shelfCode === call.text('shelfCode'));
  if (!shelf) throw new Refusal('货架不存在');
  const layersNum = call.text('layersNum');
  // Compared as text: on a shelf of 3 layers "2" passes, while "4" and "02" are refused. Empty
  // text skips the check and stands for the whole shelf.
  if (layersNum && !layersOf(shelf.layersNum).map(String).includes(layersNum)) throw new Refusal('货架层不存在');
  return { stationId, shelfCode: shelf.shelfCode, layersNum };
}

/** The parcels that are in stock there. Those of a deleted shelf lie only in the whole stock. */
export function liesIn({ stationId, shelfCode, layersNum }: Scope): Required<Condition> {
  const inStock = `parcel.stationId = ? AND ${inStockSql}`;
  if (!shelfCode) return { sql: inStock, values: [stationId] };
  // The closing hyphen on both sides ends the number: "A-1-" fits a parcel at "A-1" but not one at
  // "A-12".
  return {
    sql: `${inStock} AND instr(layer || '-', ?) = 1
      AND EXISTS (SELECT 1 FROM shelf WHERE shelf.stationId = parcel.stationId AND shelfCode = ?)`,
    values: [stationId, layersNum ? `${shelfCode}-${layersNum}-` : `${shelfCode}-`, shelfCode],
  };
}

export function countShelves(call: Call): ShelfStockCount[] {
  const places = call.db.all<{ layer: string; count: number }>(
    `SELECT layer, count(*) AS count FROM parcel WHERE stationId = ? AND ${inStockSql} GROUP BY layer`,
    call.stationId,
  );
  // The empty start fits every layer, so countAt('') also counts parcels whose shelf is no longer
  // listed.
  const countAt = (start: string) =>
    places.reduce((sum, { layer, count }) => (`${layer}-`.startsWith(start) ? sum + count : sum), 0);
  const shelves = shelvesOf(call).map(({ shelfCode, layersNum: layers }) => ({
    shelfCode,
    count: countAt(`${shelfCode}-`),
    layersNum: layersOf(layers).map(layersNum => ({
      shelfCode,
      layersNum,
      count: countAt(`${shelfCode}-${layersNum}-`),
    })),
  }));
  const wanted = call.text('shelfCode').trim();
  if (wanted) return shelves.filter(({ shelfCode }) => shelfCode === wanted);
  return [{ shelfCode: 'ALL', count: countAt(''), layersNum: [] }, ...shelves];
}
