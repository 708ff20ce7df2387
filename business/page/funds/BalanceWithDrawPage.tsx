/*
 * Takes the amount to withdraw and asks for the pay password before anything is sent. The typed
 * text is the one piece of state kept here; useWithdrawal receives it together with the account
 * and returns the balance, rule, fee and the steps of the process. Submitting calls confirm,
 * isConfirming shows the password dialog, and completing the dialog calls withdraw, while closing
 * it calls cancel.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { fullYuan, plainYuan } from '@/app/format/money';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { FormPage } from '@/common/components/page/FormPage';
import { HorizontalLine } from '@/common/components/rows/lines';
import { PayPasswordDialog } from '@/business/components/payment/PayPasswordDialog';
import { payoutLabel, ProviderLogo } from '@/business/components/payment/providers';
import type { FundAccount } from '@/business/domain/types/funds';
import { fundStyles } from './styles';
import { TextLink } from './TextLink';
import { useWithdrawal } from './useWithdrawal';
import { chargesFee } from './withdrawal';

/** Moves money from the balance to the payout account. */
export default function BalanceWithDrawPage({ accountInfo }: { accountInfo: FundAccount }) {
  // Kept as text, exactly as entered, because the input, the fee line and the dialog all show it.
  // The link for withdrawing everything writes the formatted balance into the same state, so it
  // takes the same path as typing.
  const [typed, setTyped] = useState('');
  // Called on each render with the current text, so the fee shown below follows the input. The
  // account comes from the page parameters and isn't loaded again here.
  const { bankCard, balance, rule, fee, isConfirming, confirm, cancel, withdraw } = useWithdrawal(typed, accountInfo);

  const rate = `${rule.serviceChargeRate}%服务费`;
  // With an empty field there is no sum to charge, so only the rate is named; once something is
  // typed, the computed fee is added. The fee is held in fen and formatted as yuan for display.
  const feeLine = typed ? `将收取${rate}:￥${fullYuan(fee.fen)}` : `本次提现需要收取${rate}`;
  // chargesFee decides in both places, under the button and in the dialog, whether a fee is
  // mentioned, so the two can't contradict each other.
  return (
    <FormPage
      title="余额提现"
      hasRows
      submitTitle="提现"
      onSubmit={confirm}
      underSubmit={chargesFee(rule) && <Text style={[fundStyles.caption, styles.fee]}>{feeLine}</Text>}
    >
      <View style={[fundStyles.block, styles.first]}>
        <View style={fundStyles.line}>
          <Text style={fundStyles.text}>提现账户</Text>
          <ProviderLogo />
          <Text style={[fundStyles.text, fundStyles.grow]}>{`${payoutLabel()}(${bankCard})`}</Text>
        </View>
        {rule.desc ? (
          <Text style={fundStyles.caption} numberOfLines={5}>
            {rule.desc}
          </Text>
        ) : null}
      </View>
      <View style={fundStyles.block}>
        <Text style={fundStyles.text}>提现金额</Text>
        <View style={fundStyles.line}>
          <Text style={fundStyles.amount}>￥</Text>
          <ClearableInput
            style={fundStyles.grow}
            inputStyle={styles.input}
            inputProps={{
              placeholder: '提现金额不得低于50',
              keyboardType: 'numeric',
              clearButtonMode: 'while-editing',
              value: typed,
              onChangeText: setTyped,
            }}
          />
        </View>
        <HorizontalLine />
        <View style={fundStyles.line}>
          <Text style={fundStyles.caption}>账号余额￥{plainYuan(balance)},</Text>
          <TextLink title="全部提现" onPress={() => setTyped(plainYuan(balance))} />
        </View>
      </View>
      <PayPasswordDialog
        visible={isConfirming}
        title="提现"
        above={
          <View style={styles.sum}>
            <Text style={fundStyles.amount}>￥{typed}</Text>
            {chargesFee(rule) && <Text style={fundStyles.caption}>扣除￥{fullYuan(fee.fen)}手续费</Text>}
          </View>
        }
        onClose={cancel}
        onComplete={withdraw}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  first: { marginTop: 0 },
  input: { height: 44, fontSize: 22 },
  fee: { marginTop: 10, textAlign: 'center' },
  sum: { alignItems: 'center' },
});
