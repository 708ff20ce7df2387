/*
 * Answers the app's requests about a station's queue: open tasks split into waiting and started
 * ones, finished tasks page by page, and whether the station is at work. Both listing operations
 * check the body's signature before they read any task.
 */
import { pickTaskSign } from '@/app/request/signature';
import type { PickTaskHistory, PickTaskLists } from '@/business/domain/types/pickTask';
import { Request, type Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { sameText } from '@/station/plumbing/secrets';
import { openTasks, tasksSql, type PickTask } from './pickTasks';

/** The business record of a request whose body is signed with its caller's password digest. */
function signedRecord(call: Call) {
  // The signature covers these five values alone, so signedRecord answers only what stands in
  // bizData.
  const fields = {
    bizData: call.text('bizData'),
    userId: call.text('userId'),
    clientCode: call.text('clientCode'),
    clientId: call.text('clientId'),
    timestamp: call.text('timestamp'),
  };
  const sign = pickTaskSign(fields, call.platform.seal.open(call.login.sealedDigest));
  if (!sameText(call.text('sign'), sign)) throw new Refusal('签名不正确', '401');
  try {
    // Object() makes an empty record of a JSON null, which would otherwise have no fields to read.
    return new Request(call.platform, call.origin, Object(JSON.parse(fields.bizData)) as Record<string, unknown>);
  } catch {
    throw new Refusal('参数bizData不正确');
  }
}

/**
 * The id settles the order of tasks with the same endTime, so pages agree on it.
 */
const finished = ({ db, stationId }: Call, { size, start }: { size: number; start: number }) =>
  db.all<PickTask>(
    `${tasksSql} AND endTime IS NOT NULL ORDER BY endTime DESC, id DESC LIMIT ? OFFSET ?`,
    stationId,
    size,
    start,
  );

export const taskLists = {
  getPickTaskList(call: Call): PickTaskLists {
    // Called for its check alone; the record isn't used.
    signedRecord(call);
    const open = openTasks(call.db, call.stationId);
    return {
      unDeal: open.filter(task => task.startTime === null),
      dealing: open.filter(task => task.startTime !== null),
      history: finished(call, { size: 5, start: 0 }),
    };
  },

  getHistoryPickTaskList: (call: Call): PickTaskHistory => ({
    resultList: finished(call, signedRecord(call).page(10)),
  }),

  'smartApi/setPickStationWorkStatus.do'(call: Call) {
    // Status 2 means at work, 1 means not.
    call.platform.queue.setAtWork(call.stationId, call.text('clientCode'), call.choice('status', '1', '2') === '2');
  },
};
