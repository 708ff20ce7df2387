/*
 * Answers the phone's operations on parcels: storing, finding, handing out, returning and
 * correcting them. An operation reads its fields from the Call, loads parcels by the caller's
 * station id, checks their state where it matters, and passes them to `move` for a new state or to
 * `change` for other columns. Parcels in a wrong state are skipped by `chosenIn`, but refuse the
 * whole request in `requireInStock`. A waybill or code already in use comes back from `savePacket`
 * as data, so that a batch goes on, while a thrown Refusal ends the request.
 */
import { companyName } from '../catalogue';
import type { Call, Request } from '../call';
import { couriersOf } from '../couriers';
import { sendType, startArrivalNotices } from '../notices';
import { listedParcel, shownColumns } from '../parcelRecord';
import {
  change,
  handleType,
  inStockStatuses,
  isCodeTaken,
  log,
  move,
  ownParcels,
  parcelStatus,
  readParcel,
  signOnly,
  stockedMailNo,
  takeIn,
  waitingSql,
  waitingStatuses,
  withLetter,
  type Parcel,
} from '../parcels';
import { byAny, byExtractCode, byMailNo, byNumber, byPhone, byPhoneTail, byWholeCode } from '../parcelSearch';
import { rememberRecipient } from '../recipients';
import { Refusal } from '../refusal';
import { getSetting } from '../settings';
import { now } from '../time';
import { interceptTag } from './intercept';

const repeatType = { mailNo: '1', code: '2' } as const;
/**
 * With this tag `checkMailNo.do` answers `forbidInput` 1, even if the announcement itself doesn't
 * forbid the parcel.
 */
const stopTag = 3;
/** What a search shows at most. */
const mostFound = 300;

/**
 * The account comes from the login and not from the body, so a phone can't name somebody else as
 * the one who did it.
 */
const handler = (call: Call) => ({ account: call.login.account });

/** Stores one parcel, or says why it can't be stored: `repeatType` "1" the waybill, "2" the code. */
function savePacket(
  call: Call,
  packet: Request,
  { companyId, expId }: { companyId: number; expId: number },
  how: number,
) {
  const { db, stationId } = call;
  const mailNo = packet.needed('mailNo', '运单号');
  const frameCode = withLetter(packet.text('frameCode'));
  const num = packet.needed('num', '包裹编号');
  // The waybill is checked before the code, so a parcel that fails both is answered with "1". Both
  // checks return before the recipient is remembered, so a refused parcel leaves no trace here.
  if (stockedMailNo(db, stationId, mailNo)) return { refused: { mailNo, repeatType: repeatType.mailNo } };
  // Codes may repeat unless the setting is '2'.
  if (getSetting(db, stationId, 'packetnumRepeat') === '2' && isCodeTaken(db, stationId, frameCode, num)) {
    return { refused: { mailNo, repeatType: repeatType.code } };
  }
  const recipientMobile = packet.text('recipientMobile').trim();
  const recipient = rememberRecipient(call, recipientMobile, packet.text('recipientName').trim());
  // This throws instead of returning `refused`: in a batch, one such recipient ends the whole
  // request, not just this packet.
  if (recipient.status === -1) throw new Refusal(`${recipientMobile}是黑名单客户，不能入库`);
  // Read from the call, as is `privacySheet` below, and not from the packet: in a batch one value
  // holds for all packets.
  const isDelivered = call.text('goodsGoingType') === '2';
  const parcel = takeIn(
    call.platform,
    {
      stationId,
      mailNo,
      frameCode,
      num,
      companyId,
      expId,
      recipientMobile,
      recipientName: packet.text('recipientName').trim() || recipient.recipientName,
      sendType: isDelivered ? sendType.delivery : recipient.sendType,
      type: packet.number('type'),
      encodeType: packet.text('encodeType'),
      comment: packet.text('comment'),
      isPrivacy: Number(call.text('privacySheet') === '1'),
      lightDeviceCode: packet.text('lightDeviceCode'),
      lightDeviceColor: packet.text('lightDeviceColor'),
    },
    handler(call),
    how,
  );
  // The parcel has arrived, so it is no longer expected. If its row stayed, `checkMailNo.do` would
  // go on answering with the announcement's tag.
  db.run('DELETE FROM announced WHERE mailNo = ? AND stationId = ?', mailNo, stationId);
  return { parcel };
}

/**
 * The single save passes the call itself here and the batch passes each packet, so a batch can mix
 * companies and couriers. An absent number reads as 0.
 */
const companyOf = (request: Request) => ({ companyId: request.number('companyId'), expId: request.number('expId') });

/** How the counter looks for a text. */
const searches = {
  0: byAny(byExtractCode, byWholeCode),
  1: byAny(byNumber, byWholeCode),
  2: byAny(byPhone, byPhoneTail),
  3: byMailNo,
};

/** The tabs ask for a group by its first state. */
const groupOf: Record<string, number[]> = {
  0: [...waitingStatuses],
  1: [parcelStatus.pickup],
  3: [parcelStatus.reject, parcelStatus.unusual, parcelStatus.rejectPickup, parcelStatus.unusualPickup],
};

/**
 * The chosen search gives a piece of SQL and the values for its own placeholders. They must stay
 * between the station id and the list of states, since the placeholders are filled by position.
 */
function findParcels(call: Call) {
  const text = call.needed('combinedNo', '查询条件').trim();
  const { sql, values = [] } = searches[call.choice('type', '0', '1', '2', '3')](text);
  // A tab's key stands for its whole group, any other text for the state of that number: "0,2"
  // gives the waiting states and 2. A text that is no number becomes null in the JSON and matches
  // no parcel. If no state is sent, the query takes all of them.
  const statuses = call.texts('parcelStatus').flatMap(status => groupOf[status] ?? Number(status));
  return call.db
    .all<Parcel>(
      `SELECT ${shownColumns} FROM parcel WHERE stationId = ? AND ${sql} AND parcelStatus IN (SELECT value FROM json_each(?))
       ORDER BY recipientMobile, arriveTimestamp DESC LIMIT ${mostFound}`,
      call.stationId,
      ...values,
      JSON.stringify(statuses.length ? statuses : Object.values(parcelStatus)),
    )
    .map(listedParcel);
}

/**
 * Ids that aren't whole numbers are dropped before the lookup: "12,x,15" asks for 12 and 15.
 */
const parcelsOf = (call: Call, name = 'packetIds') => ownParcels(call.db, call.stationId, call.ids(name));

/**
 * The chosen parcels that are in one of these states. What another phone has changed meanwhile stays as it is, and only
 * when nothing is left to do the request is refused.
 */
function chosenIn(parcels: Parcel[], statuses: readonly number[], refusal: string) {
  // With three parcels chosen and one already collected, the other two go on. With all three
  // collected the request is refused.
  const found = parcels.filter(parcel => statuses.includes(parcel.parcelStatus));
  if (!found.length) throw new Refusal(refusal);
  return found;
}

function handOut(call: Call) {
  const deed = {
    ...handler(call),
    outWay: call.number('outWay'),
    outSource: call.text('outSource'),
    comment: call.text('comment'),
  };
  for (const parcel of chosenIn(parcelsOf(call), waitingStatuses, '所选包裹都已不在待出库状态'))
    move(call.platform, parcel, parcelStatus.pickup, deed);
}

/**
 * The phone sends the number of the new state itself. Letting through just these two keeps a
 * request from moving parcels to some other state by this way.
 */
function reject(call: Call) {
  const status = Number(call.choice('status', '3', '4'));
  const deed = { ...handler(call), comment: call.text('content') };
  for (const parcel of chosenIn(parcelsOf(call), waitingStatuses, '只有待出库的包裹才能设为问题件'))
    move(call.platform, parcel, status, deed);
}

/** Where a problem parcel goes when it leaves. */
const returnStatuses: Record<number, number> = {
  [parcelStatus.reject]: parcelStatus.rejectPickup,
  [parcelStatus.unusual]: parcelStatus.unusualPickup,
};

/**
 * Object keys are texts, so they become numbers again before `chosenIn` compares them strictly.
 * The lookup in the loop can't miss, because `chosenIn` keeps just the parcels whose state is a
 * key of `returnStatuses`.
 */
function returnProblems(call: Call, parcels: Parcel[]) {
  const deed = { ...handler(call), outWay: call.number('outWay'), outSource: '13', comment: call.text('content') };
  for (const parcel of chosenIn(parcels, Object.keys(returnStatuses).map(Number), '只有拒收件和异常件才能退回')) {
    move(call.platform, parcel, returnStatuses[parcel.parcelStatus]!, deed);
  }
}

/** Gives a parcel another code, unless another parcel of its day has it. A code without a letter keeps the parcel's own. */
function changeCode(call: Call, parcel: Parcel) {
  // The number is required here, so callers for whom the code is optional must first check that
  // `num` was sent, as `modifyParcelInfo.do` does.
  const frameCode = withLetter(call.text('frameCode'), parcel.frameCode.charAt(0));
  const num = call.needed('num', '包裹编号');
  const isTaken =
    getSetting(call.db, call.stationId, 'packetnumRepeat') === '2' &&
    isCodeTaken(call.db, call.stationId, frameCode, num, parcel.arriveTimestamp, parcel.id);
  if (isTaken) throw new Refusal('包裹编号重复');
  change(call.db, parcel, { frameCode, num, lastTimestamp: now() });
}

/** "1" goes to the door. A parcel that is collected already keeps its way of notice. */
function takenBy(takeType: string, parcel: Parcel) {
  if (takeType === '1') return sendType.delivery;
  // A parcel that was to be delivered needs a new way once it is to be collected, and gets
  // `sendType.any`. Otherwise its present way stays.
  return parcel.sendType === sendType.delivery ? sendType.any : parcel.sendType;
}

/** No two parcels in stock share a waybill. */
function requireNewMailNo({ db, stationId }: Call, { id }: Parcel, mailNo: string) {
  // If no parcel in stock has the waybill, the parcel's own id stands in and the check passes. For
  // parcel 7, a result of 7 or none is fine, while 9 is refused.
  if ((stockedMailNo(db, stationId, mailNo) ?? id) !== id) throw new Refusal('运单号重复');
}

/** Another company's parcel was brought by one of its own couriers. */
function broughtBy(call: Call, companyId: number, { expId, companyId: known }: Parcel) {
  // The empty record adds nothing when it is spread into a change, so the courier stays as well.
  if (companyId === known) return {};
  const { expNames, expId: usual = 0 } = couriersOf(call, companyId);
  // The present courier stays if the new company has him too. Otherwise its usual courier takes
  // over, or 0 if it has none.
  return { companyId, expId: expNames.some(courier => courier.expId === expId) ? expId : usual };
}

/**
 * Unlike `chosenIn`, this doesn't skip a parcel: a single one that has left stops the request.
 */
function requireInStock(parcel: Parcel) {
  if (!inStockStatuses.includes(parcel.parcelStatus)) throw new Refusal('包裹已出库，不能修改');
}

/**
 * The keys must cover the choices that `updateParcelPic.do` accepts, since it looks up the column
 * without a check for a miss.
 */
const pictureColumns: Record<string, 'picUrlAll' | 'putPicUrl' | 'errorPicUrl'> = {
  1: 'picUrlAll',
  2: 'putPicUrl',
  3: 'errorPicUrl',
};

/**
 * The keys are the paths that phones call. What an operation returns becomes the reply's payload,
 * and one that returns nothing is answered without a payload.
 */
export const parcelApi = {
  'parcelApi/checkMailNo.do'(call: Call) {
    const { db, stationId } = call;
    const mailNo = call.text('mailNo').trim();
    const announced = db.get<{ type: number; tagDesc: string; forbidInput: number }>(
      'SELECT type, tagDesc, forbidInput FROM announced WHERE mailNo = ? AND stationId = ?',
      mailNo,
      stationId,
    );
    // The intercept tag goes before the announced type, and 0 means neither. The announcement's
    // description is shown only if its type is the tag that won: intercept tag 3 over announced
    // type 1 gives tag 3, an empty description and `forbidInput` 1.
    const tag = interceptTag(db, stationId, mailNo) ?? announced?.type ?? 0;
    return {
      // One that has left may come again, and the operator decides.
      repeatNo: db.one('SELECT 1 FROM parcel WHERE stationId = ? AND mailNo = ? LIMIT 1', stationId, mailNo) === 1,
      tag,
      tagDesc: announced?.type === tag ? announced.tagDesc : '',
      forbidInput: Number(tag === stopTag || announced?.forbidInput === 1),
    };
  },

  'parcelApi/savePacket.do'(call: Call) {
    // Reads the first record alone; further ones are ignored. Here the company and courier stand
    // beside `packetInfo`, not inside it.
    const [packet] = call.records('packetInfo');
    if (!packet) throw new Refusal('请扫描包裹');
    const { parcel, refused } = savePacket(call, packet, companyOf(call), handleType.takeIn);
    if (parcel) startArrivalNotices(call.platform, [parcel]);
    return refused ? { lstParcelReturn: [refused] } : { parcelId: parcel.id, lstParcelReturn: [] };
  },

  /** Stores all that can be stored and answers the others. */
  'parcelApi/savePacketForBatch.do'(call: Call) {
    const packets = call.records('packetInfo');
    // Checked before the first save, so 101 packets store nothing.
    if (packets.length > 100) throw new Refusal('一次最多提交100个包裹');
    // Packets are saved in their order, and each check sees the ones before it. If a waybill comes
    // twice in a batch, the first is stored and the second refused with "1".
    const outcomes = packets.map(packet => savePacket(call, packet, companyOf(packet), handleType.takeInBatch));
    // Notices start once for the whole batch, after the last save, and leave out the refused
    // packets.
    startArrivalNotices(
      call.platform,
      outcomes.flatMap(({ parcel }) => parcel ?? []),
    );
    return outcomes.flatMap(({ refused }) => refused ?? []);
  },

  'parcelApi/queryParcelByType.do': findParcels,

  'parcelApi/queryParcelByIds.do': (call: Call) =>
    call.has('parcelIds') ? parcelsOf(call, 'parcelIds').map(listedParcel) : [],

  'parcelApi/queryAllParcelByMailNo': (call: Call) =>
    call.db
      .all<Parcel>(
        'SELECT * FROM parcel WHERE stationId = ? AND mailNo = ? ORDER BY arriveTimestamp DESC',
        call.stationId,
        call.text('combinedNo').trim(),
      )
      .map(listedParcel),

  /** Answers the code's first part as it was saved, ready for the shelf picker. */
  'parcelApi/getParcelInfoByMailNo.do'(call: Call) {
    const id = stockedMailNo(call.db, call.stationId, call.text('mailNo').trim());
    const parcel = id && readParcel(call.db, id);
    // `listedParcel` adds a dash to the first part when the parcel has a layer. The stored value
    // must come after the spread to replace that: "A3-2" instead of "A3-2-".
    return parcel ? { ...listedParcel(parcel), frameCode: parcel.frameCode } : {};
  },

  'parcelApi/pickPacket.do': handOut,

  /** Hands out by a scan alone, and names what else waits for the same recipient. */
  'parcelApi/pickParcelByMailNo.do'(call: Call) {
    const { db, stationId } = call;
    // A waybill may have several rows if its parcel left and came again. Waiting rows sort first,
    // so if the one found isn't waiting, none is, and the checks below can tell why.
    const parcel = db.get<Parcel>(
      `SELECT * FROM parcel WHERE stationId = ? AND mailNo = ? ORDER BY ${waitingSql} DESC, lastTimestamp DESC, id DESC LIMIT 1`,
      stationId,
      call.needed('mailNo', '运单号'),
    );
    if (!parcel) throw new Refusal('包裹未入库', 'T0001');
    if (parcel.parcelStatus === parcelStatus.pickup) throw new Refusal('包裹已出库', 'T0002');
    if (!waitingStatuses.includes(parcel.parcelStatus)) throw new Refusal('该包裹是问题件', 'T0003');
    move(call.platform, parcel, parcelStatus.pickup, {
      ...handler(call),
      outWay: call.number('outWay'),
      outSource: '2',
      how: handleType.handOutByPhoto,
    });
    // This runs after the move, so the parcel just handed out is no longer among the waiting ones.
    // Without a phone number the search is left out, or all waiting parcels that lack a number
    // would count as the same recipient's.
    const others = parcel.recipientMobile
      ? db.all<Parcel>(
          `SELECT * FROM parcel WHERE stationId = ? AND recipientMobile = ? AND ${waitingSql}`,
          stationId,
          parcel.recipientMobile,
        )
      : [];
    return { parcel: listedParcel(parcel), resultParcel: others.map(listedParcel) };
  },

  'parcelApi/reStorageByParcelId'(call: Call) {
    for (const parcel of parcelsOf(call, 'parcelId')) {
      // The same waybill may have been taken in again since this parcel left. Parcels are checked
      // and moved one by one, so two chosen rows with one waybill can't both return to stock.
      requireNewMailNo(call, parcel, parcel.mailNo);
      move(call.platform, parcel, parcelStatus.arrive, handler(call));
    }
  },

  'parcelApi/rejectPacket.do': reject,
  'parcelApi/rejectPacketV2.do': reject,

  'parcelApi/pickPacketForReject.do': (call: Call) => returnProblems(call, parcelsOf(call)),
  'parcelApi/batchPickPacketForReject.do'(call: Call) {
    // The ids are gathered into one list, so that `chosenIn` judges the batch as a whole and
    // refuses only if no parcel in it can be returned.
    const ids = call.records('packets').map(packet => packet.number('parcelId'));
    returnProblems(call, ownParcels(call.db, call.stationId, ids));
  },

  /** Another place on the shelves, with what the operator corrected on the way. */
  'parcelApi/transferParcel.do'(call: Call) {
    for (const parcel of parcelsOf(call, 'parcelId')) {
      requireInStock(parcel);
      changeCode(call, parcel);
      // Empty fields change nothing here, and an unknown company is passed over.
      // `modifyParcelInfo.do` differs in both: it refuses the company and lets an empty text clear
      // the name, phone number or comment.
      change(call.db, parcel, {
        ...(companyName(call.number('companyId')) && broughtBy(call, call.number('companyId'), parcel)),
        ...(call.has('recipientName') && { recipientName: call.text('recipientName') }),
        ...(call.has('recipientMobile') && { recipientMobile: call.text('recipientMobile') }),
      });
    }
  },

  'parcelApi/modifyParcelInfo.do'(call: Call) {
    for (const parcel of parcelsOf(call, 'parcelId')) {
      requireInStock(parcel);
      if (call.has('num')) changeCode(call, parcel);
      // Asks whether the field was sent, not whether it has text: an absent waybill stays as it
      // is, but an empty one is refused.
      if (call.body.mailNo !== undefined) requireNewMailNo(call, parcel, call.needed('mailNo', '运单号'));
      if (call.has('companyId') && !companyName(call.number('companyId'))) throw new Refusal('快递公司不存在');
      // Later entries win, so the order counts: a courier that the operator names replaces the one
      // that `broughtBy` found for the new company.
      change(call.db, parcel, {
        ...Object.fromEntries(
          (['mailNo', 'recipientName', 'recipientMobile', 'comment'] as const)
            .filter(name => call.body[name] !== undefined)
            .map(name => [name, call.text(name).trim()]),
        ),
        ...(call.has('companyId') && broughtBy(call, call.number('companyId'), parcel)),
        ...(call.has('expId') && { expId: call.number('expId') }),
        ...(call.has('takeType') && { sendType: takenBy(call.choice('takeType', '0', '1'), parcel) }),
      });
    }
  },

  'parcelApi/addComment.do'(call: Call) {
    // The state isn't checked, so parcels that have left can be commented too. An empty text
    // clears the comment.
    for (const parcel of parcelsOf(call)) change(call.db, parcel, { comment: call.text('content') });
  },

  /** The data centre shows them by kind: 1 hand-out, 2 label, 3 problem. */
  'parcelApi/updateParcelPic.do'(call: Call) {
    const column = pictureColumns[call.choice('type', '1', '2', '3')]!;
    for (const parcel of parcelsOf(call, 'parcelId')) {
      // Pictures are kept as one text joined by commas. Splitting an empty column gives one empty
      // entry, which has to go or the count below would be wrong.
      const known = parcel[column].split(',').filter(Boolean);
      const pictures = new Set([...known, ...call.texts('signPic')]);
      // No growth means nothing new. With "a,b" known, sending "b" leaves two and is skipped
      // without a log entry, while "b,c" makes three and stores "a,b,c".
      if (pictures.size === known.length) continue;
      change(call.db, parcel, { [column]: [...pictures].join(',') });
      if (column === 'putPicUrl') log(call.db, parcel.id, handleType.takePhoto, handler(call));
    }
  },

  'stationParcelSignApi/list.do'(call: Call) {
    const { size, start } = call.page(20);
    // Stands for any sign status. The query tests whether the wanted status is in (4, signStatus):
    // 4 fits all rows, while 1 fits those with status 1. Company 0 works the same way, and the
    // default dates leave their end of the range open.
    const all = 4;
    const companyId = call.number('comId');
    return {
      resultList: call.db
        .all<Parcel>(
          `SELECT * FROM parcel WHERE stationId = ? AND ${waitingSql} AND arriveDay BETWEEN ? AND ? AND ? IN (0, companyId) AND ? IN (${all}, signStatus)
           ORDER BY arriveTimestamp DESC, id DESC LIMIT ? OFFSET ?`,
          call.stationId,
          call.text('startDate') || '0',
          call.text('endDate') || '99999999',
          companyId,
          call.number('status', all),
          size,
          start,
        )
        .map(listedParcel),
    };
  },

  'stationParcelSignApi/sign.do'(call: Call) {
    // Parcels that have left or are signed already drop out quietly. If none remains, the answer
    // counts 0 and nothing is refused.
    const parcels = parcelsOf(call, 'parcelIds').filter(
      ({ parcelStatus: status, signStatus }) => waitingStatuses.includes(status) && signStatus !== 1,
    );
    for (const parcel of parcels) signOnly(call.db, parcel, handler(call));
    return `已签收${parcels.length}件`;
  },
};
