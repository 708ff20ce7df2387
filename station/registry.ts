/**
 * Every operation that the station answers, under the path that the app sends it to.
 *
 * To add one, write a function in operations/<family>.ts, named by its path:
 *
 *   'shelfApi/queryShelf.do': ({ db, stationId }) => db.all('SELECT … WHERE stationId = ?', stationId),
 *
 * It gets a Call: typed readers for what was sent (`call.text('mailNo')`), the database and the caller's own station.
 * What it returns is the reply's payload. Where a real platform would refuse it throws a Refusal with a text for the
 * user; whatever it had written until then is undone. Account, signature, foreign station ids, enciphering, faults
 * and the transaction are taken care of in api.ts. A new family is added to the list below.
 */
import type { Call, Request } from './call';
import { accountApi } from './operations/accountApi';
import { commonApi } from './operations/commonApi';
import { configApi } from './operations/configApi';
import { dataApi } from './operations/dataApi';
import { expressApi, userExpressCooperationApi } from './operations/expressApi';
import { homeScreen } from './operations/homeScreen';
import { intercept } from './operations/intercept';
import { labelPrints } from './operations/labelPrints';
import { noticeTemplates } from './operations/noticeTemplates';
import { orderPrints } from './operations/orderPrints';
import { parcelApi } from './operations/parcelApi';
import { parcelSmartApi } from './operations/parcelSmartApi';
import { qprint } from './operations/qprint';
import { recipientApi } from './operations/recipientApi';
import { sendService } from './operations/sendService';
import { shelfApi } from './operations/shelfApi';
import { signInOperations } from './operations/signIn';
import { stationCooperationApi } from './operations/stationCooperationApi';
import { stationParcelSignApi } from './operations/stationParcelSignApi';
import { systemCustomConfigureApi } from './operations/systemCustomConfigureApi';
import { userApi } from './operations/userApi';

export type Operation = (call: Call) => unknown;
export type OpenOperation = (request: Request) => unknown;

/** What is sent before a sign-in is complete: answered whatever token and signature come along. */
export const openOperations = table<OpenOperation>(signInOperations);

export const operations = table<Operation>(
  accountApi,
  commonApi,
  configApi,
  dataApi,
  expressApi,
  homeScreen,
  intercept,
  labelPrints,
  noticeTemplates,
  orderPrints,
  parcelApi,
  parcelSmartApi,
  qprint,
  recipientApi,
  sendService,
  shelfApi,
  stationCooperationApi,
  stationParcelSignApi,
  systemCustomConfigureApi,
  userApi,
  userExpressCooperationApi,
);

function table<Kind>(...families: Record<string, Kind>[]): ReadonlyMap<string, Kind> {
  return new Map(families.flatMap(family => Object.entries(family)));
}
