/** An express company as the server's catalogue lists it. */
export interface ExpressCompany {
  companyId: string | number;
  companyName: string;
  /** Chooses the company's logo. */
  acPinyin?: string;
  /** A regular expression that the company's waybill numbers match; may be empty. */
  companyRule?: string;
  /** What the server's waybill recognition answers. */
  kdPinyin?: string;
  companyKqnName?: string;
}

export interface ExpressCompanyGroup {
  groupName: string;
  data: ExpressCompany[];
}

/** A company that the station takes parcels of. `expressId` is the catalogue's `companyId`. */
export interface CooperatingCompany {
  expressId: string | number;
  expressName: string;
}
