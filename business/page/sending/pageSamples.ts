/*
 * Builds the navigation params with which each sending page can be opened against a sample
 * station. An entry is a function called with the sample data, so ids and tickets are read at that
 * moment and not when the module loads.
 */
import type { PageSamples, SampleData } from '@/phones/samples';
import { ticketFor } from '@/station/topics/sending/tickets';

/**
 * Picks the highest order id of station 1001. The `!` only quiets the type: the table must already
 * hold an order for that station.
 */
const order = ({ station }: SampleData) => ({
  id: station.platform.db.one<number>('SELECT max(id) FROM sendOrder WHERE stationId = 1001')!,
});
/**
 * The path is fixed first and the ticket is sealed later, once a station exists, giving address +
 * '/merchant/login' + '?ticket=…'.
 */
const authorisationStep =
  (path: string) =>
  ({ station }: SampleData) => ({
    params: { url: `${station.address}${path}?ticket=${ticketFor(station.platform.seal, 'authorise', 1001)}` },
  });

export const samples = {
  CreateOrderPage: () => ({ params: { type: 'create' as const } }),
  OrderPrintPreviewPage: data => ({ params: order(data) }),
  SendExpressDetailPage: data => ({ params: order(data) }),
  SendExpressModifyPage: async data => ({
    params: { expressInfo: await data.station.call('onlineExpressApi/getOnlineExpressDetailForApp.do', order(data)) },
  }),
  SendExpressEditPage: () => ({ params: { title: '收件人' } }),
  ExpressTakePicturePage: data => ({ params: { sendExpressInfo: order(data) } }),
  ExpressTakePicturePreviewPage: data => ({
    params: { sendExpressInfo: order(data), uri: `${data.station.address}/banners/labels.png` },
  }),
  PrintSettingPage: () => ({ params: { info: { expressId: 1 } } }),
  NotifyContentPage: () => ({ params: { type: 'sender' } }),
  PriceSetPage: ({ station }) => ({ params: { uri: station.signedAddress('/orderPrice/index.html') } }),
  PingDuoDuoWebview: authorisationStep('/waybillSite/authorise'),
  PinDuoDuoLogin: authorisationStep('/waybillSite/login'),
  PinDuoDuoShopLogin: authorisationStep('/merchant/login'),
} satisfies PageSamples;

/**
 * Merging into `Sampled` exposes the exact params of each entry, which `satisfies` checks without
 * widening.
 */
declare module '@/phones/samples' {
  interface Sampled {
    sending: typeof samples;
  }
}
