/*
 * Draws the form for a range of codes and passes its edits and the print press to the caller. The
 * range itself isn't kept here: it comes in with change and print, whose types follow
 * useLabelRange, and the local state only tells which dialogs are open. The station's settings
 * decide whether a prefix and the day stand before the numbers and how long a number may be. The
 * preview shows the same sample component as the label page, not the codes typed here.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { CenterModal } from '@/common/components/dialogs/CenterModal';
import { IconButton } from '@/common/components/inputs/IconButton';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { NumberField } from '@/business/components/inboundForm/fields';
import { PrefixCell } from '@/business/components/inboundForm/PrefixCell';
import { useShelves } from '@/business/components/shelf/useShelves';
import { getNumberLength, showChar, showDateNumber } from '@/business/domain/pickupCode/numbering';
import { PickupSample } from './samples';
import type { useLabelRange } from './useLabelRange';

/** Which codes are printed ahead, and the button that prints them. */
export function RangeSection({ range, dayOfMonth, change, print }: ReturnType<typeof useLabelRange>) {
  const rkSettingData = useAppSelector(({ setting }) => setting.rkSettingData);
  const shelfInfoList = useShelves();
  // PrefixCell gets both the flag and its setter, so its picker is opened and closed through this
  // state.
  const [pickerNumberModal, setPickerNumberModal] = useState(false);
  const [showModalView, setShowModalView] = useState(false);
  // Decides on the prefix cell and also on the dash before the day: for day 07 the text is '- 07 '
  // with a prefix and ' 07 ' without.
  const hasPrefix = showChar(rkSettingData);
  // Both number fields come from here and differ by key. An edit passes just its own key to
  // change, so the other number and the prefix aren't sent along. The text is handed on unparsed:
  // in labelRange, faultOf turns down anything but digits, and codesOf converts to numbers, which
  // drops leading zeros, so '009' counts as 9.
  const field = (name: 'startNumber' | 'endNumber', title: string) => (
    <View style={styles.column}>
      <Text style={styles.caption}>{title}</Text>
      <View style={styles.line}>
        <NumberField
          style={styles.number}
          accessibilityLabel={title}
          value={range[name]}
          maxLength={getNumberLength(rkSettingData)}
          onChangeText={text => change({ [name]: text })}
        />
      </View>
    </View>
  );
  return (
    <View style={styles.section}>
      <View style={styles.fields}>
        {hasPrefix && (
          <View style={styles.prefix}>
            <Text style={styles.caption}>类别</Text>
            <View style={styles.line}>
              <PrefixCell
                selectPickerValue={range.selectPickerValue}
                shelfInfoList={shelfInfoList}
                selectPicker={selectPickerValue => change({ selectPickerValue })}
                pickerNumberModal={pickerNumberModal}
                setPickerNumberModal={setPickerNumberModal}
              />
            </View>
          </View>
        )}
        {showDateNumber(rkSettingData) && (
          <Text style={styles.between}>{`${hasPrefix ? '-' : ''} ${dayOfMonth} `}</Text>
        )}
        {field('startNumber', '起始编号')}
        <Text style={[styles.between, styles.dash]}>-</Text>
        {field('endNumber', '结束编号')}
      </View>
      <ThemeButton title="确定打印" titleStyle={styles.white} onPress={print} />
      <TouchableOpacity style={styles.link} onPress={() => setShowModalView(true)} accessibilityRole="button">
        <Text style={styles.linkText}>打印预览</Text>
      </TouchableOpacity>
      <CenterModal visible={showModalView} onCancel={() => setShowModalView(false)} style={styles.dialog}>
        <IconButton
          name="close"
          size={22}
          color={ThemeColors.contentColor}
          style={styles.close}
          onPress={() => setShowModalView(false)}
          label="关闭"
        />
        <PickupSample />
      </CenterModal>
    </View>
  );
}

/**
 * The columns carry a caption above their 44-high line, while the day and the dash have none.
 * Aligning to the bottom with a line height of 44 puts them level with the inputs, so these
 * heights have to change together.
 */
const styles = StyleSheet.create({
  section: { marginTop: 10, paddingTop: 10, paddingHorizontal: 15, backgroundColor: 'white' },
  fields: { flexDirection: 'row', alignItems: 'flex-end', marginBottom: 15 },
  prefix: { gap: 5 },
  column: { flex: 1, gap: 5 },
  caption: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  line: { height: 44, flexDirection: 'row', alignItems: 'center' },
  number: { height: 44, borderRadius: 4, fontSize: 18, textAlign: 'center', backgroundColor: ThemeColors.inputBgColor },
  between: { fontSize: 18, lineHeight: 44, color: ThemeColors.contentColor },
  dash: { marginHorizontal: 8 },
  white: { color: 'white' },
  link: { alignSelf: 'center', height: 44, paddingHorizontal: 20, justifyContent: 'center' },
  linkText: { fontSize: 14, lineHeight: 20, color: StateColors.information.text },
  dialog: { width: 290, alignItems: 'center', paddingBottom: 25, borderRadius: 10 },
  close: { alignSelf: 'flex-end' },
});
