/*
 * Maps page names to functions that import the page's module, so a module is loaded when its
 * function is called and not when this table is read.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

/**
 * Each key equals the file name of its page. The page samples of this feature use the same keys,
 * so a rename has to be made there too. `satisfies` checks the table while the exact keys stay
 * known to the type checker.
 */
export const cooperation = {
  ExpressCompanyPage: () => import('./ExpressCompanyPage'),

  AddExpressBrandPage: () => import('./brands/AddExpressBrandPage'),
  CooperateExpressBrandPage: () => import('./brands/CooperateExpressBrandPage'),
  DeleteExpressBrandPage: () => import('./brands/DeleteExpressBrandPage'),
  ExpressAgreementPage: () => import('./brands/ExpressAgreementPage'),
  ExpressButtPage: () => import('./brands/ExpressButtPage'),
  ExpressManagePage: () => import('./brands/ExpressManagePage'),

  ExpressCooperationAccountPage: () => import('./couriers/ExpressCooperationAccountPage'),
  ExpressCooperationEditPricePage: () => import('./couriers/ExpressCooperationEditPricePage'),
  ExpressCooperationInfoPage: () => import('./couriers/ExpressCooperationInfoPage'),
  ExpressCooperationPage: () => import('./couriers/ExpressCooperationPage'),

  CoMatchAbnormalPage: () => import('./coMatch/CoMatchAbnormalPage'),
  CoMatchAddBindingPage: () => import('./coMatch/CoMatchAddBindingPage'),
  CoMatchBindingDetailPage: () => import('./coMatch/CoMatchBindingDetailPage'),
  CoMatchCooperationPage: () => import('./coMatch/CoMatchCooperationPage'),
  CoMatchExtraDataPage: () => import('./coMatch/CoMatchExtraDataPage'),
} satisfies FeatureRoutes;
