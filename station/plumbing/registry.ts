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
import { accountApi } from '@/station/topics/money/accountApi';
import { commonApi } from '@/station/topics/home/commonApi';
import { configApi } from '@/station/topics/settings/configApi';
import { dataApi } from '@/station/topics/statistics/dataApi';
import { expressApi, userExpressCooperationApi } from '@/station/topics/brands/expressApi';
import { homeScreen } from '@/station/topics/home/homeScreen';
import { intercept } from '@/station/topics/intercepts/intercept';
import { labelPrints } from '@/station/topics/printing/labelPrints';
import { noticeTemplates } from '@/station/topics/notices/noticeTemplates';
import { orderPrints } from '@/station/topics/sending/orderPrints';
import { parcelApi } from '@/station/topics/parcels/parcelApi';
import { parcelSmartApi } from '@/station/topics/parcels/parcelSmartApi';
import { qprint } from '@/station/topics/printing/qprint';
import { recipientApi } from '@/station/topics/contacts/recipientApi';
import { sendService } from '@/station/topics/sending/sendService';
import { shelfApi } from '@/station/topics/shelves/shelfApi';
import { signInOperations } from '@/station/topics/accounts/signIn';
import { stationCooperationApi } from '@/station/topics/couriers/stationCooperationApi';
import { stationParcelSignApi } from '@/station/topics/signing/stationParcelSignApi';
import { systemCustomConfigureApi } from '@/station/topics/home/systemCustomConfigureApi';
import { userApi } from '@/station/topics/accounts/userApi';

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
