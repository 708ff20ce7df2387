/*
 * Small helpers shared by the pages for sending: copying text, describing an order to the printing
 * code, and building the addresses of web pages. The addresses come from shown helpers of
 * `webAddresses`, to which queries or fragments are added here.
 */
import { useNavigation } from '@/app/navigation/hooks';
import { appType, hostURL } from '@/app/request/hosts';
import type { SendOrder } from '@/business/domain/types/sendOperations';
import { useStationId } from '@/app/store/hooks';
import type { Id } from '@/business/domain/types/ids';
import { getH5Url, getH5UrlNoServer } from '@/business/domain/webAddresses';
import { Toast } from '@/common/base/toast';
import { copyText } from '@/native/clipboard';

/**
 * `String` also accepts a number that arrives in spite of the type.
 */
export function copy(text = '') {
  copyText(String(text));
  Toast.showShortBottom('复制成功~');
}

/**
 * An order without a waybill number, be it missing or '', is marked as needing one.
 */
export const toPrint = ({ id = '', expressNum }: Partial<SendOrder>) => ({ id, needsNumber: !expressNum });

export function useOpenLogistics() {
  const userId = useStationId();
  const { pushTo } = useNavigation();
  return async ({ expressNum, expressId, expressName, expressTel }: Partial<SendOrder>) => {
    // Renames the order's fields to the parameter names of the logistics page.
    const fields = { expressNum, expressId, expressCompany: expressName, consumerHotline: expressTel };
    // Each pair begins with `&`, so the address it is joined to must already have a query. Values
    // are encoded because courier names may hold Chinese characters; missing ones are sent empty.
    const query = Object.entries(fields).map(([name, value = '']) => `&${name}=${encodeURIComponent(value)}`);
    const uri = (await getH5UrlNoServer({ type: 'sendLogistics', userId })) + query.join('');
    await pushTo({ page: 'WebviewHelper', params: { uri } });
  };
}

/** The web page of couriers, number sources and prices. It shows nothing without the signature. */
export const orderPriceAddress = async (userId: Id, query = '', fragment = '') =>
  (await getH5Url({ url: hostURL('newH5', `/orderPrice/index.html${query}`), userId })) + fragment;

/**
 * The default time is taken at each call, not once on loading; passing `appTime` fixes it. For
 * user 7 at time 1000 it begins `?userId=7&appTime=1000`.
 */
export const pricePageQuery = (userId: Id, appTime = Date.now()) =>
  `?userId=${userId}&appTime=${appTime}&appType=${appType}`;
