/*
 * Loads today's printed ranges for the station and lists them under a row that opens the letter
 * picker. Confirming a letter changes type, which is both the filter of the request and the key of
 * the load, so the list follows the choice.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { formatArray } from '@/app/format/json';
import { useLoad } from '@/app/hooks/useLoad';
import { queryPrintLabelApi } from '@/app/request/commonApi';
import { useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import type { PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { HorizontalLine } from '@/common/components/rows/lines';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { LetterPicker } from '@/business/components/inboundForm/PrefixCell';

/** The ranges that were printed today, all or those of one letter. */
export function TodaysRuns() {
  const stationId = String(useStationId());
  const letters = useRef<PickerPanelHandle>(null);
  // Keeps the full name from the picker for display; empty means all types, as the row's fallback
  // text says.
  const [selectSearchType, setSelectSearchType] = useState('');
  // The request takes just the letter: 'A普通' gives 'A', and an empty name gives an empty type,
  // which asks for all.
  const type = selectSearchType.charAt(0);
  const { data: printRecordList } = useLoad(() => queryPrintLabelApi({ stationId, type }), { key: type });
  return (
    <>
      <SettingGroup
        rows={[
          {
            title: '今日打印记录',
            value: selectSearchType || '全部类型',
            right: <Icon name="triangle-down" size={20} color={ThemeColors.darkAssistColor} />,
            onPress: () => letters.current?.show(),
          },
        ]}
      />
      {formatArray(printRecordList).map(({ label, addTime }, index) => (
        <View key={index} style={styles.record}>
          <HorizontalLine top={0} left={10} right={0} />
          <Text style={styles.label}>{label}</Text>
          <Text style={styles.time}>{addTime}</Text>
        </View>
      ))}
      <LetterPicker ref={letters} chosen={type} onConfirm={([name = '']) => setSelectSearchType(name)} />
    </>
  );
}

/**
 * Digits of equal width keep the times lined up from row to row.
 */
const styles = StyleSheet.create({
  record: { height: 40, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10, backgroundColor: 'white' },
  label: { flex: 1, fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  time: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor, fontVariant: ['tabular-nums'] },
});
