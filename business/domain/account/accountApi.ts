import { createApi } from '@/app/request/createApi';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';

/** "1": the number is taken to have an account; "0": it may be new. */
export type Exists = '0' | '1';

export interface ImageCaptcha {
  /** A JPEG in Base64. */
  validateCodeImage: string;
  validateCodeImageId: string;
}

interface SentCode {
  verifyId?: string;
}

interface CaptchaAnswer {
  validateCodeImageId: string;
  /** What the user read in the picture. */
  validateCodeImage: string;
  mobile: string;
  isExists: Exists;
  sign: string;
}

interface Registration {
  userMobile: string;
  userPwd: string;
  verifyId: string;
  verifyCode: string;
  sign: string;
}

export const sendSmsCodeAction = callWithLoading(
  createApi<{ mobile: string; isExists: Exists }, SentCode>('commonApi/sendVerifyCode.do'),
);
export const sendVerifyCodeAction = callWithLoading(
  createApi<CaptchaAnswer, SentCode>('commonApi/sendVerifyCodeAccordingToImageValidateCode.do'),
);
export const createImageValidateCodeAction = callWithoutLoading(
  createApi<{ mobile: string; sign: string }, ImageCaptcha>('commonApi/createImageValidateCode.do'),
);
export const registerAction = callWithLoading(createApi<Registration>('userApi/register.do'));
export const getUserStatusAction = callWithoutLoading(
  createApi<{ userPwd: string; userId: string | number }>('userApi/getUserStatus.do'),
);
export const getPDATokenAction = callWithoutLoading(
  createApi<{ userId: string | number; deviceName: string; deviceCode: string }>('pda/getPDAToken.do'),
);
