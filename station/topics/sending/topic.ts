import { signedPage } from '@/station/plumbing/reports';
import type { Topic } from '@/station/plumbing/topic';
import { seededContacts } from '@/station/topics/contacts/seeds';
import { consolePart } from './console';
import { logisticsReport } from './logisticsReport';
import { orderPrintActions, orderPrints } from './orderPrints';
import { pricesPage } from './prices';
import { addOrders } from './seeds';
import { orderSettingActions } from './sendService';
import { tables } from './tables';

/** Parcels that customers send through the station. */
export const sending: Topic = {
  tables,
  operations: [orderPrints],
  gatewayActions: { 'tvSendAppApi/post': [orderPrintActions, orderSettingActions] },
  pages: {
    '/orderPrice/index.html': pricesPage,
    '/index.php?a=sendLogistics': signedPage('物流详情', logisticsReport),
  },
  seeds: {
    station({ platform, db, account, stationId, size, random }) {
      if (!size) return;
      const sender = { ...account.station, stationId, days: size.days, perDay: size.perDay / 8 };
      addOrders(platform, sender, seededContacts(db, stationId), random);
    },
  },
  console: consolePart,
};
