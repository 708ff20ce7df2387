/*
 * Tracks a new station's application in two columns of its station row, toPage and toPageMessage,
 * where an empty toPage means that nothing is owed. register creates the station and its login and
 * sets the first step, and review moves a waiting application on or back as the reviews table
 * says. Changes of step go through owe. Lookups read only rows that still have a step, so a
 * station that has been opened is no longer found as an applicant.
 */
import type { Request } from '@/station/plumbing/call';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { keptPassword } from '@/station/topics/accounts/logins';
import { createStation, requireFreeMobile } from '@/station/topics/accounts/stations';
import { spendCode } from '@/station/topics/accounts/verification';

/** Fen. */
export const registrationFee = 9900;

/** In their order, by the login's `toPage` while each is owed. */
export const steps = {
  pay: { page: 'pay', message: '请先支付入驻服务费' },
  userBaseInfo: { page: 'basic', message: '请填写店铺基础信息' },
  firstAudit: { page: 'review', message: '您的入驻资料正在审核中，请耐心等待' },
  decorationInfo: { page: 'fitment', message: '资料审核已通过，请上传店铺照片' },
  endAudit: { page: 'review', message: '您的店铺照片正在审核中，请耐心等待' },
};

export type Step = keyof typeof steps;

type ProfileField =
  'userMobile' | 'stationName' | 'provinceName' | 'cityName' | 'areaName' | 'address' | 'userPhone' | 'storeTime';

/** A station that still owes a step. */
export interface Applicant extends Record<ProfileField | 'lat' | 'lng' | 'url' | 'toPageMessage', string> {
  id: number;
  toPage: Step;
}

export const listApplicants = ({ db }: Platform) =>
  db.all<Applicant>(
    `SELECT id, userMobile, stationName, provinceName, cityName, areaName, address, userPhone, storeTime, lat, lng, url,
     toPage, toPageMessage FROM station WHERE toPage <> '' ORDER BY id DESC`,
  );

/**
 * Goes through listApplicants rather than the table, so an open station gives undefined just as an
 * unknown id does.
 */
export const findApplicant = (platform: Platform, id: number) =>
  listApplicants(platform).find(applicant => applicant.id === id);

/** No step: the station is open. */
export const owe = ({ db }: Platform, id: number, step: Step | undefined, message = step ? steps[step].message : '') =>
  db.update('station', id, { toPage: step ?? '', toPageMessage: message });

/** Makes the account of a number that the request proves, and returns its id. */
export function register(request: Request, digest: string) {
  const { platform, db } = request;
  const userMobile = request.text('userMobile');
  requireFreeMobile(platform, userMobile);
  spendCode(request, userMobile);
  // The name is a placeholder until the applicant enters one: 13800010005 becomes 待开业驿站0005.
  const stationId = createStation(platform, {
    userName: userMobile,
    userMobile,
    stationName: `待开业驿站${userMobile.slice(-4)}`,
  });
  db.insert('login', { stationId, ...keptPassword(platform, digest) });
  owe(platform, stationId, 'pay');
  return stationId;
}

/**
 * Without a `passed` step, approval ends the application: for endAudit, owe gets undefined and
 * writes an empty toPage.
 */
export const reviews: Partial<Record<Step, { passed?: Step; failed: Step; usualObjection: string }>> = {
  firstAudit: { passed: 'decorationInfo', failed: 'userBaseInfo', usualObjection: '店铺地址不够详细，请补充门牌号' },
  endAudit: { failed: 'decorationInfo', usualObjection: '店铺照片不清晰，请重新拍摄' },
};

/** Approves, or leads back to the step under review when there is an `objection`. */
export function review(platform: Platform, id: number, objection: string) {
  const applicant = findApplicant(platform, id);
  // Undefined for an unknown id and also for a step without a review, such as pay, so both get the
  // same refusal.
  const outcomes = applicant && reviews[applicant.toPage];
  if (!outcomes) throw new Refusal('没有这项待审核的申请');
  // The objection takes the place of the step's usual message, and that difference makes the form
  // show it.
  if (objection) owe(platform, id, outcomes.failed, objection);
  else owe(platform, id, outcomes.passed);
}
