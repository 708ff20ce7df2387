/*
 * Draws the bar under the inbound form. In single mode it offers a reset and a save button, in
 * batch mode one button that shows the number of collected rows and completes the batch. It reads
 * the engine's state and leaves the work to the engine's form, saving and batch parts.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { checkSimpleMobilePhone } from '@/app/format/phones';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { isUsablePhone } from './engine/batch';
import type { InboundEngine } from './engine/InboundEngine';
import { useInboundState } from './useInboundState';

/** Saves the parcel, or hands over the batch. The main button can be pressed in either look. */
export function BottomBar({ engine }: { engine: InboundEngine }) {
  // The fields read below have to be named here.
  const form = useInboundState(engine, 'barcode', 'inputPhone', 'autoNumber', 'selectCompany', 'scanResultList');
  const { barcode, inputPhone, autoNumber, selectCompany, scanResultList } = form;
  const themeColor = ThemeColors.getThemeColor();
  const isAddressed = engine.switches.looksReadyByPhone
    ? checkSimpleMobilePhone(inputPhone)
    : isUsablePhone(inputPhone) && selectCompany.companyId !== undefined;
  // Waybill number, parcel number and addressee must all be filled for the theme colour. Depending
  // on the switches, the addressee needs a phone that passes the simple check, or a usable phone
  // together with a chosen company. With a good waybill and phone but autoNumber '' the button
  // stays pale. This changes the colour alone, so savePacket gets incomplete forms too.
  const isReady = simpleCheckWayBillNo(barcode) && autoNumber !== '' && isAddressed;
  return (
    <View style={styles.bar}>
      {engine.isSingle ? (
        <>
          <TouchableOpacity style={styles.plain} onPress={engine.form.reset} accessibilityRole="button">
            <Text style={styles.plainText}>重置</Text>
          </TouchableOpacity>
          <MainButton
            title="提交入库"
            color={isReady ? themeColor : ThemeColors.lightAssistColor}
            onPress={engine.saving.savePacket}
          />
        </>
      ) : (
        <MainButton title={`完成（${scanResultList.length}）`} color={themeColor} onPress={engine.batch.complete} />
      )}
    </View>
  );
}

/**
 * The button doesn't wait for the promise and can be pressed again while it runs.
 */
const MainButton = ({ title, color, onPress }: { title: string; color: string; onPress: () => Promise<void> }) => (
  <TouchableOpacity
    style={[styles.main, { backgroundColor: color }]}
    onPress={() => void onPress()}
    accessibilityRole="button"
  >
    <Text style={styles.mainText}>{title}</Text>
  </TouchableOpacity>
);

/**
 * The bottom inset is in both height and padding, so the buttons keep their 50: an inset of 34
 * makes the bar 84 high with 34 left free.
 */
const styles = StyleSheet.create({
  bar: {
    height: 50 + iosBottom,
    paddingBottom: iosBottom,
    flexDirection: 'row',
    backgroundColor: 'white',
    borderTopWidth: 0.5,
    borderTopColor: ThemeColors.lineColor,
  },
  plain: { width: 120, alignItems: 'center', justifyContent: 'center' },
  plainText: { fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  main: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  mainText: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: 'white' },
});
