import { isNumberStrToFix } from '@/app/format/validators';
import type { SendCourier, SendOrder, SendOrderForm } from '@/business/domain/types/sendOperations';
import { labelOf, orderType } from '@/business/domain/sendOrder/codes';
import { sumYuan } from '../amounts';
import { isSoundPhone, nobody, type PersonData, personOf } from './parties';

export interface Goods {
  /** A name of the table, or free text. */
  type: string;
  weight: string;
  remark: string;
  /** The freight in yuan. */
  agencyPrice: string;
  expressSort: string;
  orderType: string;
}

export const usualGoods: Goods = {
  type: '生活用品',
  weight: '1',
  remark: '',
  agencyPrice: '0.00',
  expressSort: '1',
  orderType: '2',
};

/** Free text counts as "其他". */
export const goodsTypeCode = (type: string) => Object.keys(orderType).find(code => orderType[code] === type) ?? '4';

/** The fields of the goods that are typed. `read` returns what is kept of a text, or undefined when it is refused. */
export const goodsFields = {
  weight: {
    read: (text: string) => (isNumberStrToFix(text) && Number(text) ? String(Number(text)) : undefined),
    refusal: '请输入大于0的值,最多两位小数～',
  },
  agencyPrice: {
    read: (text: string) => (isNumberStrToFix(text) ? sumYuan(text) : undefined),
    refusal: '请输入大于等于0的值,最多两位小数～',
  },
  remark: { read: (text: string) => text, refusal: '' },
};
export type GoodsField = keyof typeof goodsFields;

export interface OrderFields {
  senderData: PersonData;
  receiverData: PersonData;
  expressInfo: Goods;
  selectCompany?: SendCourier;
  isUseStationName: boolean;
  /** The sender isn't verified: name and identity card show, and are needed. */
  isShowAuthentication: boolean;
  realName: string;
  idCard: string;
}

/** The order's content as the form holds it. Its freight is the one before the coupon for a new order, which has none. */
export const fieldsOfOrder = (order: SendOrder, { isForNewOrder = false } = {}) => ({
  senderData: personOf({
    name: order.sendName,
    phone: order.sendPhone,
    province: order.sendProvince,
    city: order.sendCity,
    area: order.sendArea,
    address: order.sendAddress,
  }),
  receiverData: personOf({
    name: order.receiveName,
    phone: order.receivePhone,
    province: order.receiveProvince,
    city: order.receivePlace,
    area: order.receiveArea,
    address: order.receiveDetailPlace,
  }),
  expressInfo: {
    type: labelOf(orderType, order.orderType) || usualGoods.type,
    weight: String(order.weight || usualGoods.weight),
    remark: String(order.note ?? ''),
    agencyPrice: sumYuan(order.money, isForNewOrder ? order.couponMoney : 0),
    expressSort: order.expressSort || usualGoods.expressSort,
    orderType: String(order.orderType || usualGoods.orderType),
  },
  selectCompany: { companyId: order.expressId ?? '', companyName: order.expressName ?? '' },
  isUseStationName: order.isUsedStationName === 1,
});

const isComplete = (person: PersonData) =>
  (Object.keys(nobody) as (keyof PersonData)[]).every(field => person[field].trim());

/** The first thing that stands in the way of the order, the real name aside. */
export function judgeFinalData({ senderData, receiverData, selectCompany }: OrderFields) {
  if (!isComplete(senderData)) return '发件人信息填写不完整';
  if (!isComplete(receiverData)) return '收件人信息填写不完整';
  if (!isSoundPhone(senderData.phone)) return '发件人号码格式有误';
  if (!isSoundPhone(receiverData.phone)) return '收件人号码格式有误';
  return selectCompany?.companyId ? '' : '请选择快递公司';
}

export type CounterOrderRequest = SendOrderForm;

export const requestOf = ({ senderData, receiverData, expressInfo, ...form }: OrderFields): CounterOrderRequest => ({
  expressId: form.selectCompany?.companyId ?? '',
  isUseStationName: form.isUseStationName ? 1 : 0,
  realName: form.isShowAuthentication ? form.realName : '',
  idCard: form.isShowAuthentication ? form.idCard : '',
  money: expressInfo.agencyPrice,
  note: expressInfo.remark,
  orderType: expressInfo.orderType,
  weight: Number(expressInfo.weight),
  sendName: senderData.name,
  sendPhone: senderData.phone,
  sendProvinceName: senderData.province,
  sendCityName: senderData.city,
  sendAreaName: senderData.area,
  sendDetailPlace: senderData.address,
  receiveName: receiverData.name,
  receivePhone: receiverData.phone,
  receiveProvinceName: receiverData.province,
  receiveCityName: receiverData.city,
  receiveAreaName: receiverData.area,
  receiveDetailPlace: receiverData.address,
});
