/** Every reply. Only the text "200" in `e` means success. */
export interface ApiEnvelope<Payload = unknown> {
  e: string;
  m?: string;
  d?: Payload;
  /** A copy of the decoded `d`. */
  data?: Payload;
  [field: string]: unknown;
}

/** What every request carries beside the caller's own fields. */
export interface ApiRequestBody {
  source: unknown;
  version: unknown;
  versionCode: string;
  deviceNumber: string;
  deviceName: string;
  lat: string;
  lng: string;
  appType: string;
  /** Who asks, enciphered; a login sends its own proof. */
  sign?: unknown;
  [field: string]: unknown;
}

export interface ApiRequestHeaders extends Record<string, string> {
  appTimeStamp: string;
  appVersion: string;
  token: string;
  loginAccount: string;
  accountNumber: string;
  /** Over the password, the time and the body. */
  sign: string;
}
