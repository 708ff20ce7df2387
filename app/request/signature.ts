import hmacSha256 from 'crypto-js/hmac-sha256';
import md5 from 'crypto-js/md5';

/** Ties a request to the login and to its time. `bodyText` is the body exactly as sent. */
export const signRequest = (userPwd: string, appTimeStamp: string, bodyText: string) =>
  hmacSha256(`${appTimeStamp}\n${bodyText}`, userPwd).toString();

/** The digest of a typed password, which signs requests after the login. */
export const getPwdMD5 = (password: string) => md5(password).toString();

type QueueFields = Record<'bizData' | 'clientCode' | 'clientId' | 'timestamp', string> & { userId: string | number };

/** The queue service's own signature, inside the body. */
export const pickTaskSign = ({ bizData, userId, clientCode, clientId, timestamp }: QueueFields, userPwd: string) =>
  md5(`${bizData}${userId}${clientCode}${clientId}${timestamp}${userPwd}`).toString();
