/*
 * Keeps the password and name typed for a member and draws their inputs. A form places `rows`,
 * enables its button by `hasPassword` and calls `read` on submit, which either gives checked
 * values or explains what is wrong.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { passWordCheckUtil } from '@/app/format/validators';
import { Toast } from '@/common/base/toast';
import { FormInputRow } from '@/common/components/inputs/FormInputRow';
import type { SubUserLogin } from '@/business/domain/account/teamApi';

export const rowStyles = StyleSheet.create({
  row: { paddingHorizontal: 15, backgroundColor: 'white' },
});

/** A member's password and name, as both forms ask for them. */
export function useMemberFields(firstName = '') {
  const [subPwd, setSubPwd] = useState('');
  // `firstName` counts at the first render only; a later value doesn't replace what is in the
  // input.
  const [subRealName, setSubRealName] = useState(firstName);

  /** What to send; undefined after the toast about a bad password. */
  const read = (): SubUserLogin | undefined => {
    // An empty name is left out altogether: the result is then just `{ subPwd }`, not a name of
    // ''.
    if (passWordCheckUtil(subPwd)) return { subPwd, ...(subRealName ? { subRealName } : {}) };
    Toast.showShortCenter('请输入6-12位字母+数字组合~');
  };

  // The password input stops at 12 characters, the upper limit that the toast names; the lower
  // limit and the mix are checked in `read`.
  const rows = (
    <>
      <FormInputRow
        style={rowStyles.row}
        inputProps={{
          placeholder: '请设置登录密码（使用6-12位字母+数字组合方式）',
          secureTextEntry: true,
          autoCapitalize: 'none',
          autoComplete: 'new-password',
          maxLength: 12,
          value: subPwd,
          onChangeText: setSubPwd,
        }}
      />
      <FormInputRow
        style={rowStyles.row}
        innerBottom={false}
        inputProps={{ placeholder: '请输入姓名（选填）', value: subRealName, onChangeText: setSubRealName }}
      />
    </>
  );
  // `hasPassword` says just that something was typed, so a bad password can still be submitted and
  // gets its toast.
  return { rows, read, hasPassword: subPwd !== '' };
}
