/** The signed-in station user as the login reply gives it; empty before a login and after a logout. */
export interface UserInfo {
  /** Also the station id. */
  userId?: string | number;
  userMobile?: string;
  userName?: string;
  /** Empty for the station's owner. */
  subName?: string;
  /** Password digest: signs requests. */
  userPwd?: string;
  /** As typed at the login. */
  password?: string;
  token?: string;
  stationName?: string;
  /** The station's own telephone. */
  userPhone?: string;
  provinceName?: string;
  cityName?: string;
  areaName?: string;
  stationType?: number;
  /** 1 when the account may work. */
  userStatus?: number;
  message?: string;
  lat?: string;
  lng?: string;
  /** Storefront photos, joined by ",". */
  url?: string;
  consumeMoney?: string | number;
  userCradNo?: string;
  userRealName?: string;
  superPwd?: string;
  /** 1 under the agent's agreement, whose subsidies are paid while `reachStandard` is 0. */
  agreementProtocol?: number;
  reachStandard?: number;
  [field: string]: unknown;
}
