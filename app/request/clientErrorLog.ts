import { safeParseJSON } from '../format/json';
import { withoutSecrets } from '../storage/secretRecord';
import { apiDeps } from './apiDeps';
import { fetchAPI } from './transport';

export interface FailedRequest {
  /** False: nothing is reported. */
  isTrackResponse?: boolean;
  requestURL?: string;
  requestHeader?: unknown;
  /** A form text. */
  requestBody?: string;
  responseCode?: number;
  responseHeader?: unknown;
  responseBody?: unknown;
  responseTime?: number;
}

/** The fields of a form text; `data` holds JSON. */
export function getBodyFormString(text = ''): Record<string, unknown> {
  const pairs = text
    .split('&')
    .filter(Boolean)
    .map(pair => /^([^=]*)=?([^]*)$/.exec(pair) ?? []);
  const fields = Object.fromEntries(pairs.map(([, name, value]) => [name, value]));
  return 'data' in fields ? { ...fields, data: safeParseJSON(decode(fields.data)) } : fields;
}

function decode(text: string) {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** Sends the details of a failed request to the server, without passwords and tokens. Never fails. */
export async function onRequestErrorHandler({ isTrackResponse = false, ...failed }: FailedRequest): Promise<void> {
  if (!isTrackResponse) return;
  try {
    const params = withoutSecrets({
      gps_info: { longitude: apiDeps.lng, latitude: apiDeps.lat },
      system_info: { deviceId: apiDeps.deviceNumber },
      url: failed.requestURL,
      request_header: failed.requestHeader,
      request_body: getBodyFormString(failed.requestBody),
      response_header: failed.responseHeader,
      response_body: failed.responseBody,
      response_code: failed.responseCode,
      request_total_time: failed.responseTime,
    }) as Record<string, unknown>;
    await fetchAPI({ url: '/g_infors/v2/ClientErrorLog/uploadClientLog', params, shouldHandleError: false });
  } catch {
    // a lost report is no second failure
  }
}
