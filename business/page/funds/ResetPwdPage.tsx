/*
 * Sets a new pay password on the strength of its parameters: a phone verification and the holder's
 * card and identity numbers. `NewPasswordStages` does the typing and comparing, while this page
 * supplies the request and the page to end on.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useStationId } from '@/app/store/hooks';
import { ScrollPage } from '@/common/components/page/Page';
import { changePayPwdAction } from '@/business/domain/account/balanceApi';
import type { HolderProof, PhoneVerification } from '@/business/domain/types/funds';
import { NewPasswordStages } from './PasswordStages';

/** A new pay password for the proved holder of the payout account. */
export default function ResetPwdPage({ verifyId, verifyCode, bankCard, idCard }: PhoneVerification & HolderProof) {
  const userId = useStationId();
  const ask = useAsk();
  // Gets the digest from `NewPasswordStages`, not the typed digits.
  const save = (newPayPwd: string) =>
    ask(changePayPwdAction, { userId, verifyId, verifyCode, bankCard, idCard, newPayPwd });
  return (
    <ScrollPage title="修改支付密码" ground="white">
      <NewPasswordStages save={save} endsAt="AccountManagerPage" />
    </ScrollPage>
  );
}
