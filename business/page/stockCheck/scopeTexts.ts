/*
 * Turns a check's scope and times into the texts that pages show. `scopeHeader` builds on
 * `checkScopeLabel` and adds brackets and the count.
 */
import dayjs from 'dayjs';
import { layerName, shelfName } from '@/business/components/parcel/shelfWheels';
import type { CheckOrder, CheckScope } from '@/business/domain/types/stockCheck';

export const wholeStock = '0';

/** "全部库存", "3号货架" or "3号货架2层". */
export function checkScopeLabel({ checkscope, shelfCode, layersNum = '' }: CheckScope, beforeLayer = '') {
  // `String` lets a scope of 0 count like "0".
  if (String(checkscope) === wholeStock) return '全部库存';
  if (String(checkscope) !== '1') return '';
  // Only an empty text means no layer; shelf and layer are left out independently, and
  // `beforeLayer` appears only with a layer.
  return (shelfCode ? shelfName(shelfCode) : '') + (layersNum === '' ? '' : beforeLayer + layerName(layersNum));
}

/** "【3号货架-2层】库存5件". A terminal sets only the whole stock in brackets. */
export function scopeHeader(scope: CheckScope & { count?: number }, { isTerminal = false } = {}) {
  const label = checkScopeLabel(scope, '-');
  const isBare = isTerminal && scope.checkscope !== wholeStock;
  return (isBare ? label : `【${label}】`) + (scope.count === undefined ? '' : `库存${scope.count}件`);
}

export const savedTimeOf = ({ createtime }: CheckOrder) =>
  createtime ? dayjs(createtime).format('YYYY-MM-DD HH:mm:ss') : '';
