import { useState, useEffect, useEffectEvent } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { Toast } from '@/common/base/toast';
import { settings } from '@/settings';
import {
  createImageValidateCodeAction,
  sendVerifyCodeAction,
  type Exists,
  type ImageCaptcha,
} from '@/business/domain/account/accountApi';
import { clientProof } from '@/business/domain/account/login';
import { useSmsCountdown } from './useSmsCountdown';

interface Options {
  mobile: string;
  isExists: Exists;
  /** Tells the user that the code is on its way. */
  onSent?: () => void;
  onCaptcha?: () => void;
  /** The toast when a code is asked for before the captcha is read. */
  noCaptchaText?: string;
}

export type SmsVerification = ReturnType<typeof useSmsVerification>;

/** Proof that somebody holds a mobile number: who reads a captcha gets an SMS code sent there. */
export function useSmsVerification({
  mobile,
  isExists,
  onSent,
  onCaptcha,
  noCaptchaText = '请输入图形验证码~',
}: Options) {
  const [captcha, setCaptcha] = useState<ImageCaptcha>(settings.placeholderCaptcha);
  const [captchaText, setCaptchaText] = useState('');
  const [verifyCode, setVerifyCode] = useState('');
  const [verifyId, setVerifyId] = useState('');
  const { secondsLeft: verifyCodeSeconds, isCounting: isSendVerifyCode, startCountdown } = useSmsCountdown();
  const ask = useAsk();

  const renewCaptcha = useSubmit(async () => {
    const renewed = await ask(createImageValidateCodeAction, { mobile, sign: clientProof() });
    if (renewed) setCaptcha(renewed);
    onCaptcha?.();
  });

  const sendCode = useSubmit(async () => {
    if (isSendVerifyCode) return;
    if (!captchaText) return Toast.showShortBottom(noCaptchaText);
    const reply = await ask(sendVerifyCodeAction, {
      validateCodeImageId: captcha.validateCodeImageId,
      validateCodeImage: captchaText,
      mobile,
      isExists,
      sign: clientProof(),
    });
    onSent?.();
    setVerifyId(reply?.verifyId ?? '');
    startCountdown();
  });

  const hasCaptcha = captcha !== settings.placeholderCaptcha;
  return {
    captcha,
    hasCaptcha,
    renewCaptcha,
    captchaText,
    setCaptchaText,
    verifyCode,
    setVerifyCode,
    verifyId,
    verifyCodeSeconds,
    sendCode,
  };
}

/** For a number that has an account and is known when the page opens: its captcha is fetched at once. */
export function useAccountVerification(mobile: string) {
  const check = useSmsVerification({ mobile, isExists: '1', onSent: () => Toast.showShortCenter('验证码发送成功') });
  const askForCaptcha = useEffectEvent(check.renewCaptcha);
  useEffect(() => askForCaptcha(), []);
  return check;
}
