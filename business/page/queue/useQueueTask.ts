/*
 * Serves one queued customer: it loads the task's parcels, calls the number out, and hands out,
 * rejects or remarks the selected parcels. Handing out and rejecting end alike: with everything
 * selected the task is reported finished and the page closes, otherwise the remaining parcels are
 * loaded and the customer stays. The selection is what links the parts, since each parcel action
 * works on the parcels ticked when it runs. A remark is saved on its own and also kept here, to go
 * along with the later hand-out.
 */
import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
import { notingRefusal } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useDeviceEvent } from '@/app/navigation/usePageEvent';
import { serverTime } from '@/app/request/serverClock';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { getNumberVoice } from '@/app/voice/phrases';
import { playVoice } from '@/app/voice/playSound';
import { PromptQueue } from '@/app/voice/promptQueue';
import { useProblemDialog } from '@/business/components/parcel/ProblemDialog';
import { firstProblemOf } from '@/business/components/parcel/problemChoice';
import { getOutWay, joinIds, pickPacketOf, pickupRemarks } from '@/business/domain/parcel/outStore';
import {
  addCommentAction,
  pickPacketAction,
  queryParcelByTypeAction,
  rejectPacketAction,
} from '@/business/domain/parcel/parcelApi';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { PickTask } from '@/business/domain/types/pickTask';
import { AppAlert, Toast } from '@/common/base/toast';
import { useSelection } from '@/common/components/lists/useSelection';
import { reportTask } from './queueApi';

export interface QueueTaskParams {
  /** The customer's phone. */
  combinedNo?: string;
  taskInfo: PickTask;
}

const firstProblem = firstProblemOf({ without: '客户拒收', typing: 'never' });

const idOf = ({ parcelId }: ParcelRecord) => parcelId;

/** The task's parcels. They come selected; what is unselected then stays so until a part of them is done with. */
function useTaskParcels({ combinedNo, taskInfo }: QueueTaskParams) {
  const stationId = useStationId();
  const ask = useAsk();
  const search = {
    stationId,
    type: '2',
    boxType: '0',
    taskId: taskInfo.id,
    origin: 'queuingTask',
    parcelStatus: '0,1,3',
  };
  // Without a phone number nothing is asked and the list is empty.
  const load = async (): Promise<ParcelRecord[]> =>
    combinedNo ? await ask(queryParcelByTypeAction, { ...search, combinedNo }) : [];
  const { data, hasFailed, reload, setData } = useLoad(load, { onEachAppear: true });
  const parcels = data ?? [];
  const selection = useSelection(parcels, idOf, { clearsWhen: 'all', startsTicked: true });
  /** Without an answer the rows and their ticks stay as they are. */
  const reloadSelected = async () => {
    // Calls `load` itself instead of `reload`, so that a failed request leaves the function here
    // and the two steps below don't run.
    const found = await load();
    setData(() => found);
    // `parcels` is still the list that this render was made with, not `found`.
    selection.select(parcels);
  };
  return {
    parcels,
    selection,
    reload,
    reloadSelected,
    loaded: { records: { reply: data, hasFailed }, onRetry: reload },
  };
}

function useCallOut({ code }: PickTask) {
  // The initializer runs once per mount, so every call-out of this page goes through the same
  // queue. Repeats are kept because a number may hold the same digit twice in a row.
  const [voice] = useState(() => new PromptQueue({ keepsRepeats: () => true }));
  // What `listen` returns becomes the effect's cleanup, run when the page goes.
  useEffect(() => voice.listen(), [voice]);
  return () => {
    const number = getNumberVoice(code);
    // The pieces of the number come first and the closing phrase last. A code that yields no
    // pieces stays silent, rather than the phrase being spoken without a number.
    if (number.length) [...number, '号请取件'].forEach(voice.playVoiceUtil);
  };
}

/** Serves one queued customer. */
export function useQueueTask(params: QueueTaskParams) {
  const stationId = useStationId();
  const userInfo = useAppSelector(({ user }) => user.userInfo);
  const speaks = useAppSelector(({ parcel }) => parcel.taskPickSetting.pickTaskVoiceRemind === 1);
  const ask = useAsk();
  const closePage = useClosePage();
  const { parcels, selection, reload, reloadSelected, loaded } = useTaskParcels(params);
  const { selected, allSelected } = selection;
  // It goes with the hand-out of its parcels. A problem's reason never does.
  const [remark, setRemark] = useState('');
  // The parcels that were selected when the remark dialog was opened. The ticks may change before
  // the hand-out, so they are kept apart from `selected`.
  const [remarked, setRemarked] = useState<ParcelRecord[]>([]);
  const [isRemarking, setRemarking] = useState(false);

  // Numbers begin anew each day. On a page left open overnight, yesterday's customer would be served for today's first.
  useDeviceEvent('socketReceiverMsg', () => {
    // Any socket message triggers the check, whatever its type. A task created at 23:50 closes the
    // page with the first message after midnight by the server's clock. `createTime` is in
    // seconds, as `dayjs.unix` expects.
    if (!dayjs.unix(params.taskInfo.createTime).isSame(serverTime().earliest, 'day')) closePage();
  });

  // Takes the work as its argument, so that ending, handing out, rejecting and remarking all share
  // one submission.
  const submit = useSubmit((work: () => unknown) => work());
  // The page closes without waiting for the report to be answered.
  const finish = () => {
    reportTask(params.taskInfo, 'finished');
    closePage();
    return 'done';
  };
  // With 5 parcels listed and all 5 ticked, the task is finished. With 3 ticked, the list is
  // loaded again and the page stays open for the other 2. `allSelected` dates from before the
  // action, which is what the choice needs.
  const finishOrReload = () => (allSelected ? finish() : reloadSelected());
  // An empty selection gets a toast, so the wrapped actions can count on at least one parcel.
  const withSelection = (act: () => void) => () => (selected.length ? act() : Toast.showShortBottom('请选择包裹~'));

  const handOut = async () => {
    const request = { ...pickPacketOf(selected, userInfo, { text: remark, parcels: remarked }), outSource: '3' };
    // The voice and the closing or reloading come after this wait, so success isn't announced
    // while the request is still under way.
    await notingRefusal(ask(pickPacketAction, request), reload);
    if (speaks) playVoice('出库成功');
    return finishOrReload();
  };
  const problem = useProblemDialog(
    (status, content) =>
      submit(async () => {
        await ask(rejectPacketAction, {
          stationId,
          status,
          content,
          packetIds: joinIds(selected),
          outWay: getOutWay(),
        });
        // The same ending as for a hand-out: rejected parcels count as dealt with too.
        return finishOrReload();
      }),
    firstProblem,
  );

  return {
    parcels,
    loaded,
    selection,
    callOut: useCallOut(params.taskInfo),
    // Only reports the task and closes the page; parcels that are still listed are neither handed
    // out nor rejected.
    endTask: () => AppAlert.confirm('您确定结束任务吗？', () => submit(finish)),
    handOut: withSelection(() => AppAlert.confirm('您确定要签收选中的包裹吗？', () => submit(handOut))),
    problemDialog: problem.dialog,
    openProblem: withSelection(() => {
      // `handOut` sends whatever `remark` holds, so it is emptied here, lest a remark chosen
      // earlier go along with a hand-out after the problem.
      setRemark('');
      problem.questionPress();
    }),
    openRemark: withSelection(() => {
      // The first of the ready remarks is preset, so confirming without choosing sends that one.
      setRemark(pickupRemarks[0]);
      setRemarked(selected);
      setRemarking(true);
    }),
    remarkDialog: {
      visible: isRemarking,
      remark,
      onChoose: setRemark,
      onClose: () => setRemarking(false),
      onConfirm: () =>
        submit(async () => {
          // Goes to the parcels selected at the moment of confirming. The reload follows only once
          // the comment is accepted, and `remark` keeps its text for the hand-out.
          await ask(addCommentAction, { stationId, packetIds: joinIds(selected), content: remark });
          await reload();
        }),
    },
  };
}
