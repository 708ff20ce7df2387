/*
 * Gives pages of this feature the parameters they can be opened with, built from a sample parcel
 * and, for the notice page, from the sample station. Some entries also carry `shows`, as a plain
 * text or a pattern.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  ArriveStationDetailPage: ({ parcel }) => ({ params: { detailData: { parcelId: parcel.id } }, shows: parcel.mailNo }),
  Edit: ({ parcel }) => ({
    params: { title: '运单号', content: parcel.mailNo, parcelId: parcel.id, companyName: '中通快递' },
  }),
  ExpModifyMemberPage: ({ parcel }) => ({ params: { parcelId: parcel.id, companyId: parcel.companyId } }),
  // The page takes the notice log as a parameter, so it is asked of the station before the page
  // can be opened.
  NoticeDetailPage: async ({ station, parcel: { id: parcelId } }) => ({
    params: { parcelId, noticeInfo: await station.call('dataApi/getNewNoticeLog.do', { parcelId }) },
  }),
  ParcelDetailPage: ({ parcel }) => ({ params: { detailData: { parcelId: parcel.id } }, shows: /基本信息/ }),
  TakeGoodsTypePage: ({ parcel }) => ({ params: { parcelId: parcel.id } }),
} satisfies PageSamples;

/**
 * Merges the exact type of these samples into the shared `Sampled` interface under this feature's
 * name.
 */
declare module '@/phones/samples' {
  interface Sampled {
    parcelDetail: typeof samples;
  }
}
