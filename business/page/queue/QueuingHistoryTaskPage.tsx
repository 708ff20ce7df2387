import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { apiDeps } from '@/app/request/apiDeps';
import { useStationId } from '@/app/store/hooks';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { ScrollPage } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';
import { WebSocketUtils } from '@/native/modules';
import { historyPickTaskListAction, signedRead } from './queueApi';
import { HistoryTaskCard, noHistoryText } from './TaskCards';

/** The ten tasks that were finished last. The service knows this device only once its socket has connected. */
export default function QueuingHistoryTaskPage() {
  const userId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  const { data: tasks, ...list } = useLoad(async () => {
    const { clientId } = apiDeps;
    if (!clientId) return [];
    const clientCode = await WebSocketUtils.getUdid({});
    const request = signedRead({ type: '3', curPage: 1, pageSize: 10 }, { userId, clientCode, clientId });
    return (await ask(historyPickTaskListAction, request))?.resultList ?? [];
  });
  return (
    <ScrollPage title="扫码取件">
      <Spacer />
      {tasks?.map(taskInfo => (
        <HistoryTaskCard
          key={taskInfo.id}
          item={taskInfo}
          onPress={() => void pushTo({ page: 'QueuingHistoryListPage', params: { taskInfo } })}
        />
      ))}
      {!tasks?.length && (
        <EmptyRecords
          records={{ hasFailed: list.hasFailed, reply: tasks }}
          emptyTitle={noHistoryText}
          onRetry={list.reload}
        />
      )}
    </ScrollPage>
  );
}
