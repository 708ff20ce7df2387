/*
 * Gives sample parameters for the statistics pages that are opened for a month.
 */
import dayjs from 'dayjs';
import type { PageSamples } from '@/phones/samples';

/**
 * Worked out once, when the module is loaded, as in "2024" and "03". The samples share it.
 */
const month = { selectYear: dayjs().format('YYYY'), selectMonth: dayjs().format('MM') };

export const samples = {
  PickupGoodsStatisticsPage: () => ({ params: { parcelStatus: 1, ...month } }),
  PickUpStatisticsDetailPage: () => ({
    params: { parcelStatus: 1, ...month, companyId: 1, navName: '中通快递', count: 12 },
  }),
  SearchDeliveryPage: () => ({ params: month }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    parcelStatistics: typeof samples;
  }
}
