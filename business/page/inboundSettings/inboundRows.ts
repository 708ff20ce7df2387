/*
 * Describes the rows and switches of the inbound settings as data, and picks the save action for
 * each switch. A row names its target page and may derive a short text from the current settings,
 * which is undefined when the stored code has no entry in its table. The partner id is compared as
 * a string, so a number and its text form give the same groups.
 */
import type { PlainRouteName } from '@/app/navigation/targets';
import type { RkSettingData } from '@/app/store/settingRecords';
import { deliveryType } from '@/business/domain/codes';
import { serialNumberModel } from '@/business/domain/pickupCode/modes';
import { remember } from '@/business/domain/setting/deviceSettings';
import {
  setOpenMatchLocalMobileAction,
  setOpenSubstituteSmsAction,
  setUserConfigAction,
} from '@/business/domain/setting/settingSavers';
import type { Id, Switch } from '@/business/domain/types/ids';
import { allowRepeatMode, rkMode } from './modes';

interface PageRow {
  title: string;
  /**
   * Limited to PlainRouteName, so a misspelt page fails to compile.
   */
  page: PlainRouteName;
  /** What holds now. */
  textOf?: (settings: RkSettingData) => string | undefined;
}

/** This partner's stations have no choice of delivery. */
const proxyWithoutDelivery = '88524';

/** Rows that open a page, by groups. */
export const pageRows = (proxyId: unknown): PageRow[][] => [
  [
    { title: '扫描模式', page: 'RkSettingPage', textOf: ({ inputParcelWay = '' }) => rkMode()[inputParcelWay]?.title },
    {
      title: '允许包裹编号重复',
      page: 'AllowRepeatPage',
      textOf: ({ packetnumRepeat = '' }) => allowRepeatMode[packetnumRepeat]?.title,
    },
    {
      title: '编号模式',
      page: 'SerialNumberModeSettingPage',
      textOf: ({ parcelEncodeType = '' }) => serialNumberModel[parcelEncodeType],
    },
  ],
  [
    { title: '拍照入库设置', page: 'PhotographInputGoodsSettingPage' },
    { title: '打印标签', page: 'PrintTagPage' },
    { title: '通知设置', page: 'NoticeSettingPage' },
    ...(String(proxyId) === proxyWithoutDelivery
      ? []
      : [
          {
            title: '提货方式',
            page: 'DeliverySettingPage' as const,
            // Only the close code reads as pick-up; a setting that is still unset shows as
            // delivery.
            textOf: (settings: RkSettingData) => (settings.deliveryType === deliveryType.close ? '自提' : '派送'),
          },
        ]),
  ],
];

/**
 * The constant types make the field names a union, which is what changeSwitch accepts. A field
 * added here without a branch there is saved through the general user config.
 */
export const inboundSwitches = [
  { field: 'specialBillConfig', title: '提示代收货款件', help: '开启时，入库时可提示中通，圆通快递的代收货款件' },
  { field: 'interceptConfig', title: '提示拦截件', help: '开启时，入库可提示中通、圆通、申通、百世、极兔快递的拦截件' },
  {
    field: 'substituteSms',
    title: '代发短信',
    help: '开启后，可通过扫描运单号获取手机号，获取的手机号存在*时将通过快递公司代发短信通知',
  },
  {
    field: 'matchLocalMobile',
    title: '联系人匹配',
    help: '开启后，手机号中存在*时将自动匹配本地联系人，以获得完整手机号，可能存在一定错误率，请注意核对',
  },
] as const;

/** A switch takes effect, and is kept on the device, once the server has accepted it. */
export function changeSwitch(field: (typeof inboundSwitches)[number]['field'], userId: Id, status: Switch) {
  // This switch and the next have actions of their own, which take the same id under the name
  // stationId.
  if (field === 'substituteSms') return setOpenSubstituteSmsAction({ status, stationId: userId });
  if (field === 'matchLocalMobile') return setOpenMatchLocalMobileAction({ status, stationId: userId });
  // The field name doubles as the server's config code and as the key on the device.
  return setUserConfigAction({ configCode: field, userId, status, callback: () => remember(userId, field, status) });
}
