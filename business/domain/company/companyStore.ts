import type { CooperatingCompany, ExpressCompany, ExpressCompanyGroup } from '@/app/store/companyRecords';
import { callableNotLoading } from '@/app/store/middleware';
import { queryDeliveryCompanyGroupApi } from './companyApi';

export const setExpressCompany = (payload: ExpressCompanyGroup[]) => ({ type: 'express/expressCompany', payload });
export const setExpressCompanyList = (payload: ExpressCompany[]) => ({ type: 'express/expressCompanyList', payload });
export const setSelectCompanyList = (payload: CooperatingCompany[]) => ({ type: 'express/selectCompanyList', payload });

/** Loads the catalogue of companies into the store; the overlay shows meanwhile. */
export async function queryDeliveryCompanyGroupWithOutAction(params: object = {}) {
  const groups = ((await queryDeliveryCompanyGroupApi(params)) || []).map(({ groupName, companys }) => ({
    groupName,
    data: companys ?? [],
  }));
  return [setExpressCompany(groups), setExpressCompanyList(groups.flatMap(({ data }) => data))];
}

/** The same without the overlay. */
export const queryDeliveryCompanyGroupAction = (params?: object) =>
  callableNotLoading(queryDeliveryCompanyGroupWithOutAction(params));
