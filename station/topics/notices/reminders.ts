/*
 * Finds waiting parcels that have reached a new reminder step, records that step, and then hands
 * the parcels on to be sent. noticeClock holds the last step dealt with for a parcel, so a later
 * run picks it up again only when a higher step falls due. The station's settings decide whether
 * anything goes out, over which channels and at which steps.
 */
import { groupBy } from 'es-toolkit';
import type { Platform } from '@/station/plumbing/platform';
import { now } from '@/station/plumbing/time';
import { waitingSql, type Parcel } from '@/station/topics/parcels/parcels';
import { getSetting, type SettingName } from '@/station/topics/settings/settings';
import { sendReminders, wantsNotices } from './notices';

/** Step 1 is due 24 hours after the arrival, step 2 after 48, step 3 after 72. */
type Overdue = Parcel & { settledStep: number; dueStep: number };

/**
 * The step is the count of whole days waited, capped at 3: 50 hours make 180000 / 86400, cut to 2.
 * A parcel without a noticeClock row counts as step 0 with no passed hours.
 */
const overdueSql = `
  SELECT parcel.*, ifnull(settledStep, 0) AS settledStep,
         min(3, CAST((? - arriveTimestamp + ifnull(passedHours, 0) * 3600) / 86400 AS INTEGER)) AS dueStep
  FROM parcel LEFT JOIN noticeClock ON parcelId = id
  WHERE stationId = ? AND ${waitingSql} AND dueStep > ifnull(settledStep, 0) ORDER BY id`;

/** Sends the last chosen step that has fallen due. The others are passed over for good, as all are while reminders are off. */
export function settleReminders(platform: Platform, stationId: number) {
  const { db } = platform;
  const overdue = db.all<Overdue>(overdueSql, now(), stationId);
  // Recorded before the settings are read, so steps reached while reminders are off aren't sent
  // once they are turned on.
  for (const { id, dueStep } of overdue)
    db.run(
      'INSERT INTO noticeClock (parcelId, settledStep) VALUES (?, ?) ON CONFLICT DO UPDATE SET settledStep = excluded.settledStep',
      id,
      dueStep,
    );

  const isOn = (name: SettingName) => getSetting(db, stationId, name) === '1';
  if (!isOn('retentionStatus')) return;
  const channels = { wechat: isOn('retentionWechat'), sms: isOn('retentionSms'), voice: isOn('retentionVoice') };
  const chosen = getSetting(db, stationId, 'retentionEncodeType').split(',').map(Number);
  // With steps 1 and 3 chosen, a parcel going from 0 to 2 is grouped under 1; one going from 1 to
  // 2 has no chosen step and falls under 0.
  const byStep = groupBy(overdue.filter(wantsNotices), ({ settledStep, dueStep }) =>
    Math.max(0, ...chosen.filter(step => step > settledStep && step <= dueStep)),
  );
  // The Set keeps a step that is listed twice in the setting from being sent twice.
  for (const step of new Set(chosen)) sendReminders(platform, byStep[step] ?? [], channels, { stepHours: step * 24 });
}

export function sendDueReminders(platform: Platform) {
  const reminding = "SELECT stationId FROM setting WHERE name = 'retentionStatus' AND value = '1'";
  for (const { stationId } of platform.db.all<{ stationId: number }>(reminding)) settleReminders(platform, stationId);
}
