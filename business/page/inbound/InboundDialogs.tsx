/*
 * Gathers the dialogs of an inbound page and ties each to a flag in the engine's state. An answer
 * goes to the part of the engine that deals with it, such as `waybills`, `bills` or `batch`. The
 * dialogs fall into three components, each with its own selections from the state. Only the guides
 * on the way in wait for one another; the other dialogs follow their own flags.
 */
import { StyleSheet, Text } from 'react-native';
import type { PlainRouteName } from '@/app/navigation/targets';
import { useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { AlertDialog, type DialogButton } from '@/common/components/dialogs/CommonDialog';
import { ExpressBrandPickerModal } from '@/business/components/company/ExpressBrandPickerModal';
import { RealnameDialog } from '@/business/components/realname/RealnameDialog';
import type { InboundEngine } from './engine/InboundEngine';
import { HelpOverlay } from './HelpOverlay';
import { RowEditDialog } from './RowEditDialog';
import { useInboundState } from './useInboundState';
import { VoiceDialog } from '@/common/components/dialogs/VoiceDialog';

interface DialogsProps {
  engine: InboundEngine;
}

/**
 * Makes the emphasised button of a dialog. It runs during render, so the theme colour is the
 * current one.
 */
const main = (text: string, onPress: () => void): DialogButton => ({
  text,
  onPress,
  textStyle: { fontWeight: '700', color: ThemeColors.getThemeColor() },
});

/** Everything that asks over an inbound page. */
export const InboundDialogs = (props: DialogsProps) => (
  <>
    <Questions {...props} />
    <Doorway {...props} />
    <Pickers {...props} />
  </>
);

/** About one parcel. They stay until a button is pressed. */
function Questions({ engine }: DialogsProps) {
  const warning = useInboundState(engine, 'commonErrorModal', 'commonErrorTitle', 'commonErrorForbidInput');
  // `askedRow` is shared by all three questions: whoever raises one has to set it to the parcel in
  // question, or the dialog names another.
  const state = useInboundState(engine, 'askedRow', 'repeatModalShow', 'checkCanUploadModal', 'checkCanUploadContent');
  // The methods are handed to the buttons as bare references, here and in the components below, so
  // they have to work without being called on their object.
  const { waybills, bills } = engine;
  // Stands in both variants of the warning. When `commonErrorForbidInput` is the number 1 it is
  // the only button, so the parcel can't be kept; with any other value keeping it is offered too.
  const remove = { text: '剔除', onPress: waybills.removeParcel };
  return (
    <>
      <AlertDialog
        visible={state.repeatModalShow}
        hiddenTitle
        contentEl={<Message text="该包裹已有出入库记录，是否允许该包裹再次入库？" row={state.askedRow} />}
        button={[{ text: '允许', onPress: waybills.allowRepeat }, main('不允许', waybills.refuseRepeat)]}
      />
      <AlertDialog
        visible={warning.commonErrorModal}
        hiddenTitle
        contentEl={<Message text={warning.commonErrorTitle} row={state.askedRow} />}
        button={warning.commonErrorForbidInput === 1 ? [remove] : [remove, main('继续入库', waybills.keepParcel)]}
      />
      <AlertDialog
        visible={state.checkCanUploadModal}
        title="温馨提示"
        contentEl={<Message text={state.checkCanUploadContent} row={state.askedRow} />}
        button={[{ text: '否', onPress: bills.refuse }, main('是', bills.letInToday)]}
      />
    </>
  );
}

/**
 * The second line names the parcel and drops out when there is nothing to name.
 */
const Message = ({ text, row }: { text: string; row: string }) => (
  <>
    <Text style={styles.message}>{text}</Text>
    {row !== '' && <Text style={styles.row}>{row}</Text>}
  </>
);

/** On the way into the page, one after the other, and out of it. */
function Doorway({ engine }: DialogsProps) {
  const state = useInboundState(
    engine,
    'showRealnameModal',
    'noSaveListModal',
    'showSmsSendInfoModal',
    'showHelpModal',
  );
  const { life, batch, services } = engine;
  // Puts the guides in order. With all three flags set, only the real-name dialog shows; once its
  // flag falls, the help; once that is closed, the question about full screen. The reminder of
  // unsubmitted parcels is not held back by this.
  const mayGuide = !state.showRealnameModal;
  // Closes at once without waiting for the storage. The word kept here is "open", while the prompt
  // below keeps "close", so the two can't share one value.
  const closeHelp = () => {
    void services.storage.write('showHelpModal', 'open').catch(() => {}); // shown again next time
    engine.set({ showHelpModal: false });
  };
  // Called during render to make a press handler, hence the double arrow: `closePrompt()` only
  // closes, `closePrompt('RkSettingPage')` closes and then goes there. Both answers are stored
  // alike. Passed without the call, it would take the press event for the page.
  const closePrompt = (page?: PlainRouteName) => () => {
    void services.storage.write('scanModelInfoModal', 'close').catch(() => {}); // asked again next time
    engine.set({ showSmsSendInfoModal: false });
    if (page) services.pushTo(page);
  };
  return (
    <>
      <RealnameDialog visible={state.showRealnameModal} />
      <AlertDialog
        visible={state.noSaveListModal}
        title="温馨提示"
        content="您有保存后未提交入库的包裹，请及时提交入库?"
        button={[{ text: '稍后处理', onPress: life.leave }, main('立即处理', () => void batch.complete())]}
      />
      <HelpOverlay visible={mayGuide && state.showHelpModal} onConfirm={closeHelp} />
      <AlertDialog
        visible={mayGuide && state.showSmsSendInfoModal && !state.showHelpModal}
        title="开启全屏扫描模式？"
        content="使用全屏模式，扫描准确度更高，速度更快，是否切换为全屏扫描模式?"
        button={[{ text: '取消', onPress: closePrompt() }, main('去切换', closePrompt('RkSettingPage'))]}
      />
    </>
  );
}

function Pickers({ engine }: DialogsProps) {
  const { pickerCompanyModal } = useInboundState(engine, 'pickerCompanyModal');
  const state = useInboundState(engine, 'inputShelfModal', 'updateInfo', 'showSpeechRecogModal', 'volumeScale');
  const { batch, companies, voiceInput, services } = engine;
  // The picker's switch is on only when `autoObtainCompany` is the string "1".
  const rkSettingData = useAppSelector(({ setting }) => setting.rkSettingData);
  const selectCompanyList = useAppSelector(({ express }) => express.selectCompanyList);
  // The picker is closed before leaving, so that it isn't still open on the return from the brand
  // page.
  const editBrands = () => {
    companies.closePicker();
    services.pushTo('CooperateExpressBrandPage');
  };
  // A confirmation without a brand does nothing here. The row editor sends each change to
  // `batch.type` and ends through `saveEdit` or `closeEditor`, so the copy being edited lives in
  // the engine and not in the dialog.
  return (
    <>
      <ExpressBrandPickerModal
        modalVisible={pickerCompanyModal}
        dataList={selectCompanyList}
        switchValue={rkSettingData.autoObtainCompany === '1'}
        onSyncPress={companies.setAutoObtain}
        onConfirm={brand => brand && companies.pick(brand)}
        onCancel={companies.closePicker}
        goExpressCooperation={editBrands}
      />
      <RowEditDialog
        visible={state.inputShelfModal}
        updateInfo={state.updateInfo}
        onChange={batch.type}
        onCancel={batch.closeEditor}
        onConfirm={batch.saveEdit}
      />
      <VoiceDialog
        visible={state.showSpeechRecogModal}
        volumeScale={state.volumeScale}
        onCancel={voiceInput.stopSpeechRecognition}
      />
    </>
  );
}

const styles = StyleSheet.create({
  message: { fontSize: 15, lineHeight: 22, color: ThemeColors.contentColor, textAlign: 'center' },
  row: {
    marginTop: 10,
    fontSize: 15,
    lineHeight: 22,
    fontWeight: '700',
    color: ThemeColors.titleColor,
    textAlign: 'center',
  },
});
