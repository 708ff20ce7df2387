/*
 * Shows the ad income not yet transferred and moves all of it out, as free SMS or as cash. The 转出
 * button opens a dialog; confirming it sends the balance just as it was received, then empties the
 * shown balance and loads balance and log again. One dialog serves both for the question and for
 * the refusal of too small a cash amount, with `isTooLittle` choosing between them.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { notingNoReply } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import type { AdTransferLogEntry } from '@/business/domain/types/adIncome';
import { badgeColor, disabledColor, ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { Icon } from '@/common/components/media/Icon';
import { Page } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { getAdViewIncomeBalanceAction, getWithdrawalLogAction, withdrawalAction } from './adApi';
import { TransferLog, worthText } from './TransferLog';

/** In fen. */
const leastCash = 1000;

/** The ad income that waits, and its way out as free SMS or as cash. */
export default function AdProfitPageMoneyPage() {
  const userId = useStationId();
  const ask = useAsk();
  const [log, setLog] = useState<AdTransferLogEntry[]>();
  const balance = useLoad(() => ask(getAdViewIncomeBalanceAction, { userId }));
  // Only an array replaces the log, so after any other reply the entries already shown stay.
  // Before the first array the log is undefined, which TransferLog tells apart from an empty one.
  const { reload: reloadLog } = useLoad(async () => {
    const reply = await ask(getWithdrawalLogAction, { userId });
    if (Array.isArray(reply)) setLog(reply);
  });
  // A closed dialog keeps its text while it fades out.
  const [dialog, setDialog] = useState({ isOpen: false, isTooLittle: false });
  // Nothing resets this when the dialog closes, so the choice is still ticked when it is opened
  // again.
  const [isCash, setCash] = useState(false);
  // The fallback '0' covers both the time before the first reply and the emptied balance after a
  // transfer. With it `begin` shows the toast instead of the dialog, so the amount just sent can't
  // be offered again before a reload. The figures may be text or numbers, hence the Number calls
  // where they are compared.
  const { adViewSmsBalance: sms = '0', adViewIncomeBalance: fen = '0' } = balance.data ?? {};
  const closeDialog = () => setDialog({ ...dialog, isOpen: false });

  // The SMS count decides here, not the amount of money; the minimum for cash is checked only on
  // confirming, when the target is known.
  const begin = () =>
    Number(sms) === 0
      ? Toast.showLongCenter('去看广告获得免费短信吧')
      : setDialog({ isOpen: true, isTooLittle: false });
  const loadAnew = () => Promise.all([balance.reload(), reloadLog()]);
  const transfer = useSubmit(async () => {
    // With 999 fen the cash transfer stops here and the dialog stays open with the other text;
    // 1000 fen goes through. Free SMS has no minimum.
    if (isCash && Number(fen) < leastCash) return setDialog({ isOpen: true, isTooLittle: true });
    closeDialog();
    const transferring = ask(withdrawalAction, { userId, withdrawalAmount: fen, withdrawalType: isCash ? '1' : '2' });
    // The steps below claim success, so they must stay behind this await: if it rejects, neither
    // the emptied balance nor the toast follows.
    await notingNoReply(transferring, loadAnew);
    balance.setData(() => ({})); // all of it has left, also when the next reply is lost
    Toast.showLongCenter('转出成功');
    await loadAnew();
  });

  const themed = { color: ThemeColors.getThemeColor() };
  const question = (
    <>
      <Text style={styles.text}>获赠短信将转出到可消费账户-免费短信</Text>
      <TouchableOpacity style={styles.toggle} onPress={() => setCash(!isCash)} role="checkbox" aria-checked={isCash}>
        <Icon name="ok" size={22} color={isCash ? badgeColor : disabledColor} />
        <Text style={styles.text}>转到可提现账号</Text>
      </TouchableOpacity>
    </>
  );
  return (
    <Page title="我的广告收益" hasBottomInset>
      <Spacer />
      <SettingRow
        title="未提现免费短信"
        style={styles.balanceRow}
        contentEl={<Text style={[styles.balance, themed]}>{worthText(sms, fen)}</Text>}
        right={<ThemeButton title="转出" enabledColor="white" style={styles.out} onPress={begin} />}
        isLast
      />
      <TransferLog log={log} />
      <AlertDialog
        visible={dialog.isOpen}
        hiddenTitle
        onCancel={closeDialog}
        {...(dialog.isTooLittle
          ? { content: '满10元才可以转出，继续赚收益吧~', button: [{ text: '知道了' }] }
          : {
              contentEl: question,
              button: [{ text: '取消' }, { text: '确定转出', textStyle: themed, onPress: transfer }],
            })}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  balanceRow: { height: 70 },
  balance: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '700' },
  out: { paddingHorizontal: 15, borderWidth: 1 },
  text: { fontSize: 14, lineHeight: 22, textAlign: 'center', color: ThemeColors.titleColor },
  toggle: { flexDirection: 'row', alignItems: 'center', gap: 5, height: 44, marginTop: 5 },
});
