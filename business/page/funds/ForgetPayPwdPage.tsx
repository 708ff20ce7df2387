/*
 * Checks the payout account and identity number of someone who has forgotten the pay password,
 * then moves on to setting a new one. The phone verification obtained earlier isn't used here,
 * only carried through to the next page together with the confirmed details.
 */
import { useState } from 'react';
import { formatPhone } from '@/app/format/phones';
import { idCardNumCheckUtil } from '@/app/format/validators';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import { FormPage } from '@/common/components/page/FormPage';
import { FieldNote } from '@/business/components/fields/FieldNote';
import { IconField } from '@/business/components/fields/IconField';
import { payoutLabel } from '@/business/components/payment/providers';
import { checkBankCardInfoAction, isSetBankCardInfoAction } from '@/business/domain/account/balanceApi';
import type { PhoneVerification } from '@/business/domain/types/funds';

/** Who has forgotten the pay password proves to hold the payout account. */
export default function ForgetPayPwdPage({ verifyId, verifyCode }: PhoneVerification) {
  const userId = useStationId();
  const { pushTo } = useNavigation();
  const ask = useAsk();
  const [bankCard, setBankCard] = useState('');
  const [idCard, setIdCard] = useState('');
  // Loaded only to display which account is meant. It is undefined until the answer arrives, hence
  // the optional access in the note; the submit check doesn't depend on it.
  const { data: bound } = useLoad(() => ask(isSetBankCardInfoAction, { userId }));
  const label = payoutLabel();

  const submit = useSubmit(async () => {
    if (!bankCard) return Toast.showShortBottom(`请输入${label}账号~`);
    if (!idCardNumCheckUtil(idCard)) return Toast.showShortBottom('身份证号不正确~');
    // The server does the comparison. A rejection ends the function here, so the reset page is
    // reached only after a successful check.
    await ask(checkBankCardInfoAction, { userId, bankCard, idCard });
    // The next page gets the account and identity number as well as the phone verification, since
    // this page's local state isn't available to it.
    await pushTo({ page: 'ResetPwdPage', params: { verifyId, verifyCode, bankCard, idCard } });
  });

  return (
    <FormPage title="忘记支付密码" submitTitle="确定" onSubmit={submit}>
      <FieldNote>验证提现账号：{formatPhone(bound?.bankCard)}</FieldNote>
      <IconField
        label={label}
        placeholder={`请输入提现${label}号`}
        autoCapitalize="none"
        value={bankCard}
        onChangeText={setBankCard}
      />
      <IconField label="身份证号" placeholder="请输入身份证号" value={idCard} onChangeText={setIdCard} />
    </FormPage>
  );
}
