import { useState } from 'react';
import { IconField, type IconFieldProps } from '@/business/components/fields/IconField';
import { FormPage } from '@/common/components/page/FormPage';

/** What the page before has proved; goes along with the new password. */
export interface ProvedMobile {
  userMobile: string;
  verifyId: string;
  verifyCode: string;
}

interface Props {
  title: string;
  fieldProps: IconFieldProps;
  onSubmit: (password: string, repeated: string) => void;
}

/** A new password, typed twice. */
export function NewPasswordForm({ title, fieldProps, onSubmit }: Props) {
  const [password, setPassword] = useState('');
  const [repeated, setRepeated] = useState('');
  const masked = {
    secureTextEntry: true,
    autoCapitalize: 'none',
    autoComplete: 'new-password',
    ...fieldProps,
  } as const;
  return (
    <FormPage title={title} submitTitle="确认修改" onSubmit={() => onSubmit(password, repeated)}>
      <IconField placeholder="请输入新密码" value={password} onChangeText={setPassword} {...masked} />
      <IconField placeholder="请再次输入新密码" value={repeated} onChangeText={setRepeated} {...masked} />
    </FormPage>
  );
}
