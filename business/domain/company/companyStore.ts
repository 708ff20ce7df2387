import type { CooperatingCompany, ExpressCompany, ExpressCompanyGroup } from '@/app/store/companyRecords';
import { callableNotLoading } from '@/app/store/middleware';
import type { ApiOptions } from '@/app/request/createApi';
import type { RootState } from '@/app/store/slices';
import { sharedLoad } from '../sharedLoad';
import type { StationRequest } from '../types/ids';
import { getExpressListApi, queryDeliveryCompanyGroupApi } from './companyApi';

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

/** Loads the brands that the station takes parcels of. A list that was set meanwhile is newer than the reply. */
export const queryBrandsAction = sharedLoad(
  async ({ stationId, _options }: StationRequest & { _options?: ApiOptions }, { express: before }) => {
    const brands = await getExpressListApi({ stationId, _options });
    return ({ express }: RootState) =>
      express.selectCompanyList === before.selectCompanyList && setSelectCompanyList(brands);
  },
);
