import { appNameAlias } from '@/common/base/edition';

/** One function of the home grid. */
export interface HomeMenuEntry {
  name?: string;
  /** The label of entries that come from the server's function list. */
  functionName?: string;
  /** Names a built-in menu picture. */
  pic?: string;
  /** A picture address; wins over `pic`. */
  icon?: string;
  page?: string;
  params?: Record<string, unknown>;
  functionUrl?: string;
  key?: string;
  type?: string;
  /** Present on entries that the menu editor can't remove. */
  editable?: string;
  appid?: string;
}

const inOut = (name: string, pic: string, page: string): HomeMenuEntry => ({
  name,
  type: 'inputOutPut',
  pic,
  editable: 'false',
  key: page,
  page,
});

export const defaultMenuList: HomeMenuEntry[] = [
  { ...inOut('批量入库', 'batchInput', 'BatchInputGoodsPage'), params: { type: 'more' } },
  inOut('拍照出库', 'photograph', 'PhotographOutGoodsPage'),
  inOut('扫码取件', 'queuingForPickup', 'QueuingForPickupPage'),
  inOut('问题件', 'questionGoods', 'QuestionPhotographOutGoodsPage'),
  { name: '寄件业务', pic: 'sendExpress', editable: 'false', key: 'OrderPage', page: 'OrderPage' },
  { name: '盘库', pic: 'plateStock', key: 'plateStock', page: 'InventoryScopePage' },
  {
    name: '入库拦截',
    type: 'inputOutPut',
    pic: 'inputIntercept',
    key: 'InputGoodsInterceptHomePage',
    page: 'InputGoodsInterceptHomePage',
  },
  { name: `${appNameAlias}学堂`, type: 'inputOutPut', pic: 'learn', key: 'LearnPage', page: 'LearnPage' },
];
