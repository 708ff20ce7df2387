/*
 * Feeds a stock check from a terminal's scan broadcasts and from a text field, lists what was
 * found and goes on to the result once the check is saved. The check itself lives in
 * `useStockScan`; this page passes reads and text to it and draws the list it gives back. The
 * typed text is kept twice, in state for the field and in the check for the save.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scanField } from '@/app/device/scanField';
import { useTerminalScan } from '@/app/device/scanBroadcast';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { Page } from '@/common/components/page/Page';
import { Divider } from '@/common/components/rows/lines';
import { BarButton } from '@/business/components/parcel/BarButton';
import { ListSearch } from '@/business/components/parcel/ListSearch';
import { ScanList } from './ScanList';
import { scopeHeader } from './scopeTexts';
import { usePushFromHere } from './usePushFromHere';
import { useStockScan, type ScanParams } from './useStockScan';

/** Checks the stock with a terminal's scanner. It stays under the result, for a check that is cancelled there. */
export default function InventoryBarGunScanPage(params: ScanParams) {
  const [text, setText] = useState('');
  const { check, scope, parcelList, leave } = useStockScan(params);
  const push = usePushFromHere();
  // Until a parcel is listed the finishing button isn't drawn, so a save can't be started here
  // with an empty list.
  const { length } = parcelList;
  // The waybill is the broadcast's `barcode` field. `beeps: false` asks the check not to beep for
  // these reads.
  useTerminalScan(message => check.scan(scanField(message, 'barcode'), { beeps: false }));

  // The callback runs with the id of the saved check. The scope goes along in the params, so the
  // result can name it before its own load has answered.
  const finish = () =>
    void check.uploadCheckOrder(checkId => push({ page: 'InventoryResultPage', params: { checkId, ...scope } }));
  // Both steps are needed: the state redraws the field, and the check must know the text because a
  // save also takes a waybill that was typed and not entered.
  const edit = (typed: string) => {
    setText(typed);
    check.edit(typed);
  };
  // A falsy answer from `type` means that the text wasn't accepted. The field keeps it either way,
  // so it can be corrected.
  const enter = () => {
    if (!check.type(text)) Toast.showShortCenter('请输入正确的单号');
  };

  return (
    <Page title="盘库扫描" onBackPressed={leave}>
      <ListSearch placeholder="运单号、包裹编号、手机号" value={text} onChangeText={edit} onSearch={enter} />
      <Text
        style={styles.hint}
      >{`注：${scopeHeader(params, { isTerminal: true })},请扫描该范围在库包裹运单号,未扫描到的件可批量出库`}</Text>
      {length > 0 && (
        <>
          <View style={styles.head}>
            <Text style={styles.count}>{`已扫描到（${length}件）`}</Text>
            <BarButton title={`完成（${length}）`} look="filled" onPress={finish} />
          </View>
          <Divider />
          <ScanList parcelList={parcelList} />
        </>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  hint: { padding: 10, fontSize: 13, lineHeight: 18, textAlign: 'center', color: ThemeColors.contentColor },
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: 10, backgroundColor: 'white' },
  count: { flex: 1, fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
});
