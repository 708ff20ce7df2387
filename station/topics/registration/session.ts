import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Platform } from '@/station/plumbing/platform';
import { hashToken } from '@/station/plumbing/secrets';
import { now } from '@/station/plumbing/time';
import { loginsOf } from '@/station/topics/accounts/logins';
import { findApplicant } from './applicants';

const lifetime = 86_400;

/** Changes with the password, so that a new one ends the session. */
const markOf = (platform: Platform, stationId: number) =>
  hashToken(loginsOf(platform, stationId)[0]?.passwordHash ?? '');

/** An applicant isn't signed in to the app, so the pages keep a sealed cookie of their own. */
export function rememberApplicant(platform: Platform, stationId: number, response: ServerResponse) {
  const sealed = platform.seal.close(`${stationId} ${now() + lifetime} ${markOf(platform, stationId)}`);
  response.setHeader('set-cookie', `applicant=${sealed}; Path=/h5/register/; HttpOnly; SameSite=Lax`);
}

/** Nobody once the station is approved. */
export function rememberedApplicant(platform: Platform, { headers }: IncomingMessage) {
  const sealed = /(?:^|; )applicant=([^;]+)/.exec(headers.cookie ?? '')?.[1] ?? '';
  try {
    const [id, end, mark] = platform.seal.open(sealed).split(' ');
    return Number(end) > now() && mark === markOf(platform, Number(id))
      ? findApplicant(platform, Number(id))
      : undefined;
  } catch {
    return undefined; // not a cookie of ours
  }
}
