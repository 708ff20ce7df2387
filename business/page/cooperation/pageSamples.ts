/*
 * Supplies the navigation params with which the cooperation pages can be opened as samples. Some
 * are fixed values, others are fetched from the sample station when asked for, so their functions
 * are async. The two pages that take an address share one function, which signs a fixed request.
 */
import { createHash } from 'node:crypto';
import { settings } from '@/settings';
import type { CoMatchCourierAccount } from '@/business/domain/types/coMatch';
import type { CourierCooperation } from '@/business/domain/types/cooperation';
import type { PageSamples, SampleData } from '@/phones/samples';

/** The newest couriers have no bills yet. */
async function courierOf({ station }: SampleData) {
  const path = 'v2/stationCooperationApi/queryCooperationExpress.do';
  return (await station.call<{ resultList: CourierCooperation[] }>(path, { branchState: '0' })).resultList.at(-1)!;
}

/**
 * `bizData` is serialized twice, once for the hash and once inside `param`. Both must yield the
 * same JSON for the signature to fit, so change the one object and not a copy.
 */
function agreement({ station }: SampleData) {
  const bizData = { stationId: '1001', comId: '1' };
  const sign = createHash('md5')
    .update(`${JSON.stringify(bizData)}${settings.dockingSignKey}1`)
    .digest('base64');
  const param = JSON.stringify({ bizData, accountName: settings.dockingAccountName, timestamp: '1', sign });
  // The JSON holds quotes and its base64 signature may hold "+" or "=", so it is encoded to stay
  // one query value.
  return { params: { uri: station.signedAddress(`/index.php?a=dockingAgreement&param=${encodeURIComponent(param)}`) } };
}

export const samples = {
  ExpressCompanyPage: () => ({ params: { selectCallBack: () => {} } }),
  ExpressAgreementPage: agreement,
  ExpressButtPage: agreement,
  ExpressCooperationInfoPage: async data => ({ params: { applyInfo: await courierOf(data) } }),
  ExpressCooperationAccountPage: async data => {
    const { expId, expName } = await courierOf(data);
    return { params: { expId, title: expName } };
  },
  ExpressCooperationEditPricePage: () => ({
    params: { id: 1, price: 0.5, type: 'modifiedPrice' as const, isChangeCheckPending: false, subsidySinglePrice: 0 },
  }),
  // Takes the first account listed, so the station needs at least one.
  CoMatchBindingDetailPage: async ({ station }) => ({
    params: { courierInfo: (await station.call<CoMatchCourierAccount[]>('gpApiV2/gpAccountList'))[0]! },
  }),
  CoMatchAbnormalPage: () => ({ params: { mailType: 'abnormal' as const }, shows: /失败原因/ }),
} satisfies PageSamples;

/**
 * Merges the type of these samples into the shared interface, under the key `cooperation`.
 */
declare module '@/phones/samples' {
  interface Sampled {
    cooperation: typeof samples;
  }
}
