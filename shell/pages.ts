import type { ComponentType } from 'react';
import type { routeDescriptions } from './routeDescriptions';

// A page declares its own params; the table hands over whatever the opener gave.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type Load = () => Promise<{ default: ComponentType<any> }>;

/** Each page loads when it is first opened. A route without a line here can't be opened yet. */
export const pages: Partial<Record<keyof typeof routeDescriptions, Load>> = {
  Example: () => import('@/business/page/runtime/Example'),
  WebviewHelper: () => import('@/business/page/shared/WebviewHelper'),
  SelectDatePage: () => import('@/business/page/shared/SelectDatePage'),
  PicInfoPage: () => import('@/business/page/shared/PicInfoPage'),
  ScanZbarPage: () => import('@/business/page/runtime/ScanZbarPage'),
  ChangeTestHostPage: () => import('@/business/page/runtime/ChangeTestHostPage'),
  BatchInputGoodsPage: () => import('@/business/page/inbound/BatchInputGoodsPage'),
  BatchInputGoodsHHPage: () => import('@/business/page/inbound/BatchInputGoodsHHPage'),
  BatchLocalNoUploadPage: () => import('@/business/page/inbound/unsent/BatchLocalNoUploadPage'),
  InputGoodsSettingPage: () => import('@/business/page/inboundSettings/InputGoodsSettingPage'),
  RkSettingPage: () => import('@/business/page/inboundSettings/RkSettingPage'),
  AllowRepeatPage: () => import('@/business/page/inboundSettings/AllowRepeatPage'),
  MoveGoodsSettingPage: () => import('@/business/page/inboundSettings/MoveGoodsSettingPage'),
  ScanModePage: () => import('@/business/page/inboundSettings/ScanModePage'),
  DeliverySettingPage: () => import('@/business/page/inboundSettings/DeliverySettingPage'),
  PhotographInputGoodsSettingPage: () => import('@/business/page/inboundSettings/PhotographInputGoodsSettingPage'),
  ExpressCompanyPage: () => import('@/business/page/cooperation/ExpressCompanyPage'),
  SerialNumberModeSettingPage: () => import('@/business/page/setting/SerialNumberModeSettingPage'),
  LoginPage: () => import('@/business/page/accounts/LoginPage'),
  LoginVerityPage: () => import('@/business/page/accounts/LoginVerityPage'),
  ForgetPasswordPage: () => import('@/business/page/accounts/ForgetPasswordPage'),
  PasswordPage: () => import('@/business/page/accounts/PasswordPage'),
  TeamLoginPage: () => import('@/business/page/accounts/TeamLoginPage'),
  ChangeAccountLoginPage: () => import('@/business/page/accounts/ChangeAccountLoginPage'),
  ModifyPasswordPage: () => import('@/business/page/accounts/ModifyPasswordPage'),
  RealnamePage: () => import('@/business/page/accounts/RealnamePage'),
  HomePage: () => import('./HomeScreen'),
  HomePickupGoodsPage: () => import('@/business/page/pickUp/HomePickupGoodsPage'),
  SettingPage: () => import('@/business/page/settingsHub/SettingPage'),
  HoldupDateSettingPage: () => import('@/business/page/settingsHub/HoldupDateSettingPage'),
  MoreFunctionPage: () => import('@/business/page/menu/MoreFunctionPage'),
  AdSplashPage: () => import('@/business/page/menu/AdSplashPage'),
  AutoPickupPage: () => import('@/business/page/settingsHub/AutoPickupPage'),
  SearchParcelPage: () => import('@/business/page/parcels/SearchParcelPage'),
  TovikSearchPage: () => import('@/business/page/parcels/TovikSearchPage'),
  PrintListPage: () => import('@/business/page/printing/PrintListPage'),
  PrintListHelpPage: () => import('@/business/page/printing/PrintListHelpPage'),
  PrintWifiSettingPage: () => import('@/business/page/printing/PrintWifiSettingPage'),
  TestPrintPage: () => import('@/business/page/printing/TestPrintPage'),
  ParcelDetailPage: () => import('@/business/page/parcelDetail/ParcelDetailPage'),
  Edit: () => import('@/business/page/parcelDetail/EditPage'),
  TakeGoodsTypePage: () => import('@/business/page/parcelDetail/TakeGoodsTypePage'),
  ExpModifyMemberPage: () => import('@/business/page/parcelDetail/ExpModifyMemberPage'),
};
