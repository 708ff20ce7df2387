import { omit } from 'es-toolkit/object';

const labels = {
  companyName: '快递公司',
  mailNo: '运单号',
  address: '门店地址',
  mobile: '联系电话',
  openTime: '营业时间',
  frameCode: '包裹编号',
  pickLink: '取件链接',
  extractCode: '提货码',
  retentionTime: '滞留时间',
  WeChatNumber: '微信公号',
  stationName: '门店名称',
};

/** What the operator reads in place of a placeholder's key, in the editor and in the lists. */
export const smsTeamplate: Record<'sms' | 'voice', Record<string, string>> = {
  sms: omit(labels, ['stationName']),
  voice: omit(labels, ['pickLink']),
};
