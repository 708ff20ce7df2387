/*
 * Turns the codes on parcel and company records into the words and colors that screens show.
 * `byCode` builds one lookup per kind of code when the module loads, from rows of code and display
 * object plus a fallback for codes without a row. Matching is strict, so callers pass the code in
 * the type the tables hold. `getParcelStatusName` alone accepts either form: it finds the known
 * code with the same text, then asks `getParcelStatus`.
 */
import { ThemeColors } from '@/common/base/theme';
import {
  companyType,
  noticeStatus,
  outSourceStatus,
  outWayStatus,
  parcelStatus,
  parcelStatusName,
  parcelStatusType,
  parcelType,
  parcelTypeNum,
  signOutputStatus,
  signOutputType,
  smsNoticeStatus,
  voiceNoticeStatus,
  weixinNoticeStatus,
} from './codes';

/** Codes match with their type: the text "1" is not the number 1. */
const byCode = <Shown extends object>(rows: [code: unknown, shown: Shown][], other: Shown) => {
  // Where two rows carry the same code, the later row wins.
  const table = new Map(rows);
  // Hands out a fresh copy, so a caller that changes its result can't alter the table or the
  // objects that several tables share, such as `failed`. The fallback is copied too, so a missing
  // code still gives an object with readable fields.
  return (code: unknown): Shown => ({ ...(table.get(code) ?? other) });
};

const shown = (name: string, color: string) => ({ name, color });
/**
 * Read once at load; a theme color that changes afterwards doesn't reach the tables below.
 */
const theme = ThemeColors.getThemeColor();
const urgent = '#FF5E24';
const green = '#44B549';
const pale = '#CCCCCC';
const { arrive, pickup, noticeing, reject, unusual, noticefail, rejectPickup, unusualPickup } = parcelStatus;

/**
 * Codes and names are joined by key, so a key added to `parcelStatus` needs its name in
 * `parcelStatusName`. The empty fallback name matters to `getParcelTime`, which takes it as the
 * sign of an unknown code.
 */
export const getParcelStatus = byCode(
  (Object.keys(parcelStatus) as (keyof typeof parcelStatus)[]).map(key => [
    parcelStatus[key],
    shown(parcelStatusName[key], key === 'pickup' ? theme : 'gray'),
  ]),
  shown('', 'gray'),
);

/** As the parcel lists show it. */
export const getPracelStatusType = byCode(
  [
    ...[arrive, noticeing, noticefail].map(
      code => [code, shown(parcelStatusType.arrive, urgent)] as [unknown, ReturnType<typeof shown>],
    ),
    [pickup, shown(parcelStatusType.pickup, '#858585')],
    [reject, shown(parcelStatusType.reject, urgent)],
    [unusual, shown(parcelStatusType.unusual, urgent)],
    [rejectPickup, shown(parcelStatusType.rejectPickup, urgent)],
    [unusualPickup, shown(parcelStatusType.unusualPickup, urgent)],
  ],
  shown('', urgent),
);

/** The group of lists that the parcel belongs to. */
export function getParcelTime(code: unknown) {
  // Compared without conversion, as in the tables: a code of the other type matches neither line
  // and ends up in the last one.
  if (code === pickup) return { name: '已出库' };
  if (code === arrive || code === noticeing || code === noticefail) return { name: '待出库' };
  // A code with a name that matched neither group counts as '问题件'. For an unknown code the name is
  // '', and `&&` passes that on, so the group stays empty.
  return { name: getParcelStatus(code).name && '问题件' };
}

/** Takes the code as number or text. */
export const getParcelStatusName = (code: unknown) =>
  getParcelStatus(Object.values(parcelStatus).find(known => String(known) === String(code))).name;

/**
 * Fallback of the four notice tables, which is why none of them has a row for the unsent state: a
 * missing code reads the same.
 */
const notSent = shown('通知未发送', pale);
const failed = shown('通知失败', pale);

export const getSmsNoticeStatus = byCode(
  [
    [smsNoticeStatus.success, shown('已发送', '#007EFF')],
    [smsNoticeStatus.fail, failed],
    [smsNoticeStatus.sending, shown('通知中', theme)],
  ],
  notSent,
);

export const getWeixinNoticeStatus = byCode(
  [
    [weixinNoticeStatus.success, shown('已发送', green)],
    [weixinNoticeStatus.fail, failed],
    [weixinNoticeStatus.sending, shown('通知中', theme)],
  ],
  notSent,
);

export const getVoiceNoticeStatus = byCode(
  [
    [voiceNoticeStatus.success, shown('通知成功', green)],
    [voiceNoticeStatus.fail, failed],
    [voiceNoticeStatus.hasSend, shown('通知中', '#FFA800')],
  ],
  notSent,
);

export const getNoticeStatus = byCode(
  [
    [noticeStatus.success, shown('已通知', theme)],
    [noticeStatus.sending, shown('通知中', theme)],
    [noticeStatus.fail, failed],
  ],
  notSent,
);

/**
 * Anything without a row, a missing code included, reads as '微信', so a further way out shows under
 * that name until it gets a row.
 */
export const getOutWayStatus = byCode(
  [
    [outWayStatus.out_way_old, { name: '老版本' }],
    [outWayStatus.out_way_ios, { name: 'IOS' }],
    [outWayStatus.out_way_android, { name: 'Android' }],
    [outWayStatus.out_way_pc, { name: 'PC' }],
    [outWayStatus.out_way_sanfang, { name: '高拍仪' }],
  ],
  { name: '微信' },
);

/**
 * Here the fallback is '扫码', on the same terms.
 */
export const getOutSourceStatus = byCode(
  [
    [outSourceStatus.tihuo, { name: '提货码' }],
    [outSourceStatus.yundan, { name: '运单号' }],
    [outSourceStatus.shoujihao, { name: '手机号' }],
    [outSourceStatus.bgbiaohao, { name: '包裹编号' }],
    [outSourceStatus.superpwd, { name: '超级密码' }],
    [outSourceStatus.zhuangye, { name: '专业版' }],
    [outSourceStatus.again, { name: '二次派件' }],
    [outSourceStatus.question, { name: '问题件出库' }],
  ],
  { name: '扫码' },
);

/**
 * Driven by the keys of `parcelTypeNum`; a kind named only in `parcelType` is never found.
 */
export const getParcelType = byCode(
  (Object.keys(parcelTypeNum) as (keyof typeof parcelTypeNum)[]).map(key => [
    parcelTypeNum[key],
    { name: parcelType[key] as string },
  ]),
  { name: '' },
);

/** Empty while the upload is under way. */
export const getSignNoOutputStatus = byCode(
  [
    [signOutputStatus.no, { status: signOutputType.no as string }],
    [signOutputStatus.success, { status: signOutputType.success }],
    [signOutputStatus.fail, { status: signOutputType.fail }],
  ],
  { status: '' },
);

/**
 * Both closed states share one red; codes without a row turn gray.
 */
export const getCompanyStatusColor = byCode(
  [
    [companyType.no, { color: urgent }],
    [companyType.noPass, { color: '#333333' }],
    [companyType.allClose, { color: '#FF0000' }],
    [companyType.shopClose, { color: '#FF0000' }],
  ],
  { color: '#858585' },
);
