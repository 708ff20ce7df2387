/*
 * Lays out inbound work for a terminal with its own scanner, so there is no camera picture. One
 * engine, made from the terminal switches and the navigation params, is handed to the form,
 * matches, rows, bottom bar and dialogs, which is how they see the same parcel. Leaving by the
 * title bar also goes through the engine.
 */
import { StyleSheet, View } from 'react-native';
import { KeyboardAwareScroll } from '@/common/components/page/KeyboardAwareScroll';
import { Page } from '@/common/components/page/Page';
import { FormRows } from '@/business/components/inboundForm/plainForm';
import { BottomBar } from './BottomBar';
import type { InboundParams } from './engine/InboundEngine';
import { terminalBatch } from './engine/switches';
import { InboundDialogs } from './InboundDialogs';
import { Matches, Rows, SettingsButton, useUnderPhone } from './pageParts';
import { courierRowHeight } from './panelHeight';
import { ParcelForm } from './ParcelForm';
import { useInbound } from './useInbound';

/** Collects a batch by a terminal's scanner. */
export default function BatchBarGunInputGoodsPage({ navParams }: { navParams: InboundParams }) {
  const { engine } = useInbound(terminalBatch, navParams);
  // The courier row's height differs between single and batch work, so it is passed in to place
  // the matches under the phone field.
  const underPhone = useUnderPhone(engine, 110, courierRowHeight(engine.isSingle));
  return (
    <Page title="批量入库" onBackPressed={engine.life.onBackPressed} right={<SettingsButton engine={engine} />}>
      <View style={styles.body}>
        <View style={styles.form}>
          <KeyboardAwareScroll keyboardShouldPersistTaps="handled">
            <FormRows>
              <ParcelForm engine={engine} hasName />
            </FormRows>
            <Matches engine={engine} place={underPhone} />
          </KeyboardAwareScroll>
        </View>
        {!engine.isSingle && <Rows engine={engine} />}
      </View>
      <BottomBar engine={engine} />
      <InboundDialogs engine={engine} />
    </Page>
  );
}

/**
 * The form may shrink but doesn't grow, which leaves the remaining height to the rows.
 */
const styles = StyleSheet.create({
  body: { flex: 1 },
  form: { flexShrink: 1 }, // the scroll container alone would take half of the list's room
});
