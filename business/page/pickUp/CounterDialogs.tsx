/*
 * Draws two dialogs from the counter's state and sends each press and keystroke back to the
 * counter, holding nothing itself. Closing the remark dialog and cancelling it are different
 * calls: a closed remark still goes with the next hand-out, a cancelled one is dropped. Confirming
 * runs without being awaited here, so the dialog closes when the state says so.
 */
import { View } from 'react-native';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { ReasonBoxes } from '@/business/components/parcel/ReasonBoxes';
import { RemarkDialog } from '@/business/components/parcel/RemarkDialog';
import { pickupRemarks } from '@/business/domain/parcel/outStore';
import type { CounterState, PickupCounter } from './PickupCounter';

interface CounterDialogsProps {
  counter: PickupCounter;
  state: CounterState;
}

/** Who took the parcels, and why problem parcels go back. */
export function CounterDialogs({ counter, state }: CounterDialogsProps) {
  // A reason is ticked only while the text equals it. After the choice of index 2 the text is
  // '父母代收' and the third box is ticked; once '放门口' is typed over it, the index no longer matches
  // and no box is ticked.
  const { waitTakeModel, waitTakeCommit, commitSelectIndex, inputShelfModal, comment } = state;
  return (
    <>
      <CommonDialog
        visible={waitTakeModel}
        hiddenTitle
        onCancel={counter.closeRemark}
        buttons={[
          { text: '取消', onPress: counter.cancelRemark },
          { text: '确定', onPress: () => void counter.confirmRemark() },
        ]}
      >
        <View style={styles.remarks}>
          <ReasonBoxes
            reasons={pickupRemarks}
            chosen={pickupRemarks[commitSelectIndex] === waitTakeCommit ? commitSelectIndex : undefined}
            onChoose={counter.chooseRemark}
          />
          <BaseTextInput
            style={styles.field}
            value={waitTakeCommit}
            maxLength={6}
            placeholder="备注(不超过6个字)"
            onChangeText={counter.typeRemark}
          />
        </View>
      </CommonDialog>
      <RemarkDialog
        visible={inputShelfModal}
        title="确定要退回吗？"
        placeholder="请输入备注"
        autoFocus
        comment={comment}
        onChange={counter.typeReturn}
        onCancel={counter.closeReturn}
        onConfirm={() => void counter.confirmReturn()}
      />
    </>
  );
}

const styles = PlatformStyleSheet.create({
  remarks: { gap: 10, padding: 20 },
  field: {
    height: 44,
    paddingHorizontal: 12,
    borderRadius: 4,
    fontSize: 15,
    backgroundColor: ThemeColors.inputBgColor,
  },
});
