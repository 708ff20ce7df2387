import { wholeReply } from '@/app/request/wholeReply';
import { Toast } from '@/common/base/toast';
import type { Id } from '@/business/domain/types/ids';
import { directPrintOnlineExpressOrderApi, type WayBillResult } from '@/business/domain/sendOrder/onlineExpressApi';
import { copyOrderApi, type CopyRequest } from './printApi';
import { tellReason } from './reasons';

/** Takes a waybill number for a send order. Empty when there is none to be had, after a toast. */
export async function getWayBillCopy(id?: Id): Promise<WayBillResult> {
  try {
    const reply = await wholeReply(directPrintOnlineExpressOrderApi)({ id });
    if (reply.e === '200') return reply.data ?? {};
    tellReason(reply.m, Toast.showShortCenter);
  } catch {
    // the request layer has shown a toast
  }
  return {};
}

/** The same for an order that may have its number: then there is nothing to take. */
export const getWayBill = async ({ orderData }: { orderData: { id?: Id; expressNum?: string } }) =>
  orderData.expressNum ? {} : getWayBillCopy(orderData.id);

/** Makes copies of an order, each for a parcel and waybill of its own. Returns their ids, the copied order's last. */
export async function getCopyOrderApi(request: CopyRequest): Promise<Id[]> {
  try {
    const reply = await copyOrderApi(request);
    if (reply.e !== '200') tellReason(reply.message);
    else if (!Array.isArray(reply.data) || !reply.data.length) tellReason('订单获取失败', Toast.showShortCenter);
    else return [...reply.data, request.sendId];
  } catch (failure) {
    tellReason(`订单获取失败:${(failure as Error).message}`);
  }
  return [];
}
