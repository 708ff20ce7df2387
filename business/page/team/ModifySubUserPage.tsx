/*
 * Sends a new password and name for an existing member. The inputs and their check come from
 * `useMemberFields`; this page adds the fixed account name above them and the member's id to the
 * request. It closes after a success and stays open after a failure.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { FormInputRow } from '@/common/components/inputs/FormInputRow';
import { FormPage } from '@/common/components/page/FormPage';
import { emitDeviceEvent } from '@/native/events';
import { updateSubUserAction } from '@/business/domain/account/teamApi';
import type { SubUser } from '@/business/domain/types/funds';
import { rowStyles, useMemberFields } from './useMemberFields';

/** A member's new password and name. */
export default function ModifySubUserPage({ subUser }: { subUser: SubUser }) {
  const userId = useStationId();
  const ask = useAsk();
  const close = useClosePage();
  // The stored name is filled in but the password starts empty, so changing just the name needs a
  // new password too.
  const fields = useMemberFields(subUser.subRealName);

  const submit = useSubmit(async () => {
    const login = fields.read();
    if (!login) return;
    // `finally` emits after a failure as well, because a request whose reply got lost may still
    // have changed the member. The failure then passes on and skips `close`.
    await ask(updateSubUserAction, { userId, id: subUser.id, ...login }).finally(() =>
      emitDeviceEvent('refreshSubUserList'),
    );
    close();
    return 'done';
  });

  return (
    <FormPage title="修改团队成员账号" hasRows submitTitle="确定" canSubmit={fields.hasPassword} onSubmit={submit}>
      <FormInputRow style={rowStyles.row} pressValue={subUser.subName} contentColor={ThemeColors.contentColor} />
      {fields.rows}
    </FormPage>
  );
}
