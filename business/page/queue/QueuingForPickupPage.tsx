import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useGate } from '@/app/hooks/useGate';
import { useNavigation } from '@/app/navigation/hooks';
import type { PickTask } from '@/business/domain/types/pickTask';
import { iosBottom } from '@/common/base/screen';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { Icon } from '@/common/components/media/Icon';
import { EdgeShortcuts, Shortcut } from '@/common/components/page/EdgeShortcuts';
import { IconButton } from '@/common/components/inputs/IconButton';
import { ScrollPage } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';
import { SectionTitle } from '@/common/components/rows/SectionTitle';
import { reportTask } from './queueApi';
import { DealingTaskCard, HistoryTaskCard, noHistoryText, NoTasks, WaitingTaskCard } from './TaskCards';
import { useQueueDesk } from './useQueueDesk';

interface QueueParams {
  /** "no" when the counter opened this page. */
  isFirst?: string;
}

/** The desk of the pick-up queue. */
export default function QueuingForPickupPage({ isFirst }: QueueParams) {
  const { openPickup, pickupShortCut, unDealList, dealingList, historyList, startWork, stopWork } = useQueueDesk();
  const [openPickupModal, setOpenPickupModal] = useState(false);
  const { pushTo, popTo } = useNavigation();

  const serve = (taskInfo: PickTask) =>
    void pushTo({ page: 'QueuingTaskListPage', params: { combinedNo: taskInfo.customerMobile, taskInfo } });
  const take = useGate((task: PickTask) => {
    reportTask(task, 'taken');
    serve(task);
  });
  const showParcels = (taskInfo: PickTask) => void pushTo({ page: 'QueuingHistoryListPage', params: { taskInfo } });
  const page = 'HomePickupGoodsPage';
  const openCounter = () => void (isFirst === 'no' ? popTo({ page }) : pushTo({ page, params: { isFirst: 'no' } }));
  const closeDialog = () => setOpenPickupModal(false);
  const confirmStop = () => {
    stopWork();
    closeDialog();
  };

  return (
    <ScrollPage
      title="扫码取件"
      middleRight={
        <IconButton
          name="settings"
          label="设置"
          isBesideTitle
          onPress={() => void pushTo({ page: 'QueuingForPickupSettingPage' })}
        />
      }
      right={
        <IconButton
          name="queuingForPickup"
          label="查件二维码"
          onPress={() => void pushTo({ page: 'CheckParcelQrcodePage' })}
        />
      }
      contentStyle={pickupShortCut && styles.aboveShortcut}
      footer={
        <>
          {pickupShortCut && (
            <View style={styles.edge} pointerEvents="box-none">
              <EdgeShortcuts>
                <Shortcut icon="out" title="返回出库" onPress={openCounter} />
              </EdgeShortcuts>
            </View>
          )}
          <AlertDialog
            visible={openPickupModal}
            hiddenTitle
            content="收工后新任务不再推送"
            onCancel={closeDialog}
            button={[
              { text: '取消' },
              { text: '收工', textStyle: { color: ThemeColors.getThemeColor() }, onPress: confirmStop },
            ]}
          />
        </>
      }
    >
      <Spacer />
      <WorkStatus isAtWork={openPickup} onPress={openPickup ? () => setOpenPickupModal(true) : startWork} />

      <Spacer />
      <SectionTitle title="处理中" />
      {dealingList.map(task => (
        <DealingTaskCard key={task.id} item={task} onPress={() => serve(task)} />
      ))}
      {!dealingList.length && <NoTasks text="暂无处理中的包裹！" />}

      <Spacer />
      <SectionTitle title="待处理" />
      {unDealList.map(task => (
        <WaitingTaskCard key={task.id} item={task} onPress={() => take(task)} />
      ))}
      {!unDealList.length && <NoTasks text="暂无待处理的包裹！" />}

      <Spacer />
      <SectionTitle
        title="处理历史"
        rightComponent={
          <TouchableOpacity
            style={styles.more}
            onPress={() => void pushTo({ page: 'QueuingHistoryTaskPage' })}
            accessibilityRole="button"
            accessibilityLabel="更多历史"
          >
            {historyList.length > 0 && <Text style={styles.moreText}>更多 》</Text>}
          </TouchableOpacity>
        }
      />
      {historyList.map(task => (
        <HistoryTaskCard key={task.id} item={task} onPress={() => showParcels(task)} />
      ))}
      {!historyList.length && <NoTasks text={noHistoryText} />}
    </ScrollPage>
  );
}

function WorkStatus({ isAtWork, onPress }: { isAtWork: boolean; onPress: () => void }) {
  const color = StateColors[isAtWork ? 'success' : 'warning'].text;
  return (
    <View style={styles.status}>
      <Icon name={isAtWork ? 'ok' : 'warn'} size={16} color={color} />
      <Text style={[styles.statusText, { color }]}>
        {isAtWork ? '已开工，请及时处理扫码取件任务哦~' : '未开工无法接收新的取件需求，马上开工吧'}
      </Text>
      <ThemeButton
        title={isAtWork ? '收工' : '开工'}
        style={styles.work}
        titleStyle={styles.workTitle}
        onPress={onPress}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  status: { flexDirection: 'row', alignItems: 'center', gap: 5, padding: 10, backgroundColor: 'white' },
  statusText: { flex: 1, fontSize: 13, lineHeight: 18 },
  work: { width: 64 },
  workTitle: { color: 'white' },
  more: { width: 88, height: 50, alignItems: 'flex-end', justifyContent: 'center' },
  moreText: { fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  edge: { ...StyleSheet.absoluteFill, bottom: iosBottom },
  aboveShortcut: { paddingBottom: 70 + iosBottom },
});
