/*
 * Puts the camera, the torch switch and the typing of a number around `useCodeScanner`, which
 * holds the scanning mode and the open dialog. The page that opened it, named by `originFrom`,
 * decides the title, the button at the right and whether the camera needs a start command. In
 * printing mode the settings button takes the place of the mode switch, and typing by hand isn't
 * offered. The page itself keeps only the torch state and the typed text.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { Icon } from '@/common/components/media/Icon';
import { NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import { CodeCamera } from '@/common/components/media/CodeCamera';
import { useCodeScanner, type ScannerParams } from './useCodeScanner';

/** The camera scanner that pages open for a single code. */
export default function ScanZbarPage(params: ScannerParams) {
  const { pushTo } = useNavigation();
  // `dialog` is a single value, so the number dialog and the printer dialog can't be open
  // together. What remains in `scanner` are the commands for the buttons.
  const { isPrinting, dialog, ...scanner } = useCodeScanner(params);
  // Switched by pressing anywhere on the title, and passed down to CodeCamera, which turns the
  // light on and off.
  const [isTorchOn, setTorchOn] = useState(false);
  // Lives in the page and not in the dialog, so text typed before a cancel is still there when the
  // dialog opens again.
  const [number, setNumber] = useState('');
  // Only this opener is offered the switch to printing mode.
  const isForHome = params.originFrom === 'TovikView';
  // The order matters: for PrintListPage the title is fixed, whatever `isPrinting` says. Other
  // openers get the printing title or the ordinary one.
  const title = params.originFrom === 'PrintListPage' ? '扫描云打印代理' : isPrinting ? '即扫即打' : '扫描单号';

  // The right-hand button has three outcomes: settings while printing, the mode switch when opened
  // from TovikView, and otherwise `false`, which draws nothing. The camera gets `needsStart` for
  // TovikView and PrintListPage. In the number dialog the keyboard's submit key and the confirm
  // button both call `enterNumber` with the same text.
  return (
    <Page
      middleRight={
        <TouchableOpacity style={styles.title} onPress={() => setTorchOn(!isTorchOn)} accessibilityLabel="闪光灯">
          <Text style={styles.titleText}>{title}</Text>
          <Icon
            suite="Ionicons"
            name="ios-flash-outline"
            size={22}
            color={isTorchOn ? ThemeColors.getThemeColor() : '#333333'}
          />
        </TouchableOpacity>
      }
      right={
        isPrinting ? (
          <NavRightButton
            contentEl={<Icon name="settings" size={24} color="#333333" />}
            onPress={() => void pushTo({ page: 'SendExpressPrintSettingPage' })}
          />
        ) : (
          isForHome && (
            <NavRightButton
              title="即扫即打"
              titleStyle={styles.mode}
              contentEl={<Icon name="swap" size={18} color="#333333" />}
              onPress={scanner.startPrinting}
            />
          )
        )
      }
      ground="black"
    >
      <CodeCamera isTorchOn={isTorchOn} needsStart={isForHome || params.originFrom === 'PrintListPage'} />
      {!isPrinting && (
        <TouchableOpacity style={styles.manual} onPress={scanner.askForNumber} accessibilityRole="button">
          <Text style={styles.manualText}>手动输入</Text>
        </TouchableOpacity>
      )}
      <AlertDialog
        visible={dialog === 'number'}
        onCancel={scanner.closeDialog}
        title="手动输入"
        contentEl={
          <BaseTextInput
            style={styles.field}
            autoFocus
            autoCapitalize="characters"
            placeholder="请输入运单号"
            value={number}
            onChangeText={setNumber}
            onSubmitEditing={() => scanner.enterNumber(number)}
          />
        }
        button={[
          { text: '取消', onPress: scanner.closeDialog },
          { text: '确认', onPress: () => scanner.enterNumber(number) },
        ]}
      />
      <AlertDialog
        visible={dialog === 'printer'}
        onCancel={scanner.closeDialog}
        title="温馨提示"
        content="打印机未连接，是否去连接打印机？"
        button={[
          { text: '取消', onPress: scanner.closeDialog },
          {
            text: '确定',
            // Closes the dialog first, so that it isn't still open over this page when the user
            // returns from PrintListPage.
            onPress: () => {
              scanner.closeDialog();
              void pushTo({ page: 'PrintListPage' });
            },
          },
        ]}
      />
    </Page>
  );
}

/**
 * `manual` adds the iOS bottom inset as padding and is black like the page's ground, so the bar
 * reaches the screen's edge without a visible seam.
 */
const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', height: 44, gap: 5 },
  titleText: { fontSize: 18, fontWeight: '700', color: '#333333', includeFontPadding: false },
  mode: { fontSize: 14, marginRight: 3 },
  manual: { paddingBottom: iosBottom, backgroundColor: 'black', alignItems: 'center' },
  manualText: { fontSize: 16, lineHeight: 50, fontWeight: '700', color: 'white' },
  field: {
    width: '100%',
    height: 44,
    paddingHorizontal: 10,
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
    fontSize: 16,
  },
});
