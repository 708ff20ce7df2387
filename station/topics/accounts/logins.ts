import { randomBytes } from 'node:crypto';
import { getPwdMD5 } from '@/app/request/signature';
import type { Request } from '@/station/plumbing/call';
import { withOrigin } from '@/station/plumbing/pictureList';
import type { Platform } from '@/station/plumbing/platform';
import { hashPassword, hashToken } from '@/station/plumbing/secrets';
import { now } from '@/station/plumbing/time';

export interface Login {
  id: number;
  stationId: number;
  /** The account as the request header names it: "name", or "name-01" for a team member. */
  account: string;
  subName: string;
  passwordHash: string;
  sealedDigest: string;
  needsVerification: number;
  subRealName: string;
  status: number;
  type: number;
  expireTime: number;
  signsFrom: number;
}

export const loginStatus = { enabled: 1, disabled: 2 } as const;
export const loginType = { free: 1, paid: 2 } as const;

export const isExpired = ({ type, expireTime }: Login) => type === loginType.paid && expireTime <= now();

export const mayWork = (login: Login) => login.status === loginStatus.enabled && !isExpired(login);

const loginSql = `SELECT login.*, station.userName || CASE subName WHEN '' THEN '' ELSE '-' || subName END AS account
  FROM login JOIN station ON station.id = login.stationId`;

/** By account name or by mobile number. */
export const findLogin = ({ db }: Platform, name: string, subName = '') =>
  db.get<Login>(`${loginSql} WHERE (userName = ? OR userMobile = ?) AND subName = ?`, name, name, subName);

/** For what an SMS code proves. The account name may be a number that the owner has given up. */
export const findOwnerByMobile = ({ db }: Platform, mobile: string) =>
  db.get<Login>(`${loginSql} WHERE userMobile = ? AND subName = ''`, mobile);

/** The owner and the members, oldest first. */
export const loginsOf = ({ db }: Platform, stationId: number) =>
  db.all<Login>(`${loginSql} WHERE stationId = ? ORDER BY login.id`, stationId);

export const findSession = ({ db }: Platform, token: string) =>
  db
    .all<Login>(`${loginSql} JOIN session ON session.loginId = login.id WHERE tokenHash = ?`, hashToken(token))
    .find(mayWork);

export function endSessions({ db, queue }: Platform, login: Login) {
  queue.dismiss(login.id);
  db.run('DELETE FROM session WHERE loginId = ?', login.id);
  if (login.subName) db.update('login', login.id, { signsFrom: now() });
}

/** What is kept of a password: its salted hash and, sealed, the digest that signs requests. */
export const keptPassword = ({ seal }: Platform, digest: string) => ({
  passwordHash: hashPassword(digest),
  sealedDigest: seal.close(digest),
});

export const addLogin = (
  platform: Platform,
  stationId: number,
  password: string,
  { subName = '', needsVerification = 0 } = {},
) =>
  platform.db.insert('login', {
    stationId,
    subName,
    needsVerification,
    ...keptPassword(platform, getPwdMD5(password)),
  });

/** Several devices may be signed in to one account. */
export function openSession({ db }: Platform, login: Login) {
  const token = randomBytes(24).toString('hex');
  db.insert('session', { tokenHash: hashToken(token), loginId: login.id, createdAt: now() });
  return token;
}

const shownFields = `id, userName, userMobile, stationName, stationType, userStatus, message, professional, agreementProtocol, reachStandard,
  proxyId, rechargePop, expireTime, consumeMoney, userCradNo, userRealName, userPhone, storeTime, provinceName, cityName, areaName,
  address, lat, lng, url, sealedSuperPassword`;

/** The record of the signed-in user, as logins and the later look-ups return it. */
export function userRecord({ platform: { db, seal }, origin }: Request, login: Login, token: string) {
  const station = db.get<Record<string, string | number>>(
    `SELECT ${shownFields} FROM station WHERE id = ?`,
    login.stationId,
  );
  if (!station) throw new Error(`No station ${login.stationId}`);
  const { id, sealedSuperPassword, ...fields } = station;
  return {
    userId: id,
    ...fields,
    url: withOrigin(origin, String(fields.url)),
    userPwd: seal.open(login.sealedDigest),
    superPwd: sealedSuperPassword ? seal.open(String(sealedSuperPassword)) : '',
    token,
  };
}
