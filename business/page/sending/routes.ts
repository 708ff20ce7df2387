/*
 * Maps the page names of the sending feature to functions that load their modules. A module is
 * imported when its function is called, not when this table is read. The keys are the names that
 * navigation calls use, such as 'PrintSettingPage' in pushTo, so renaming one means changing its
 * callers too.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

/**
 * Four pages share this module. Repeated imports yield the same loaded module, so its code runs
 * once.
 */
const waybillSite = () => import('./web/waybillSitePages');

/**
 * The satisfies check at the end compares the table with FeatureRoutes but keeps the exact keys in
 * its type.
 */
export const sending = {
  OrderPage: () => import('./hub/OrderPage'),
  CreateOrderQrcodePage: () => import('./hub/CreateOrderQrcodePage'),
  CreateOrderPage: () => import('./entry/CreateOrderPage'),
  OrderPrintPreviewPage: () => import('./print/OrderPrintPreviewPage'),
  SendExpressOrderListPage: () => import('./list/SendExpressOrderListPage'),
  SendExpressDetailPage: () => import('./detail/SendExpressDetailPage'),
  SendExpressLogisticsPage: () => import('./detail/SendExpressLogisticsPage'),
  SendExpressModifyPage: () => import('./modify/SendExpressModifyPage'),
  SendExpressEditPage: () => import('./modify/SendExpressEditPage'),
  ExpressTakePicturePage: () => import('./photo/ExpressTakePicturePage'),
  ExpressTakePicturePreviewPage: () => import('./photo/ExpressTakePicturePreviewPage'),
  CollectMoneyRecordPage: () => import('./accounts/CollectMoneyRecordPage'),
  OrderPillPage: () => import('./accounts/OrderPillPage'),
  SendExpressPrintSettingPage: () => import('./settings/SendExpressPrintSettingPage'),
  PrintModalSetPage: () => import('./settings/PrintModalSetPage'),
  PrintSettingPage: () => import('./settings/PrintSettingPage'),
  PrintSurfaceSmsNotifyPage: () => import('./settings/PrintSurfaceSmsNotifyPage'),
  NotifyContentPage: () => import('./settings/NotifyContentPage'),
  OrderSetPage: () => import('./settings/OrderSetPage'),
  ExpressQrCodePrintPage: () => import('./stickers/ExpressQrCodePrintPage'),
  ExpressQrCodeHelpPage: () => import('./stickers/ExpressQrCodeHelpPage'),
  // These pages are named exports, so each is wrapped as default to give the same shape as the
  // imports above.
  PriceSetPage: async () => ({ default: (await waybillSite()).PriceSetPage }),
  PingDuoDuoWebview: async () => ({ default: (await waybillSite()).PingDuoDuoWebview }),
  PinDuoDuoLogin: async () => ({ default: (await waybillSite()).PinDuoDuoLogin }),
  PinDuoDuoShopLogin: async () => ({ default: (await waybillSite()).PinDuoDuoShopLogin }),
} satisfies FeatureRoutes;
