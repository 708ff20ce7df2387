import { apiDeps } from './apiDeps';
import { signRequest } from './signature';

/** Signs the address of a web page of the server for the user who is logged in. */
export async function getH5Sign(params: Record<string, unknown>) {
  const appTimeStamp = String(Math.floor(Date.now() / 1000));
  return { appTimeStamp, sign: signRequest(apiDeps.userPwd, appTimeStamp, JSON.stringify(params)) };
}
