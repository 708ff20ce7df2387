/*
 * Takes a new pay password in two entries on one pad and hands its digest to the caller's `save`.
 * The first entry moves into `first` and the pad is emptied; the second stays in `text` until the
 * button compares the two. What saving means, and on which page the way ends, is up to the page
 * that renders this.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSubmit } from '@/app/hooks/useSubmit';
import type { RouteName } from '@/app/navigation/targets';
import { useReturnTo } from '@/app/navigation/useReturnTo';
import { getPwdMD5 } from '@/app/request/signature';
import { Toast } from '@/common/base/toast';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { payPasswordLength, PayPasswordPad } from '@/business/components/payment/PayPasswordPad';
import { spendingCode } from '@/business/components/smsCode/spendingCode';
import { fundStyles } from './styles';

export const Stage = ({ prompt, children }: { prompt: string; children: ReactNode }) => (
  <View style={styles.stage}>
    <Text style={[fundStyles.text, styles.prompt]}>{prompt}</Text>
    {children}
  </View>
);

interface Props {
  /** Gets the new password's digest. */
  save: (digest: string) => Promise<unknown>;
  /** Where the way ends once it is saved. */
  endsAt: RouteName;
}

/** A new pay password, typed twice. */
export function NewPasswordStages({ save, endsAt }: Props) {
  const [first, setFirst] = useState('');
  const [text, setText] = useState('');
  const returnTo = useReturnTo('ModifyInfoPage');

  const keepFirst = () => {
    // Once `first` is set the pad holds the second entry, which must not replace it. An entry that
    // is still too short is ignored.
    if (first || text.length < payPasswordLength) return;
    setFirst(text);
    setText('');
  };
  const finish = useSubmit(async () => {
    if (text !== first) {
      // Only the second entry is dropped. `first` stays, so the next try is compared with the same
      // password.
      setText('');
      return Toast.showShortBottom('两次输入的密码不一致~');
    }
    // The digest is sent, not the typed text. If this rejects, the line below is skipped and the
    // user stays here with both entries kept.
    await spendingCode(save(getPwdMD5(text)));
    returnTo(endsAt);
    return 'done';
  });

  return (
    // The key gives the second entry a new pad, which takes the focus.
    <Stage key={first ? 'second' : 'first'} prompt={first ? '请再次输入新的支付密码' : '请设置新的密码'}>
      <PayPasswordPad value={text} onChangeText={setText} onDone={keepFirst} />
      {first !== '' && <ThemeButton title="完成" titleStyle={fundStyles.buttonTitle} onPress={finish} />}
    </Stage>
  );
}

const styles = StyleSheet.create({
  stage: { padding: 30, paddingTop: 50, gap: 30 },
  prompt: { textAlign: 'center' },
});
