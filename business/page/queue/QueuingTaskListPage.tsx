import { FlatList, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { HandOutBar } from '@/business/components/parcel/HandOutBar';
import { ProblemDialog, ReasonLine } from '@/business/components/parcel/ProblemDialog';
import { ReasonBoxes } from '@/business/components/parcel/ReasonBoxes';
import { ParcelRow } from '@/business/components/parcel/ParcelRow';
import { pickupRemarks } from '@/business/domain/parcel/outStore';
import { ThemeColors } from '@/common/base/theme';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { Icon } from '@/common/components/media/Icon';
import { NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';
import { useQueueTask, type QueueTaskParams } from './useQueueTask';

/** One queued customer's parcels. */
export default function QueuingTaskListPage(params: QueueTaskParams) {
  const { parcels, selection, ...task } = useQueueTask(params);
  const color = ThemeColors.getThemeColor();
  return (
    <Page
      title="结束任务"
      right={<NavRightButton title="结束任务" style={styles.end} titleStyle={styles.endTitle} onPress={task.endTask} />}
    >
      <View style={styles.band}>
        <Text style={[styles.code, { color }]}>{`${params.taskInfo.code}号处理中`}</Text>
        <TouchableOpacity
          style={[styles.call, { borderColor: color }]}
          onPress={task.callOut}
          accessibilityRole="button"
        >
          <Icon name="speaker" size={20} color={color} />
          <Text style={[styles.callTitle, { color }]}>点击叫号</Text>
        </TouchableOpacity>
      </View>
      <View style={styles.list}>
        <FlatList
          data={parcels.map(parcel => ({ ...parcel, isSelected: selection.isSelected(parcel) }))}
          keyExtractor={({ parcelId }) => String(parcelId)}
          renderItem={({ item }) => (
            <ParcelRow
              item={item}
              isCanSelect
              itemOnPress={undefined}
              itemBatchSelectPress={() => selection.toggle(item)}
            />
          )}
          contentContainerStyle={styles.rows}
          ListEmptyComponent={<EmptyRecords {...task.loaded} emptyTitle="暂无相关数据~" />}
          ItemSeparatorComponent={Spacer}
        />
        <TouchableOpacity
          style={styles.remark}
          activeOpacity={0.7}
          onPress={task.openRemark}
          accessibilityRole="button"
        >
          <Icon name="edit" size={20} color={ThemeColors.titleColor} accentColor={color} />
          <Text style={styles.remarkTitle}>备注</Text>
        </TouchableOpacity>
      </View>
      <HandOutBar
        selected={selection.selected.length}
        total={parcels.length}
        onPressAll={selection.toggleAll}
        plain={{ title: '问题件', color, onPress: task.openProblem }}
        main={{ title: '确认出库', onPress: task.handOut }}
      />
      <ProblemDialog {...task.problemDialog} />
      <RemarkChoice {...task.remarkDialog} />
    </Page>
  );
}

/** "取消" drops the remark; a tap beside the dialog keeps it. */
function RemarkChoice({
  visible,
  remark,
  onChoose,
  onClose,
  onConfirm,
}: ReturnType<typeof useQueueTask>['remarkDialog']) {
  const closing = (act: () => void) => () => {
    onClose();
    act();
  };
  return (
    <CommonDialog
      visible={visible}
      hiddenTitle
      onCancel={onClose}
      buttons={[
        { text: '取消', onPress: closing(() => onChoose('')) },
        { text: '确定', onPress: closing(onConfirm) },
      ]}
    >
      <View style={styles.remarks}>
        <ReasonBoxes
          reasons={pickupRemarks}
          chosen={pickupRemarks.findIndex(text => text === remark)}
          onChoose={place => onChoose(pickupRemarks[place] ?? '')}
        />
      </View>
      <ReasonLine text={remark} />
    </CommonDialog>
  );
}

const styles = StyleSheet.create({
  end: {
    height: 30,
    marginRight: 10,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: ThemeColors.lightAssistColor,
  },
  endTitle: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: 10,
    backgroundColor: 'white',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: ThemeColors.lineColor,
  },
  code: { fontSize: 26, lineHeight: 36, fontWeight: '700' },
  call: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 15,
    borderWidth: 1,
    borderRadius: 4,
  },
  callTitle: { fontSize: 16, lineHeight: 22, fontWeight: '700' },
  list: { flex: 1 },
  rows: { paddingTop: 10, paddingBottom: 86 },
  remark: {
    position: 'absolute',
    right: 15,
    bottom: 15,
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.2)',
  },
  remarkTitle: { fontSize: 12, lineHeight: 16, color: ThemeColors.titleColor },
  remarks: { paddingTop: 20, paddingHorizontal: 20 },
});
