/*
 * Shows a modal in which a pick-up code is put together: wheels choose the part in front, a text
 * field takes the number. It keeps no state of its own. Turns and typing go to the `turn` and
 * `type` it is given, and what it draws comes from `editor`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { MultiWheelPickerModal } from '@/common/components/pickers/MultiWheelPickerModal';
import { settingParcelEncodeType } from '@/business/domain/codes';
import { createPickerData, typedPart } from './numberEditor';
import type { NumberEditing } from './useNumberEditor';

interface NumberSheetProps extends NumberEditing {
  /** After a shelf no sixth digit is taken, however the station numbers, unless the parcel has one. */
  isShortAfterShelf?: boolean;
}

/** Composes a pick-up code from wheels and a typed number. */
export function NumberSheet({ openMenu, editor, turn, type, cancel, save, isShortAfterShelf }: NumberSheetProps) {
  // Serial numbering allows six digits, otherwise five, and `isShortAfterShelf` brings a code with
  // a shelf back to five. `storedLength` can only raise the limit: with 7 stored the field takes
  // 7, so an existing number still fits.
  const isSerial = useAppSelector(
    ({ setting }) => setting.rkSettingData.parcelEncodeType === settingParcelEncodeType.serialNumber,
  );
  // Has to stay below the selector, as React needs the same hooks on every render.
  if (!openMenu) return null; // each opening has new wheels
  // With a shelf, type "A", rack 3 and layer 2 read "A3-2-" before the field; without one, only
  // "A" is shown.
  const { hasShelf, parcelNumType, parcelNumRack, parcelNumLayer } = editor;
  return (
    <MultiWheelPickerModal
      visible
      pickerData={createPickerData(editor)}
      onItemSelect={(resetIndex, { index, title }) => turn(() => resetIndex(0), index, title)}
      cancelPress={cancel}
      confirmPress={save}
      confirmTextStyle={[styles.confirm, { color: ThemeColors.getThemeColor() }]}
      topMidEl={
        <View style={styles.code}>
          <Text allowFontScaling={false} style={styles.text}>
            {hasShelf ? `${parcelNumType}${parcelNumRack}-${parcelNumLayer}-` : parcelNumType}
          </Text>
          <BaseTextInput
            allowFontScaling={false}
            style={styles.field}
            value={editor[typedPart(editor)]}
            keyboardType="numeric"
            maxLength={Math.max(isSerial && !(hasShelf && isShortAfterShelf) ? 6 : 5, editor.storedLength)}
            returnKeyType="done"
            accessibilityLabel="编号"
            onChangeText={type}
          />
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  code: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  text: {
    fontSize: 20,
    lineHeight: 24,
    fontWeight: '700',
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
  },
  field: {
    width: 94,
    height: 34,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: ThemeColors.lightAssistColor,
    fontSize: 20,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
  },
  confirm: { fontWeight: '700' },
});
