import type { CoMatchCourierAccount } from '@/business/domain/types/coMatch';
import type { CourierCooperation } from '@/business/domain/types/cooperation';
import type { PageSamples, SampleData } from '@/phones/samples';

async function courierOf({ station }: SampleData) {
  const path = 'v2/stationCooperationApi/queryCooperationExpress.do';
  return (await station.call<{ resultList: CourierCooperation[] }>(path, { branchState: '0' })).resultList[0]!;
}

const webPage = ({ station }: SampleData) => ({ params: { uri: `${station.address}/gongpei/index.html` } });

export const samples = {
  ExpressCompanyPage: () => ({ params: { selectCallBack: () => {} } }),
  ExpressAgreementPage: webPage,
  ExpressButtPage: webPage,
  ExpressCooperationInfoPage: async data => ({ params: { applyInfo: await courierOf(data) } }),
  ExpressCooperationAccountPage: async data => {
    const { expId, expName } = await courierOf(data);
    return { params: { expId, title: expName } };
  },
  ExpressCooperationEditPricePage: () => ({
    params: { id: 1, price: 0.5, type: 'modifiedPrice' as const, isChangeCheckPending: false, subsidySinglePrice: 0 },
  }),
  CoMatchBindingDetailPage: async ({ station }) => ({
    params: { courierInfo: (await station.call<CoMatchCourierAccount[]>('gpApiV2/gpAccountList'))[0]! },
  }),
  CoMatchAbnormalPage: () => ({ params: { mailType: 'abnormal' as const }, shows: /失败原因/ }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    cooperation: typeof samples;
  }
}
