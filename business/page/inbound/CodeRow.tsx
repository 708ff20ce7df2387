import dayjs from 'dayjs';
import { useRef, useSyncExternalStore } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { Icon } from '@/common/components/media/Icon';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { modeOf } from '@/business/domain/pickupCode/modes';
import {
  getFormatSelectPickerTitle,
  getNumberPlaceholder,
  showChar,
  showDateNumber,
} from '@/business/domain/pickupCode/numbering';
import { labelTypeNames } from '@/business/domain/shelf/labelTypes';
import type { InboundEngine } from './engine/InboundEngine';
import { PanelRow } from './PanelRow';
import { useInboundState } from './useInboundState';

const dayOfMonth = () => dayjs().format('DD');

/** The pick-up code that the parcel gets: letter and shelf, the day, the number. */
export function CodeRow({ engine }: { engine: InboundEngine }) {
  const { selectPickerValue, autoNumber } = useInboundState(engine, 'selectPickerValue', 'autoNumber');
  const rkSettingData = useAppSelector(({ setting }) => setting.rkSettingData);
  const day = useSyncExternalStore(engine.subscribe, dayOfMonth); // the page may stay open past midnight
  const letters = useRef<PickerPanelHandle>(null);
  const hasShelf = modeOf(rkSettingData.parcelEncodeType)?.hasShelf;
  const pick = () => (hasShelf ? engine.set({ pickerNumberModal: true }) : letters.current?.show());
  return (
    <PanelRow isLast>
      {showChar(rkSettingData) && (
        <TouchableOpacity style={styles.prefix} onPress={pick} accessibilityRole="button" accessibilityLabel="选择货架">
          <Text numberOfLines={1} style={styles.prefixText}>
            {getFormatSelectPickerTitle({ selectPickerValue, rkSettingData })}
          </Text>
          <Icon name="triangle-down" size={20} color={ThemeColors.titleColor} />
        </TouchableOpacity>
      )}
      {showDateNumber(rkSettingData) && (
        <Text style={styles.day}>
          {hasShelf ? '- ' : ''}
          {day}
        </Text>
      )}
      <BaseTextInput
        style={[styles.number, autoNumber === '' && styles.noNumber]}
        value={autoNumber}
        placeholder={getNumberPlaceholder({ rkSettingData })}
        placeholderTextColor={ThemeColors.fontGray}
        keyboardType="numeric"
        maxLength={rkSettingData.parcelEncodeType === '1' ? 6 : 5}
        clearButtonMode="never"
        accessibilityLabel="包裹编号"
        onChangeText={engine.numbers.type}
      />
      <TouchableOpacity
        style={styles.printer}
        onPress={() => engine.services.pushTo('PrintLabelPage')}
        accessibilityRole="button"
        accessibilityLabel="打印标签"
      >
        <Icon name="printer" size={22} color={ThemeColors.contentColor} />
      </TouchableOpacity>
      <PickerPanel
        ref={letters}
        pickerTitleText="货编标志位"
        pickerData={[...labelTypeNames]}
        selectedValue={labelTypeNames.filter(name => name.startsWith(selectPickerValue[0]?.charAt(0) ?? 'A'))}
        onConfirm={engine.numbers.selectPicker}
      />
    </PanelRow>
  );
}

const styles = StyleSheet.create({
  prefix: {
    minWidth: 74,
    height: 34,
    marginRight: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    paddingLeft: 10,
    paddingRight: 5,
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
  },
  prefixText: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
  day: {
    marginRight: 12,
    fontSize: 22,
    lineHeight: 30,
    color: ThemeColors.contentColor,
    fontVariant: ['tabular-nums'],
  },
  number: {
    flex: 1,
    minWidth: 0,
    height: 48,
    fontSize: 22,
    fontWeight: '700',
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
  },
  noNumber: { fontSize: 16, fontWeight: '400' },
  printer: { width: 52, height: 48, paddingRight: 15, alignItems: 'flex-end', justifyContent: 'center' },
});
