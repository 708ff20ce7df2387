/*
 * Runs a stock check over a full camera view, with the scope on top, the found parcels in a sheet
 * at the bottom and a dialog for typing a number. The check and its list come from `useStockScan`;
 * the torch, the dialog and the typed text are state of this page. Finishing hands the id of the
 * saved check to the opener's callback and closes the page, where the page for terminals pushes
 * the result itself.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { CodeCamera } from '@/common/components/media/CodeCamera';
import { Icon } from '@/common/components/media/Icon';
import { NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import { SearchField } from '@/common/components/inputs/SearchField';
import { ScanList } from './ScanList';
import { scopeHeader } from './scopeTexts';
import { useStockScan, type ScanParams } from './useStockScan';

/** Checks the stock with the phone's camera. */
export default function InventoryScanPage(params: ScanParams) {
  const [isTorchOn, setTorchOn] = useState(false);
  // Opens the dialog and also goes into `useStockScan`, so the hook knows when somebody is typing.
  const [isTyping, setTyping] = useState(false);
  // Closing the dialog doesn't clear this, so a number that was refused is still there to correct
  // when it is opened again.
  const [text, setText] = useState('');
  const { check, parcelList, leave, closePage } = useStockScan(params, isTyping);
  const { length } = parcelList;

  // Both steps wait inside the callback: a save that fails leaves the page open with its list. The
  // opener hears of the id before the page closes.
  const finish = () =>
    void check.uploadCheckOrder(checkId => {
      params.callback?.(checkId);
      closePage();
    });
  // Called by the dialog's button and by the keyboard's search key. The dialog closes first,
  // whatever was typed, so a refusal is told over the camera page.
  const enter = () => {
    setTyping(false);
    if (!check.type(text)) Toast.showShortCenter('单号格式不正确');
  };

  // The button counts along, as `完成(3)` for three parcels, and drops the number at zero. It can be
  // pressed even then, and the check answers an empty list with a toast instead of a save.
  return (
    <Page
      title="盘库扫描"
      ground="black"
      onBackPressed={leave}
      onPress={() => setTorchOn(isOn => !isOn)}
      middleRight={
        <Icon name="torch" size={20} color={isTorchOn ? ThemeColors.getThemeColor() : ThemeColors.titleColor} />
      }
      right={<NavRightButton title={length ? `完成(${length})` : '完成'} onPress={finish} />}
    >
      <View style={styles.body}>
        <CodeCamera isTorchOn={isTorchOn} />
        <View style={styles.head} pointerEvents="box-none">
          <Text style={[styles.pill, styles.caption]}>扫描运单号</Text>
          <Text style={styles.pill}>{scopeHeader(params)}</Text>
          <TouchableOpacity
            style={styles.edit}
            hitSlop={8}
            onPress={() => setTyping(true)}
            accessibilityRole="button"
            accessibilityLabel="输入运单号"
          >
            <Icon name="edit" size={20} />
          </TouchableOpacity>
        </View>
        {length > 0 && (
          <View style={styles.sheet}>
            <ScanList parcelList={parcelList} />
          </View>
        )}
      </View>
      <CommonDialog
        visible={isTyping}
        title="请输入运单号"
        onCancel={() => setTyping(false)}
        buttons={[{ text: '取消' }, { text: '确认', onPress: enter }]}
      >
        <View style={styles.field}>
          <SearchField autoFocus placeholder="请输入运单号" value={text} onChangeText={setText} onSearch={enter} />
        </View>
      </CommonDialog>
    </Page>
  );
}

/**
 * Half-transparent black, so that the white text stays readable over a bright picture.
 */
const shade = 'rgba(0,0,0,0.5)';

/**
 * `head` and `sheet` are absolute because they lie over the camera instead of taking room from it.
 * The head spans the full width, so `box-none` above lets touches between its children through.
 * `caption` stands after `pill` in the style array and so overrides its size.
 */
const styles = StyleSheet.create({
  body: { flex: 1 },
  head: { position: 'absolute', top: 10, left: 0, right: 0, alignItems: 'center', gap: 5 },
  pill: {
    paddingHorizontal: 12,
    borderRadius: 13,
    overflow: 'hidden',
    fontSize: 13,
    lineHeight: 26,
    color: 'white',
    backgroundColor: shade,
  },
  caption: { borderRadius: 18, fontSize: 15, lineHeight: 36 },
  edit: { position: 'absolute', top: 0, right: 15, padding: 8, borderRadius: 18, backgroundColor: shade },
  sheet: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 300 },
  field: { flexDirection: 'row', margin: 20 },
});
