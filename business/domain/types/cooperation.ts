import type { CooperatingCompany } from '@/app/store/companyRecords';
import type { Id, StationRequest } from './ids';

/** A brand in the station's lists of brands. */
export interface CooperationBrand extends CooperatingCompany {
  /** Docking state: "99" none offered, "0" not docked, "1" docked, "2" refused, "3" closed by the platform, "4" by the station. */
  status?: Id;
  /** 1: the station takes this brand's parcels already. */
  isCheck?: Id;
  /** "1": parcel collection can be opened for it. */
  isJoin?: Id;
}

export interface Courier {
  expId: Id;
  expName: string;
}

export interface CompanyCouriers {
  expNames?: Courier[];
  /** The company's usual courier. */
  expId?: Id;
}

/** Money is in fen, times are Unix seconds. */
export interface CourierCooperation {
  id: Id;
  expId: Id;
  expName: string;
  userMobile: string;
  /** 1: the station sets the prices and may end the cooperation. */
  expType: number;
  /** "0" cooperating, "1" cancelled, "2" waits for the station, else for the agent. */
  branchState: string;
  companyNames: string;
  /** Brands the courier asks to add. */
  applyCompanyNames?: string;
  createTime?: number;
  cooperationTime?: number;
  largeSinglePrice: number;
  singlePrice: number;
  /** Prices that don't hold yet, 0 for none. */
  largeModifiedPrice: number;
  modifiedPrice: number;
  largeModifiedTime?: number;
  modifiedTime?: number;
  /** 0: a new price waits for the agent. */
  proxyAuditStatus?: number;
  subsidySinglePrice?: number;
  /** "0": may take parcels in through the courier app, "-1": may not. */
  continualUse: string;
  accountingPeriod?: number;
  accountCycle?: Id;
}

export interface AgreeCooperationRequest {
  id: Id;
  branchState: string;
  modifiedPrice: number;
  largeModifiedPrice: number;
  accountCycle?: Id;
  continualUse: string;
}

/** One changed field. */
export interface CooperationChange {
  id: Id;
  modifiedPrice?: number;
  largeModifiedPrice?: number;
  continualUse?: string;
}

export interface CooperationBill {
  accountId: string;
  payTime: number;
  /** 2 waits for settlement, 3 settled. */
  status: number;
  /** 4: settled offline. */
  payType?: number;
  largeParcelInputNum?: number;
  parcelInputNum?: number;
  frozenAmount: number;
}

export interface BillQuery extends StationRequest {
  expId: Id;
  status: string;
  startDate: string;
  endDate: string;
  pageSize: number;
  curPage: string;
}

export interface UnsettledBillCount {
  expId: Id;
  unsettledParcelAccountNum: number;
  totalPrice: number;
  expMoney: number;
}
