/*
 * Adds a member account to the station's team. The suffix is checked first, then the fields from
 * `useMemberFields`, and only then is the account requested. Afterwards the page either closes or,
 * if the account has to be paid for, stays open with a dialog that leads to the payment page. The
 * member list learns of the attempt through a device event, as the two pages share no state.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { Confirmation } from '@/common/components/dialogs/Confirmation';
import { FormInputRow } from '@/common/components/inputs/FormInputRow';
import { FormPage } from '@/common/components/page/FormPage';
import { emitDeviceEvent } from '@/native/events';
import { addSubUserAction } from '@/business/domain/account/teamApi';
import type { Id } from '@/business/domain/types/ids';
import { rowStyles, useMemberFields } from './useMemberFields';

/** `freeSubUserCount` is given only when the free accounts are used up. */
export default function AddSubUserPage({ freeSubUserCount = 0 }: { freeSubUserCount?: number }) {
  const { userId = '', userName } = useAppSelector(({ user }) => user.userInfo);
  const { pushTo } = useNavigation();
  const ask = useAsk();
  const close = useClosePage();
  const [suffix, setSuffix] = useState('');
  // Set only after an account was added that awaits payment; undefined hides the dialog. It
  // doubles as the parameters of the payment page.
  const [unpaid, setUnpaid] = useState<{ user: string; subUserId: Id }>();
  const fields = useMemberFields();

  const submit = useSubmit(async () => {
    // The field's `maxLength` limits only the length, so this asks for exactly two digits: "07"
    // passes, "7" and "1a" don't.
    if (!/^\d\d$/.test(suffix)) return Toast.showShortCenter('请输入有效的两位数字~');
    const login = fields.read();
    // Without a valid login nothing is sent, and the page stays as it is.
    if (!login) return;
    // The owner's name is part of the login: owner "abc" and suffix "07" give "abc-07".
    const subName = `${userName}-${suffix}`;
    // `finally` sends the event after a failure too, so the list is loaded again in either case.
    // The error still passes on, and the lines below don't run.
    const added = await ask(addSubUserAction, { userId, subName, ...login }).finally(() =>
      emitDeviceEvent('refreshSubUserList'),
    );
    // The account already exists at this point, only unpaid. Its id goes along to the payment
    // page, or "" when the reply names none.
    if (freeSubUserCount >= 2) return setUnpaid({ user: subName, subUserId: added?.subUserId ?? '' });
    close();
    return 'done';
  });

  return (
    <FormPage
      title="新增账号"
      hasRows
      submitTitle="确定开通"
      canSubmit={suffix !== '' && fields.hasPassword}
      onSubmit={submit}
    >
      <Text style={styles.hint}>账号格式：主账号+两位数字，如13800000000-01</Text>
      <FormInputRow
        style={rowStyles.row}
        labelTitle={`${userName}-`}
        labelTitleStyle={styles.owner}
        inputProps={{
          placeholder: '请输入两位数字',
          keyboardType: 'numeric',
          maxLength: 2,
          value: suffix,
          onChangeText: setSuffix,
        }}
      />
      {fields.rows}
      <Confirmation
        needsAnswer
        visible={unpaid !== undefined}
        text="支付完成后账号即可开通"
        confirmText="去支付"
        onClose={() => setUnpaid(undefined)}
        onConfirm={() => unpaid && pushTo({ page: 'PaySubUserPage', params: unpaid })}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  hint: { paddingHorizontal: 15, paddingBottom: 10, fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  owner: { width: 'auto', marginRight: 5 },
});
