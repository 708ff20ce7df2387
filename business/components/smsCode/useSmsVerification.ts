import { useState } from 'react';
import { Toast } from '@/common/base/toast';
import { settings } from '@/settings';
import { useActions } from '@/app/store/hooks';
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
  onSent: () => void;
}

/** Proof that somebody holds a mobile number: who reads a captcha gets an SMS code sent there. */
export function useSmsVerification({ mobile, isExists, onSent }: Options) {
  const [captcha, setCaptcha] = useState<ImageCaptcha>(settings.placeholderCaptcha);
  const [captchaText, setCaptchaText] = useState('');
  const [verifyCode, setVerifyCode] = useState('');
  const [verifyId, setVerifyId] = useState('');
  const { secondsLeft: verifyCodeSeconds, isCounting: isSendVerifyCode, startCountdown } = useSmsCountdown();
  const { createCaptchaTo, sendVerifyCodeTo } = useActions({
    createCaptchaTo: createImageValidateCodeAction,
    sendVerifyCodeTo: sendVerifyCodeAction,
  });

  const renewCaptcha = () =>
    void createCaptchaTo({ mobile, sign: clientProof(), callback: renewed => renewed && setCaptcha(renewed) });

  function sendCode() {
    if (isSendVerifyCode) return;
    if (!captchaText) return Toast.showShortBottom('请输入图形验证码~');
    void sendVerifyCodeTo({
      validateCodeImageId: captcha.validateCodeImageId,
      validateCodeImage: captchaText,
      mobile,
      isExists,
      sign: clientProof(),
      callback: reply => {
        onSent();
        setVerifyId(reply?.verifyId ?? '');
        startCountdown();
      },
    });
  }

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
