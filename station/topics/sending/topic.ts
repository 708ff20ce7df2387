import { signedPage } from '@/station/plumbing/reports';
import type { Topic } from '@/station/plumbing/topic';
import { consolePart } from './console';
import { customerActions } from './customerActions';
import { logisticsReport } from './logisticsReport';
import { moneyActions } from './moneyActions';
import { orderChangeActions, orderChanges } from './orderChanges';
import { orderPrints, stickerActions } from './orderPrints';
import { orderReadActions, orderReads } from './orderReads';
import { mySendPage, payPage, stickerPage } from './pages/customerPages';
import { addressSlipPage, bottomCopy, contrabandPage, paperShopPage } from './pages/plainPages';
import { authorisationPages, sourcesPage } from './pages/sourcePages';
import { addOrders } from './seeds';
import { courierSettings, settingActions } from './sendSettings';
import { statementActions, statementFile } from './statements';
import { tables } from './tables';

/** Parcels that customers send through the station. */
export const sending: Topic = {
  tables,
  operations: [orderReads, orderChanges, orderPrints, courierSettings],
  gatewayActions: {
    'tvSendAppApi/post': [
      orderReadActions,
      orderChangeActions,
      moneyActions,
      customerActions,
      stickerActions,
      settingActions,
      statementActions,
    ],
  },
  pages: {
    '/index.php?a=sendLogistics': signedPage('物流详情', logisticsReport),
    '/Contraband/': contrabandPage,
    '/paperShop/': paperShopPage,
    '/addressSlip': addressSlipPage,
  },
  routes: {
    '/orderPrice/index.html': sourcesPage,
    ...authorisationPages,
    '/share/mysend': mySendPage,
    '/share/mrvsMysend': mySendPage,
    '/mailcode': stickerPage,
    '/payFreight': payPage,
    '/bottomCopy': bottomCopy,
    '/sendStatements/*': statementFile,
  },
  seeds: { station: addOrders },
  console: consolePart,
};
