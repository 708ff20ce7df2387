/*
 * Draws the form row that holds the parcel's pick-up code, plus a printer button that a form can
 * put at its end. Values come out of the engine through `useInboundState`, and typing or picking
 * goes back through `engine.numbers` and `engine.setNow`, so the row keeps no state of its own.
 * The station's settings from the store decide whether the day is shown and how long the number
 * may be.
 */
import dayjs from 'dayjs';
import { useSyncExternalStore, type ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { NumberField } from '@/business/components/inboundForm/fields';
import { PanelRow } from '@/business/components/inboundForm/PanelRow';
import { PrefixCell } from '@/business/components/inboundForm/PrefixCell';
import { modeOf } from '@/business/domain/pickupCode/modes';
import { getNumberLength, getNumberPlaceholder, showDateNumber } from '@/business/domain/pickupCode/numbering';
import type { InboundEngine } from './engine/InboundEngine';
import { useInboundState } from './useInboundState';

/**
 * Two digits, so the fifth of a month gives "05". The result is a plain string, so
 * `useSyncExternalStore` sees two readings on the same day as equal.
 */
const dayOfMonth = () => dayjs().format('DD');

/** The pick-up code that the parcel gets: letter and shelf, the day, the number. `children` end the row. */
export function CodeRow({ engine, children }: { engine: InboundEngine; children?: ReactNode }) {
  // Spread whole into `PrefixCell`, so the names selected here double as its prop names.
  const prefix = useInboundState(engine, 'selectPickerValue', 'shelfInfoList', 'pickerNumberModal');
  const { autoNumber } = useInboundState(engine, 'autoNumber');
  const rkSettingData = useAppSelector(({ setting }) => setting.rkSettingData);
  // The day is read again at each notice from `renders` and at each render, so it changes with the
  // first of these after midnight, not on the stroke.
  const day = useSyncExternalStore(engine.renders.subscribe, dayOfMonth); // the page may stay open past midnight
  // With a shelf in the code the day reads "- 05", without one, or with an unknown mode, just
  // "05".
  return (
    <PanelRow isLast>
      <PrefixCell
        {...prefix}
        selectPicker={engine.numbers.selectPicker}
        setPickerNumberModal={pickerNumberModal => engine.setNow({ pickerNumberModal })}
      />
      {showDateNumber(rkSettingData) && (
        <Text style={styles.day}>
          {modeOf(rkSettingData.parcelEncodeType)?.hasShelf ? '- ' : ''}
          {day}
        </Text>
      )}
      <NumberField
        value={autoNumber}
        placeholder={getNumberPlaceholder({ rkSettingData })}
        maxLength={getNumberLength(rkSettingData)}
        onChangeText={engine.numbers.type}
      />
      {children}
    </PanelRow>
  );
}

/**
 * Opens the label page without handing over a parcel or a code.
 */
export const PrinterCell = ({ engine }: { engine: InboundEngine }) => (
  <TouchableOpacity
    style={styles.printer}
    onPress={() => engine.services.pushTo('PrintLabelPage')}
    accessibilityRole="button"
    accessibilityLabel="打印标签"
  >
    <Icon name="printer" size={22} color={ThemeColors.contentColor} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  day: {
    marginRight: 12,
    fontSize: 22,
    lineHeight: 30,
    color: ThemeColors.contentColor,
    fontVariant: ['tabular-nums'],
  },
  printer: { width: 52, height: 48, paddingRight: 15, alignItems: 'flex-end', justifyContent: 'center' },
});
