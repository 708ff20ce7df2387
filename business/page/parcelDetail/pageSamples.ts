import type { PageSamples } from '@/phones/samples';

export const samples = {
  Edit: ({ parcel }) => ({
    params: { title: '运单号', content: parcel.mailNo, parcelId: parcel.id, companyName: '中通快递' },
  }),
  ExpModifyMemberPage: ({ parcel }) => ({ params: { parcelId: parcel.id, companyId: parcel.companyId } }),
  ParcelDetailPage: ({ parcel }) => ({ params: { detailData: { parcelId: parcel.id } }, shows: /基本信息/ }),
  TakeGoodsTypePage: ({ parcel }) => ({ params: { parcelId: parcel.id } }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    parcelDetail: typeof samples;
  }
}
