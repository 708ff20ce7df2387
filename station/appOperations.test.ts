/*
 * Compares three lists of server operations: those the app's source declares, those it can come to
 * send, and those the station answers. difference(a, b) keeps what is in a but not in b, so
 * running it both ways on sent and answered shows gaps on either side. An operation new to the app
 * needs an answer in a topic or, while nothing calls it, a line in neverSent.
 */
import { difference } from 'es-toolkit/array';
import { appOperations } from './appOperations';
import { register } from './plumbing/registry';
import { topics } from './topicList';

/** The app knows these operations of the platform, but no page sends them. */
const neverSent = [
  '/g_infors/v2/ClientErrorLog/uploadClientLog',
  'accountApi/getWithdrawalsLog.do',
  'checkParcelApi/selectCheckShelfNum.do',
  'checkParcelApi/updateCheckOrder.do',
  'commonApi/getRegionInfo.do',
  'configApi/getCompanyByYjrk.do',
  'configApi/queryCanInputParcel.do',
  'configApi/queryInputParcelWay.do',
  'configApi/selectSendListType.do',
  'configApi/setInputParcelWay.do',
  'expressApi/getPrivacySheetInfo.do',
  'finishPickTask',
  'noticeApi/getNoticeList.do',
  'onlineExpressApi/batchDelOnlineExpressOrder.do',
  'onlineExpressApi/getOnlineExpressList.do',
  'onlineExpressApi/updateLogisticsInfo.do',
  'parcel/getInterceptParcel',
  'parcel/judgeInterceptByZto',
  'parcelApi/queryParcelByMailNoAndStationId.do',
  'recipientApi/queryRecipientList.do',
  'tvSendAppApi/post signalSource/queryAllOpenedExpressUsedSort',
  'tvSendAppApi/tvkfAppWeb station/coupon/getOptimalConpon',
  'user/login',
  'userApi/isOpenProxySmsTemplate.do',
  'userApi/queryProxySmsTemplateList.do',
];

const { declared, sent } = appOperations();
const { operations, openOperations } = register(topics);
/**
 * gatewayActions maps a path to a list of tables keyed by action. A path p with the tables { a }
 * and { b } gives "p a" and "p b", the form that appOperations uses.
 */
const gatewayActions = Object.values(topics)
  .flatMap(topic => Object.entries(topic.gatewayActions ?? {}))
  .flatMap(([path, tables]) => tables.flatMap(Object.keys).map(action => `${path} ${action}`));
const answered = [...operations.keys(), ...openOperations.keys(), ...gatewayActions];

test('the station answers all that the app can send', () => {
  expect(difference(sent, answered)).toEqual([]);
});

test('the station answers nothing else', () => {
  // The network check asks the bare address.
  expect(difference(answered, sent)).toEqual(['']);
});

test('the app defines each operation once', () => {
  expect(declared.filter((name, index) => declared.indexOf(name) !== index)).toEqual([]);
});

test('the operations that nothing calls are known', () => {
  // Only the left side is sorted here, so neverSent must be kept in sorted order.
  expect(difference(declared, sent).sort()).toEqual(neverSent);
});
