/*
 * Draws the form for a single parcel and passes what is typed, scanned, spoken or pressed to an
 * inbound engine that holds the state. The rows ask `useInboundState` for the fields they show and
 * hand changes back through the engine's `form`, `companies`, `saving` and `voiceInput`. Data thus
 * runs in a circle: a row reports a change, the engine sets its state, the row shows it. Nothing
 * is kept here, so a reset or a save works on the engine alone.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { openScanBroadcast } from '@/app/device/scanBroadcast';
import { barGunModel, shopBarGunModel } from '@/app/device/scannerModels';
import { useScanText } from '@/app/device/useScanText';
import { apiDeps } from '@/app/request/apiDeps';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { ThemeSwitch } from '@/common/components/inputs/ThemeSwitch';
import { ScrollPage } from '@/common/components/page/Page';
import { isAndroid } from '@/native/platform';
import { AccessoryView } from '@/business/components/inboundForm/AccessoryView';
import { WaybillField } from '@/business/components/inboundForm/fields';
import { PanelRow } from '@/business/components/inboundForm/PanelRow';
import { CompanyRow, FormButtons, FormRows } from '@/business/components/inboundForm/plainForm';
import { CodeRow } from './CodeRow';
import type { InboundEngine, InboundParams } from './engine/InboundEngine';
import { terminalSingle } from './engine/switches';
import { InboundDialogs } from './InboundDialogs';
import { Matches, PhotoSwitch, SettingsButton, useUnderPhone } from './pageParts';
import { CourierRow, NameRow, PhoneRow } from './ParcelForm';
import { useInbound } from './useInbound';
import { useInboundState } from './useInboundState';

/**
 * Shared by the courier row, the strip of terminal switches and the offset of the matches below,
 * so that a new height moves them together.
 */
const rowHeight = 50;

/** Takes in one parcel at a time without a camera view: by a terminal's scanner, typed or spoken. */
export default function SimpleInputGoodsPage(_: { navParams: Pick<InboundParams, 'type'> }) {
  // The route's `navParams` are not read. InboundEngine treats a missing `type` as "not asked
  // for", which leaves `isAlwaysSingle` of the switches to decide whether parcels are single.
  const { engine } = useInbound(terminalSingle, {});
  // Comes to 10 + 3 * 50 = 160, for company, courier and waybill stand above the phone row. A row
  // added or taken away above the phone changes the 3, or the matches no longer meet the field
  // they belong to.
  const underPhone = useUnderPhone(engine, 10 + 3 * rowHeight, rowHeight);
  return (
    <ScrollPage
      title="扫描入库"
      onBackPressed={engine.life.onBackPressed}
      right={<SettingsButton engine={engine} />}
      footer={
        <>
          {isAndroid() && apiDeps.deviceName.includes('IDP5004') && <ScannerHelp />}
          <InboundDialogs engine={engine} />
        </>
      }
    >
      <FormRows>
        <Company engine={engine} />
        <CourierRow engine={engine} height={rowHeight} />
        <Waybill engine={engine} />
        <PhoneRow engine={engine} />
        <NameRow engine={engine} />
        <CodeRow engine={engine}>
          <LightCode engine={engine} />
        </CodeRow>
      </FormRows>
      {barGunModel() && <TerminalSwitches engine={engine} />}
      <FormButtons
        submitTitle="提交入库"
        onReset={engine.form.reset}
        onSubmit={() => void engine.saving.savePacket()}
      />
      <Matches engine={engine} place={underPhone} />
    </ScrollPage>
  );
}

interface RowProps {
  engine: InboundEngine;
}

function Company({ engine }: RowProps) {
  const { companyName, acPinyin } = useInboundState(engine, 'selectCompany').selectCompany;
  return <CompanyRow companyName={companyName} acPinyin={acPinyin} onPress={engine.companies.openPicker} />;
}

/**
 * A waybill comes in by three ways: read by the scanner (`enterWaybill`), typed (`typeWaybill`) or
 * spoken. Typing has its own method because it delivers unfinished waybills, and leaving the field
 * reports that the typing is over.
 */
function Waybill({ engine }: RowProps) {
  const { form, voiceInput } = engine;
  const { barcode } = useInboundState(engine, 'barcode');
  // The form's methods are handed over here, and to the fields below, without their object, so
  // they must keep working when called without it.
  const scan = useScanText('SimpleInputGoodsPage', form.enterWaybill);
  return (
    <PanelRow>
      <WaybillField mailNo={barcode} isClearable onChangeText={form.typeWaybill} onBlur={form.leaveWaybill} />
      <AccessoryView onScanPress={scan} onVolPress={() => void voiceInput.startSpeechRecognition('barcode')} />
    </PanelRow>
  );
}

function LightCode({ engine }: RowProps) {
  const { qjcode } = useInboundState(engine, 'qjcode');
  // An empty code counts as none, so the field exists just as long as there is something in it.
  if (!qjcode) return null;
  return (
    <View style={styles.lightCode}>
      <WaybillField mailNo={qjcode} placeholder="取件条码" isClearable onChangeText={engine.form.typeLightCode} />
    </View>
  );
}

/**
 * Shown only on a scanner terminal. The photo switch needs a narrower group of models; the other
 * one is pushed to the right by an automatic margin and so keeps its place when it is alone.
 */
function TerminalSwitches({ engine }: RowProps) {
  const { autoPacket } = useInboundState(engine, 'autoPacket');
  return (
    <View style={styles.switches}>
      {shopBarGunModel() && (
        <View style={styles.labelled}>
          <Text style={styles.label}>入库拍照</Text>
          <PhotoSwitch engine={engine} />
        </View>
      )}
      <View style={[styles.labelled, styles.atRight]}>
        <Text style={styles.label}>连扫自动入库</Text>
        <ThemeSwitch accessibilityLabel="连扫自动入库" value={autoPacket} onValueChange={engine.saving.setAutoPacket} />
      </View>
    </View>
  );
}

/** This model's scanner sometimes stops reporting. */
const ScannerHelp = () => (
  <TouchableOpacity style={styles.help} onPress={() => openScanBroadcast()} accessibilityRole="button">
    <Text style={[styles.helpText, { color: ThemeColors.getThemeColor() }]}>无法扫描，点我</Text>
  </TouchableOpacity>
);

/**
 * Runs once, when the module is loaded. The theme colour of the help text is therefore asked for
 * while rendering instead of being put in here, where it would stay as it was at the start.
 */
const styles = StyleSheet.create({
  lightCode: { width: 140, flexShrink: 1, flexDirection: 'row' },
  switches: { height: rowHeight, marginTop: 10, flexDirection: 'row', paddingHorizontal: 15, backgroundColor: 'white' },
  labelled: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  atRight: { marginLeft: 'auto' },
  label: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  help: { height: 44, marginBottom: 10 + iosBottom, alignItems: 'center', justifyContent: 'center' },
  helpText: { fontSize: 16, lineHeight: 22, fontWeight: '700' },
});
