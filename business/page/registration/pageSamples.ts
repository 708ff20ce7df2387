/*
 * Prepares a sample PayResultPage by opening a fee order on the station's platform and putting its
 * secret into the checkout address. The module declaration adds the samples to the shared
 * `Sampled` type.
 */
import type { PageSamples } from '@/phones/samples';
import { openOrder, providers } from '@/station/topics/payments/orders';

export const samples = {
  PayResultPage: ({ station }) => {
    const { secret } = openOrder(station.platform, {
      stationId: 1001,
      kind: 'fee',
      payType: '2',
      title: '入驻费用',
      amount: 9900,
    });
    return { params: { uri: `${station.address}${providers[2].path}?prepay_id=${secret}` } };
  },
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    registration: typeof samples;
  }
}
