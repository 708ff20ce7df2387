import type { PlainRouteName } from '@/app/navigation/targets';
import type { SettingData } from '@/app/store/settingRecords';
import { Toast } from '@/common/base/toast';
import { settingTransferEncodeType, settingWechatPickParcel } from '@/business/domain/codes';

interface SettingEntry {
  title: string;
  page?: PlainRouteName;
  /** In place of opening a page. */
  press?: () => void;
  /** What the row shows beside its title. */
  textOf?: (settings: SettingData) => string;
}

/** Accounts could be given up here until then, in the device's own time. */
const lastClosing = new Date(2022, 2, 5, 13, 14, 15).getTime();

const closeAccount = () => Toast.showLongCenter('注销账号申请发送成功,请先提现账户内余额，账号将在3天内被注销');

/** The rows as they stand on the page, by groups. */
export const settingGroups = (now = Date.now()): SettingEntry[][] => [
  [{ title: '账号管理', page: 'AccountManagerPage' }],
  [
    { title: '入库设置', page: 'InputGoodsSettingPage' },
    { title: '通知设置', page: 'NoticeSettingPage' },
    {
      title: '移库设置',
      page: 'MoveGoodsSettingPage',
      textOf: ({ transferEncodeType }) =>
        transferEncodeType === settingTransferEncodeType.CHANGECODE ? '移库改变提货码' : '移库不改变提货码',
    },
    { title: '货架配置', page: 'ShelfconfigPage', textOf: ({ shelSum }) => `${shelSum ?? ''}个` },
  ],
  [
    {
      title: '微信扫描取件',
      page: 'WechatPickParcelPage',
      textOf: ({ wechatPickParcel }) =>
        wechatPickParcel?.status === settingWechatPickParcel.openSend ? '收费' : '不收费',
    },
  ],
  ...(now < lastClosing ? [[{ title: '注销账号', press: closeAccount }]] : []),
  [{ title: '切换账号', page: 'ChangeAccountLoginPage' }],
];
