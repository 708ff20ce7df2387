import type { FeatureRoutes } from '@/app/navigation/targets';

export const accounts = {
  ChangeAccountLoginPage: () => import('./ChangeAccountLoginPage'),
  ForgetPasswordPage: () => import('./ForgetPasswordPage'),
  LoginPage: () => import('./LoginPage'),
  LoginVerityPage: () => import('./LoginVerityPage'),
  ModifyPasswordPage: () => import('./ModifyPasswordPage'),
  PasswordPage: () => import('./PasswordPage'),
  RealnamePage: () => import('./RealnamePage'),
  TeamLoginPage: () => import('./TeamLoginPage'),
} satisfies FeatureRoutes;
