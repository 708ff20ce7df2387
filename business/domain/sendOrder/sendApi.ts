/*
 * Builds the gateway for sending parcels, whose functions share one post path and take their types
 * from `SendOperations`. The constants below name the operations, so callers needn't repeat the
 * texts. In a name, the part before the slash is a group such as appSend or scanCode, and the part
 * after it is the operation.
 */
import { createGateway } from '@/app/request/gateway';
import type { SendOperations } from '../types/sendOperations';

/** Customers' outgoing parcels: orders, freight and payment, statements, settings, scan-to-send codes. @public */
export const { tvSendAppApi, tvSendAppAction, createSendApi, createSendAction } =
  createGateway<SendOperations>('tvSendAppApi/post');

/**
 * Without a type annotation these constants keep their exact text as their type; annotating them
 * as string would lose that.
 */
export const companyListActionName = 'appSend/getOpenExpressCompaniesList';
/**
 * Belongs to another group than the company list above, so the prefix can't be assumed from the
 * neighbours.
 */
export const queryAllOpenedExpressUsedSort = 'signalSource/queryAllOpenedExpressUsedSort';

export const simpleSendActionName = 'appSend/simpleSend';
export const modifySendActionName = 'appSend/modifySend';
export const copyOrder = 'appSend/copyOrder';
export const querySendPageListActionName = 'appSend/querySendPageList';
export const queryAppSendDetailActionName = 'appSend/queryAppSendDetail';
export const appSupplyExpressNumActionName = 'appSend/appSupplyExpressNum';
export const updateCustomerActionName = 'appSend/updateCustomer';

/** Parse a photographed, pasted or spoken address. */
export const photoDistinguishActionName = 'appSend/photoDistinguish';
export const generalInputActionName = 'appSend/generalInput';
export const verifyRealNameByPhoneActionName = 'appSend/verifyRealNameByPhone';

export const calculationMoneyActionName = 'appSend/calculationMoney';
export const appCheckIsPaidActionName = 'appSend/appCheckIsPaid';
export const appConfirmSendPriceAndWeightActionName = 'appSend/appConfirmSendPriceAndWeight';
/**
 * Settlement logs and statistics have groups of their own, outside appSend.
 */
export const selectSettlementLogActionName = 'appSettlementLog/selectSettlementLog';
export const getStatisticsActionName = 'mailStatistics/getStatistics';

export const createMailBillActionName = 'appSend/createMailBill';
export const queryMailBillActionName = 'appSend/queryMailBill';
export const removeMailBillActionName = 'appSend/removeMailBill';

/**
 * Order and print settings each come as a query and a modify name that differ in the verb alone; a
 * wrong pick still compiles as a text.
 */
export const queryOrderSettingActionName = 'appSystem/queryOrderSetting';
export const modifyOrderSettingActionName = 'appSystem/modifyOrderSetting';
export const queryPrintSettingActionName = 'appSystem/queryPrintSetting';
export const modifyPrintSettingActionName = 'appSystem/modifyPrintSetting';

export const printActionName = 'scanCode/print';
export const scanAndPrintActionName = 'scanCode/scanAndPrint';
export const appScanActionName = 'scanCode/appScan';

export const batchImportCustomerActionName = 'appCustomer/batchImportCustomer';
