/*
 * Keeps the draft of a waybill number and its courier, and returns the dialog together with the
 * function that opens it. Opening copies the order's courier into the draft; typing, scanning and
 * picking a company change that draft, and confirming hands it to onFill. The order itself is not
 * touched, and sending the number is left to the caller, who must also render the returned dialog.
 */
import { useRef, useState } from 'react';
import { Text, TouchableOpacity, View, StyleSheet } from 'react-native';
import { useScanText } from '@/app/device/useScanText';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import type { SendCourier, SendOrder } from '@/business/domain/types/sendOperations';
import { IconButton } from '@/common/components/inputs/IconButton';
import { queryDeliveryCompanyAction } from '@/business/domain/company/companyApi';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { Icon } from '@/common/components/media/Icon';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { look } from '../parts/look';

/** The dialog in which a waybill number is filled in afterwards. */
export function useBackFill(
  order: Partial<SendOrder>,
  onFill: (fields: { expressId: string; expressNum: string }) => void,
) {
  const ask = useAsk();
  // The empty default lets the dialog open before the companies have arrived, or without them: the
  // order's own courier stands in the draft and the picker merely has no rows.
  const { data: companies = [] } = useLoad(() => ask(queryDeliveryCompanyAction, {}), { onEachAppear: true });
  // Undefined means the dialog is closed, so draft and visibility cannot disagree and closing
  // discards what was typed.
  const [form, setForm] = useState<SendCourier & { expressNum: string }>();
  const picker = useRef<PickerPanelHandle>(null);

  // Also receives the result of a scan, which therefore opens the dialog with the number already
  // filled in.
  const open = (expressNum = '') =>
    setForm({ companyId: order.expressId ?? '', companyName: order.expressName ?? '', expressNum });
  const close = () => setForm(undefined);
  const scan = useScanText('', open);
  const confirm = () => {
    // Returns before close, so the draft survives a missing number.
    if (!form?.expressNum) return Toast.showShortBottom('请输入运单号~');
    close();
    // Still has the values after close(), because `form` is the constant of this render and
    // setting state does not alter it. The id is turned into text as onFill requires.
    onFill({ expressId: String(form.companyId), expressNum: form.expressNum });
  };

  // The picker knows only names, so the chosen one is looked up in the companies and the match is
  // spread over the draft, replacing id and name together. A name without a match spreads
  // undefined, which changes nothing; of two equal names the first counts.
  const backFillDialog = form && (
    <CommonDialog
      visible
      title="回填单号"
      onCancel={close}
      buttons={[{ text: '取消' }, { text: '确定', onPress: confirm }]}
    >
      <View style={styles.form}>
        <View style={look.row}>
          <Text style={[look.value, styles.name]}>快递公司</Text>
          <TouchableOpacity
            style={styles.field}
            onPress={() => picker.current?.show([form.companyName])}
            accessibilityRole="button"
          >
            <Text numberOfLines={1} style={[look.value, look.fill]}>
              {form.companyName}
            </Text>
            <Icon name="triangle-down" size={20} color={ThemeColors.contentColor} style={styles.triangle} />
          </TouchableOpacity>
        </View>
        <View style={look.row}>
          <Text style={[look.value, styles.name]}>运单号</Text>
          <View style={styles.field}>
            <BaseTextInput
              style={styles.input}
              accessibilityLabel="运单号"
              autoCapitalize="characters"
              value={form.expressNum}
              onChangeText={expressNum => setForm({ ...form, expressNum })}
            />
            <IconButton
              name="scan"
              size={20}
              label="扫码"
              onPress={() => {
                // The dialog goes away before scanning starts and comes back through `open` when a
                // text has been read.
                close();
                scan();
              }}
            />
          </View>
        </View>
      </View>
      <PickerPanel
        ref={picker}
        pickerType="text"
        pickerTitleText="选择快递公司"
        pickerData={companies.map(({ companyName }) => companyName)}
        onConfirm={([name]) => setForm({ ...form, ...companies.find(({ companyName }) => companyName === name) })}
      />
    </CommonDialog>
  );
  // Wrapped so that an argument from the caller, such as a press event, cannot end up as the
  // waybill number.
  return { backFillOrderPress: () => open(), backFillDialog };
}

const styles = StyleSheet.create({
  form: { gap: 10, paddingHorizontal: 15, paddingVertical: 20 },
  name: { minWidth: 58 },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    paddingLeft: 10,
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
  },
  input: { flex: 1, minWidth: 0, height: 44, fontSize: 14 },
  triangle: { marginRight: 9 },
});
