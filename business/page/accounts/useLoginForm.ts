import { useEffect, useRef, useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { Toast } from '@/common/base/toast';
import { checkSimpleMobilePhone } from '@/app/format/phones';
import { isNumberStr } from '@/app/format/validators';
import { getPwdMD5 } from '@/app/request/signature';
import { clickRecord } from '@/app/voice/clickRecord';
import { useSmsCountdown } from '@/business/components/smsCode/useSmsCountdown';
import { sendSmsCodeAction } from '@/business/domain/account/accountApi';
import { clientProof, type LoginRequest } from '@/business/domain/account/login';
import { readLastLogin, rememberAccount, storeLastLogin } from './rememberedAccounts';
import { useSignIn } from './useSignIn';

const emptyFields = { userName: '', password: '', userMobile: '', verifyCode: '' };
type Field = keyof typeof emptyFields;

const numberFields: Field[] = ['userMobile', 'verifyCode'];

/** What the login page's two tabs hold and do. The fields keep their content when the tab changes. */
export function useLoginForm() {
  const [topMenuIndex, setTopMenuIndex] = useState(0);
  const type = topMenuIndex === 0 ? 'account' : 'phone';
  const [fields, setFields] = useState(emptyFields);
  const [verifyId, setVerifyId] = useState('');
  // A password that was filled in for the user is never shown: only one typed from the start can be.
  const [isPasswordStored, setIsPasswordStored] = useState(false);
  const hasTyped = useRef(false);
  const { secondsLeft: sendSecond, isCounting: isSendSms, startCountdown } = useSmsCountdown();
  const ask = useAsk();
  const signIn = useSignIn();

  useEffect(() => {
    readLastLogin().then(
      ({ userName = '', password = '' }) => {
        if (hasTyped.current) return;
        setFields(current => ({ ...current, userName, password }));
        setIsPasswordStored(password !== '');
      },
      () => {}, // nothing remembered
    );
  }, []);

  function setField(field: Field, text: string) {
    if (numberFields.includes(field) && text && !isNumberStr(text)) return;
    hasTyped.current = true;
    setFields(current => ({ ...current, [field]: text }));
    if (field === 'password' && !text) setIsPasswordStored(false);
  }

  const clearAccount = () => {
    setField('userName', '');
    setField('password', '');
  };

  function checkMobile() {
    if (fields.userMobile && !checkSimpleMobilePhone(fields.userMobile)) Toast.showShortCenter('手机号格式不正确');
  }

  const sendCode = useSubmit(async () => {
    if (!checkSimpleMobilePhone(fields.userMobile)) return Toast.showShortCenter('输入正确的手机号');
    if (isSendSms) return;
    const reply = await ask(sendSmsCodeAction, { mobile: fields.userMobile, isExists: '1' });
    setVerifyId(reply?.verifyId ?? '');
    startCountdown();
  });

  const canLogin = Boolean(
    (fields.userName && fields.password) || (checkSimpleMobilePhone(fields.userMobile) && fields.verifyCode),
  );

  const login = useSubmit(async () => {
    const { userName, password } = fields;
    if (type === 'account' && !/^[A-Za-z0-9]{6,16}$/.test(userName)) return Toast.showShortCenter('账号格式不对~');
    if (type === 'phone' && !checkSimpleMobilePhone(fields.userMobile)) return Toast.showShortCenter('手机号格式不对~');
    void clickRecord({ eventKey: 'LoginH5Page', eventName: '登录' });
    const rememberLogin: LoginRequest['callback'] = ({ e, data }) => {
      storeLastLogin({ userName, password }).catch(() => {});
      if (e !== '200' || type !== 'account') return;
      rememberAccount({ userName, password, stationName: data?.stationName, url: data?.url ?? '' }).catch(() => {});
    };
    await signIn({
      ...fields,
      userPwd: getPwdMD5(password),
      tag: '',
      sign: clientProof(),
      type,
      verifyId,
      callback: rememberLogin,
    });
  });

  return {
    topMenuIndex,
    setTopMenuIndex,
    type,
    fields,
    setField,
    clearAccount,
    isPasswordStored,
    checkMobile,
    sendCode,
    sendSecond,
    canLogin,
    login,
  };
}
