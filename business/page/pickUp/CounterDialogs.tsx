import { Text, TouchableOpacity, View } from 'react-native';
import { PlatformStyleSheet, ThemeColors } from '../../../common/base/theme';
import { BaseTextInput } from '../../../common/components/BaseTextInput';
import { CommonDialog } from '../../../common/components/CommonDialog';
import { pickupRemarks } from '../../domain/parcel/outStore';
import type { CounterState, PickupCounter } from './PickupCounter';

interface CounterDialogsProps {
  counter: PickupCounter;
  state: CounterState;
}

/** Who took the parcels, and why problem parcels go back. */
export function CounterDialogs({ counter, state }: CounterDialogsProps) {
  const { waitTakeModel, waitTakeCommit, commitSelectIndex, inputShelfModal, comment } = state;
  const themeColor = ThemeColors.getThemeColor();
  return (
    <>
      <CommonDialog
        visible={waitTakeModel}
        hiddenTitle
        onCancel={counter.closeRemark}
        buttons={[
          { text: '取消', onPress: counter.cancelRemark },
          { text: '确定', onPress: () => void counter.confirmRemark(), textStyle: styles.confirm },
        ]}>
        <View style={styles.remarks}>
          {pickupRemarks.map((remark, place) => {
            const isChosen = place === commitSelectIndex && remark === waitTakeCommit;
            return (
              <TouchableOpacity
                key={remark}
                style={[styles.remark, isChosen && { borderColor: themeColor }]}
                onPress={() => counter.chooseRemark(place)}
                accessibilityRole="radio"
                aria-checked={isChosen}>
                <Text style={[styles.remarkText, isChosen && { color: themeColor }]}>{remark}</Text>
              </TouchableOpacity>
            );
          })}
          <BaseTextInput style={[styles.field, styles.wide]} value={waitTakeCommit} maxLength={6} placeholder="备注(不超过6个字)" onChangeText={counter.typeRemark} />
        </View>
      </CommonDialog>
      <CommonDialog
        visible={inputShelfModal}
        title="确定要退回吗？"
        onCancel={counter.closeReturn}
        buttons={[
          { text: '取消', onPress: counter.closeReturn },
          { text: '确定', onPress: () => void counter.confirmReturn(), textStyle: styles.confirm },
        ]}>
        <BaseTextInput style={[styles.field, styles.alone]} value={comment} autoFocus placeholder="请输入备注" onChangeText={counter.typeReturn} />
      </CommonDialog>
    </>
  );
}

const styles = PlatformStyleSheet.create({
  remarks: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, padding: 20 },
  remark: { width: 120, height: 44, borderWidth: 1, borderRadius: 4, borderColor: ThemeColors.lineColor, alignItems: 'center', justifyContent: 'center' },
  remarkText: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor, includeFontPadding: false },
  field: { height: 44, paddingHorizontal: 12, borderRadius: 4, fontSize: 15, backgroundColor: ThemeColors.inputBgColor },
  wide: { width: '100%' },
  alone: { margin: 20 },
  confirm: { fontWeight: '700' },
});
