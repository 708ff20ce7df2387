/*
 * Answers the calls of a stock check: opening a scope, looking up parcels, saving what was
 * scanned, listing, cancelling and taking out the rest. A check is a row in checkOrder whose state
 * steers what is allowed, and its parcels are kept in checkParcel by the functions of
 * checkParcels. Opening fixes the time from which arrivals no longer count as missing, a save
 * stores the scanned and the missing group, and settling moves out what is still missing then.
 */
import dayjs from 'dayjs';
import { uniqBy } from 'es-toolkit';
import type { CheckOrder, CheckParcel, OpenCheck } from '@/business/domain/types/stockCheck';
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { Reply } from '@/station/plumbing/reply';
import { timeText } from '@/station/plumbing/time';
import { handler } from '@/station/topics/parcels/chosen';
import { returnStatuses } from '@/station/topics/parcels/moves';
import { move, ownParcels, parcelStatus } from '@/station/topics/parcels/parcels';
import {
  keepParcels,
  keptParcels,
  lookUp,
  scannedRecord,
  stillMissing,
  stillScanned,
  type OpenedScope,
} from './checkParcels';
import { countShelves, scopeOf } from './scopes';

interface Check extends OpenedScope {
  /**
   * A save leads to saved, even from cancelled, and only a saved check can be settled. Settled is
   * final: saving and cancelling are refused after it.
   */
  state: 'open' | 'saved' | 'cancelled' | 'settled';
  savedAtMs: number;
}

/**
 * The station is part of the condition, so the id of another station's check is answered like an
 * unknown one.
 */
function ownCheck(call: Call) {
  const check = call.db.get<Check>(
    'SELECT * FROM checkOrder WHERE id = ? AND stationId = ?',
    call.number('checkorderid'),
    call.stationId,
  );
  if (!check) throw new Refusal('盘点单不存在');
  return check;
}

function unsettledCheck(call: Call) {
  const check = ownCheck(call);
  if (check.state === 'settled') throw new Refusal('本次盘点已出库，不能再修改');
  return check;
}

/**
 * Whole seconds for timeText, while the table keeps milliseconds.
 */
const savedAt = ({ savedAtMs }: Check) => Math.floor(savedAtMs / 1000);

/** Goes on with a check that was saved today. An older one knows nothing of what has come since. */
function openCheck(call: Call): OpenCheck | Reply<OpenCheck> {
  const { db } = call;
  const scope = scopeOf(call);
  // Shelf and layers must both be equal, so a check of one layer never resumes that of its whole
  // shelf. If several were saved today, the latest goes on.
  const saved = db.get<Check>(
    `SELECT * FROM checkOrder WHERE stationId = ? AND shelfCode = ? AND layersNum = ? AND state = 'saved' AND savedAtMs >= ?
     ORDER BY savedAtMs DESC, id DESC LIMIT 1`,
    scope.stationId,
    scope.shelfCode,
    scope.layersNum,
    dayjs().startOf('day').valueOf(),
  );
  // The row is written at the opening and not at the first save, because openedAtMs decides later
  // which parcels could have been missing.
  if (!saved)
    return { checkorderid: db.insert('checkOrder', { ...scope, openedAtMs: Date.now() }), checkOrderInfo: [] };
  const checkOrderInfo = stillScanned(db, saved).map(scannedRecord);
  const m = `该范围在${timeText(savedAt(saved)).slice(5, 16)}有未完成的盘点，已扫描${checkOrderInfo.length}件，是否继续？`;
  return new Reply({ checkorderid: saved.id, checkOrderInfo }, { e: '201', m });
}

function listChecks(call: Call): CheckOrder[] {
  // 0 stands for no choice and lets every check of the station through; a given id is first proved
  // to be the station's own.
  const onlyId = call.has('checkorderid') ? ownCheck(call).id : 0;
  // Both ends of the range count, and the days compare as text because they have eight digits
  // each. The time given as createtime is that of the last save.
  return call.db.all(
    `SELECT id, id AS checkorderid, iif(shelfCode = '', '0', '1') AS checkscope, shelfCode, layersNum, savedAtMs AS createtime,
            (SELECT count(*) FROM checkParcel WHERE checkId = checkOrder.id AND isScanned = 1) AS checknum,
            (SELECT count(*) FROM checkParcel WHERE checkId = checkOrder.id AND isScanned = 0) AS nochecknum
     FROM checkOrder WHERE stationId = ? AND ? IN (0, id) AND state IN ('saved', 'settled')
       AND strftime('%Y%m%d', savedAtMs / 1000, 'unixepoch', 'localtime') BETWEEN ? AND ?
     ORDER BY savedAtMs DESC, id DESC`,
    call.stationId,
    onlyId,
    call.text('starttime') || '20000101',
    call.text('endtime') || '99991231',
  );
}

/** Takes out what wasn't found. */
function settle(call: Call) {
  const { db, platform } = call;
  const check = ownCheck(call);
  // A repeated call ends quietly, so sending it again after a lost reply takes nothing out twice.
  if (check.state === 'settled') return;
  if (check.state !== 'saved') throw new Refusal(check.state === 'open' ? '本次盘点还未保存' : '本次盘点已取消');
  const deed = {
    ...handler(call),
    outWay: call.appVersion.startsWith('iOS') ? 1 : 2,
    comment: '盘库出库',
    isWrittenOff: true,
  };
  // The missing parcels are looked up again now, as some may have left or moved since the save. A
  // status with an entry in returnStatuses gets that one, such as 6 for a refused parcel in status
  // 3; others count as picked up.
  for (const parcel of stillMissing(db, check))
    move(platform, parcel, returnStatuses[parcel.parcelStatus] ?? parcelStatus.pickup, deed);
  // Comes last: if a move throws, the check stays saved and can be settled again.
  db.update('checkOrder', check.id, { state: 'settled' });
}

export const checkApi = {
  'checkParcelApi/selectEveryShelfNumber.do': countShelves,
  'checkParcelApi/selectCheckShelfHave.do': openCheck,
  'checkParcelApi/selectCheckParcel.do': lookUp,

  'checkParcelApi/insertCheckOrder.do'(call: Call) {
    const check = unsettledCheck(call);
    const ids = call.records('checkOrderInfo').map(entry => entry.number('fParcelId'));
    // Another phone may have gone on with the same check: what it found isn't missing.
    const found = check.state === 'saved' ? stillScanned(call.db, check) : [];
    // What was found before has to be read ahead of this call, which deletes the kept rows. The
    // new scans stand first, and a parcel in both lists keeps that earlier place.
    keepParcels(
      call.db,
      check,
      uniqBy([...ownParcels(call.db, call.stationId, ids), ...found], ({ id }) => id),
    );
    call.db.update('checkOrder', check.id, { state: 'saved', savedAtMs: Date.now() });
    return check.id;
  },

  'checkParcelApi/selectCheckOrder.do': listChecks,

  /** `type` 0: the scanned parcels, 1: the others. */
  'checkParcelInfoApi/selectCheckParcelInfo.do'(call: Call): CheckParcel[] {
    if (!call.has('checkorderid')) return [];
    const isScanned = call.choice('type', '0', '1') === '0';
    // The kept rows are chosen by check id alone, so ownCheck has to confirm the station first.
    return keptParcels(call.db, ownCheck(call).id, isScanned, call.text('nummailmobile').trim());
  },

  'checkParcelApi/outNocheckParcel.do': settle,
  'checkParcelApi/cancelCheckOrder.do': (call: Call) =>
    call.db.update('checkOrder', unsettledCheck(call).id, { state: 'cancelled' }),
};
