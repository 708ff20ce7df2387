/*
 * Answers queries and changes of a station's order and print switches, and of the waybill template
 * for each courier company. switchActions builds a query and a modify action from a list of names
 * and a pair of get and set, so both groups of switches behave alike. Templates are stored per
 * station and company, and templateOf fills in what was never chosen: no mark, one part. isOn and
 * templateOf are also what printing reads.
 */
import type { SendCourier } from '@/business/domain/types/sendOperations';
import type { Call } from '@/station/plumbing/call';
import type { Database } from '@/station/plumbing/database';
import { Refusal } from '@/station/plumbing/refusal';
import { companyName, findCompany } from '@/station/topics/brands/catalogue';
import { getChoice, getSetting, setChoice, setSetting, settingsOf } from '@/station/topics/settings/settings';
import { openCouriers } from './couriers';

/**
 * The keys serve three ends: they form the PrintSetting type, name the stored settings and list
 * what the Print actions query and modify. A switch added here therefore reaches all of them.
 */
const firstPrintSettings = {
  faceSheetShowPrice: '1',
  isShowWeight: '1',
  userCanSelfPrint: '0',
  printedNoticeSmsReceiver: '0',
  printedNoticeSmsSender: '0',
};
type PrintSetting = keyof typeof firstPrintSettings;
const printSettings = settingsOf(firstPrintSettings);

export const isOn = (db: Database, stationId: number, name: PrintSetting) =>
  printSettings.get(db, stationId, name) === '1';

/** `printLogo` 1: the paper carries the company's mark. `selectSendListType` 1: one part, 0: two. */
export const templateOf = (db: Database, stationId: number, expressId: number) => ({
  printLogo: Number(getChoice(db, stationId, 'printLogo', expressId) ?? 0),
  selectSendListType: Number(getChoice(db, stationId, 'selectSendListType', expressId) ?? 1),
});

/** The query of some switches, and the change that may bring any of them. */
const switchActions = <Name extends string>(
  kind: string,
  names: Name[],
  { get, set }: ReturnType<typeof settingsOf<Name>>,
) => ({
  // The kind becomes part of the action's name: 'Print' gives appSystem/queryPrintSetting.
  [`appSystem/query${kind}Setting`]: ({ db, stationId }: Call) =>
    Object.fromEntries(names.map(name => [name, get(db, stationId, name)])),
  [`appSystem/modify${kind}Setting`](call: Call) {
    // A call may bring a single switch; those it leaves out aren't written.
    for (const name of names.filter(sent => call.has(sent)))
      set(call.db, call.stationId, name, call.choice(name, '0', '1'));
  },
});

/**
 * The shared source of the courier lists below, so a company that the station has closed is
 * missing from all of them.
 */
const listCouriers = ({ db, stationId }: Call) =>
  openCouriers(db, stationId).map(({ expressId }) => ({ expressId, expressName: companyName(expressId) }));

/**
 * The spread keys are built from the kinds, so a search for the full name of such an action finds
 * nothing here.
 */
export const settingActions = {
  ...switchActions('Order', ['createOrderVoiceRemind', 'isNeedRealName', 'paidSuccessVoiceRemind'], {
    get: getSetting,
    set: setSetting,
  }),
  ...switchActions('Print', Object.keys(firstPrintSettings) as PrintSetting[], printSettings),

  'appSend/getOpenExpressCompaniesList': (call: Call): SendCourier[] =>
    listCouriers(call).map(({ expressId, expressName }) => ({ companyId: expressId, companyName: expressName })),
};

export const courierSettings = {
  'onlineExpressApi/getExpressStationList.do': listCouriers,

  'onlineExpressApi/isOpenOnlineExpress.do': (call: Call) => ({
    isOpenOnlineExpress: Number(listCouriers(call).length > 0),
  }),

  'onlineExpressApi/getExpressStationListPrintSet.do': (call: Call) =>
    listCouriers(call).map(courier => ({ ...courier, ...templateOf(call.db, call.stationId, courier.expressId) })),

  'onlineExpressApi/getExpressStationPrintSet.do': (call: Call) =>
    templateOf(call.db, call.stationId, call.number('expressId')),

  'onlineExpressApi/savePrintSet.do'(call: Call) {
    const companyId = call.number('expressId');
    // The check comes before any write, so no choice is stored for a company that the catalogue
    // doesn't know.
    if (!findCompany(companyId)) throw new Refusal('请选择快递品牌');
    for (const name of ['printLogo', 'selectSendListType'])
      setChoice(call.db, call.stationId, name, companyId, call.choice(name, '0', '1'));
  },
};
