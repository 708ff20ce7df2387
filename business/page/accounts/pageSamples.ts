import type { PageSamples } from '@/phones/samples';

const proved = () => ({ params: { userMobile: '13800010001', verifyId: '1', verifyCode: '123456' } });

export const samples = {
  ModifyPasswordPage: proved,
  PasswordPage: proved,
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    accounts: typeof samples;
  }
}
