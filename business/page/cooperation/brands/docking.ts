import base64 from 'crypto-js/enc-base64';
import md5 from 'crypto-js/md5';
import type { CooperationBrand } from '@/business/domain/types/cooperation';
import type { Id } from '@/business/domain/types/ids';
import { staticPage, getH5Url } from '@/business/domain/webAddresses';
import { settings } from '@/settings';

/** One brand is docked through a courier's account instead of an agreement, and offers no collection service. */
export const needsCourierAccount = ({ expressId }: CooperationBrand) => String(expressId) === '194';

export const dockingLabels: Partial<Record<string, string>> = {
  0: '未对接',
  1: '已对接',
  2: '未对接',
  3: '总后台关闭',
  4: '站点关闭',
};

/** The signature covers the very text of `bizData`, so the order of its fields counts. */
export function getAgreementAddress(userId: Id, expressId: Id) {
  const timestamp = String(Math.floor(Date.now() / 1000));
  const bizData = { stationId: String(userId), status: 1, comId: String(expressId), orgCode: '', empCode: '' };
  const sign = base64.stringify(md5(JSON.stringify(bizData) + settings.dockingSignKey + timestamp));
  const param = JSON.stringify({ bizData, accountName: settings.dockingAccountName, timestamp, sign, ...bizData });
  return getH5Url({
    url: `${staticPage('dockingAgreement')}&param=${param}&back=1`,
    userId,
  });
}

/** The names of those brands for which the collection service can be opened. */
export const collectionOffer = (brands: CooperationBrand[]) =>
  brands
    .filter(brand => String(brand.isJoin) === '1' && !needsCourierAccount(brand))
    .map(({ expressName }) => expressName)
    .join('、');
