import { groupBy } from 'es-toolkit';
import type { Database } from '@/station/plumbing/database';
import { ownEdition } from '@/station/plumbing/layout';
import { isMasked, isMobile } from '@/station/plumbing/mobile';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { dayOf, now, timeText } from '@/station/plumbing/time';
import { companyName } from '@/station/topics/brands/catalogue';
import type { ParcelMove } from '@/station/topics/parcels/events';
import { change, parcelStatus, type Parcel } from '@/station/topics/parcels/parcels';
import { getSetting } from '@/station/topics/settings/settings';
import { canPaySms, paySms } from '@/station/topics/money/sms';
import { carrier, messageType, sendMessage, sentStatus } from './messages';
import { callAsks, defaultTemplate, guidedTemplate, templateKind } from './templates';
import { daysWaited } from './waiting';

/** A parcel's notice as a whole; the single channels have codes of their own. */
export const noticeStatus = { success: 0, noSend: 1, sending: 2, fail: 5, planned: 6 } as const;

/** By whom and how a recipient is told: 3 and 4 get no notice. */
export const sendType = { any: 1, sms: 2, bySelf: 3, delivery: 4 } as const;

/** The station's way for inbound notices. */
export const noticeWay = { wechatThenSms: 1, sms: 2, both: 5 } as const;

export const wantsNotices = (parcel: Parcel) =>
  parcel.sendType !== sendType.bySelf && parcel.sendType !== sendType.delivery;

/** Tells the recipients of parcels just taken in: now, or at the station's set time when that still lies ahead. */
export function startArrivalNotices(platform: Platform, parcels: Parcel[], at = now()) {
  const wanted = parcels.filter(wantsNotices);
  const delayTime = wanted[0] && plannedTime(platform.db, wanted[0].stationId, at);
  if (!delayTime) return sendNotices(platform, wanted, { at });
  for (const parcel of wanted)
    change(platform.db, parcel, { noticeStatus: noticeStatus.planned, parcelNoticeType: '2', delayTime });
}

function plannedTime(db: Database, stationId: number, at: number) {
  if (getSetting(db, stationId, 'noticeType') !== '2') return '';
  const day = dayOf(at);
  const planned = `${day.slice(0, 4)}-${day.slice(4, 6)}-${day.slice(6)} ${getSetting(db, stationId, 'noticeTime') || '00:00'}:00`;
  return planned > timeText(at) ? planned : '';
}

/** The notices that are still planned follow the station's new time or mode. */
export function replanNotices(platform: Platform, stationId: number) {
  const { db } = platform;
  const planned = db.all<Parcel>('SELECT * FROM parcel WHERE noticeStatus = 6 AND stationId = ?', stationId);
  const delayTime = plannedTime(db, stationId, now());
  for (const parcel of planned) change(db, parcel, { delayTime });
  if (delayTime) sendDueNotices(platform);
  else sendNotices(platform, planned);
}

export function sendDueNotices(platform: Platform) {
  const due = platform.db.all<Parcel>(
    `SELECT parcel.* FROM parcel LEFT JOIN noticeClock ON parcelId = id
     WHERE noticeStatus = 6 AND delayTime <= datetime(?, ifnull(passedHours, 0) || ' hours')`,
    timeText(),
  );
  for (const ofStation of Object.values(groupBy(due, ({ stationId }) => stationId))) sendNotices(platform, ofStation);
}

interface Sending {
  /** Chosen by the operator, in place of the station's own settings. */
  way?: number;
  at?: number;
}

/** Parcels of one station; those of one recipient share a notice when the station merges them. */
function inNotices({ db }: Platform, parcels: Parcel[]) {
  const isMerged = parcels[1] && getSetting(db, parcels[1].stationId, 'smsMerge') === '1';
  return Object.values(
    groupBy(parcels, parcel => (isMerged ? `${parcel.recipientMobile} ${parcel.sendType}` : parcel.id)),
  );
}

export function sendNotices(platform: Platform, parcels: Parcel[], sending?: Sending) {
  for (const group of inNotices(platform, parcels)) sendNotice(platform, group, sending);
}

const textFor = (platform: Platform, parcels: Parcel[], kind: string, stepHours?: number) =>
  fillTemplate(
    platform,
    parcels,
    defaultTemplate(platform, parcels[0]!.stationId, kind)?.templateContent ?? '',
    stepHours,
  );

function sendNotice(platform: Platform, parcels: Parcel[], { way, at = now() }: Sending = {}) {
  const { db } = platform;
  const parcel = parcels[0]!;
  const stationWay = way ?? Number(getSetting(db, parcel.stationId, 'noticeWay'));
  const wantsSms = (!way && parcel.sendType === sendType.sms) || stationWay === noticeWay.sms;
  const content = textFor(platform, parcels, templateKind.arrival);
  const wechat = wantsSms ? undefined : send(platform, parcels, messageType.wechat, content, at);
  const needsSms = stationWay === noticeWay.both || wechat?.status !== sentStatus.success;
  const guide = needsSms && !isFan(db, parcel) ? guidedTemplate(db, parcel.stationId) : undefined;
  const sms = needsSms
    ? send(
        platform,
        parcels,
        messageType.sms,
        guide ? fillTemplate(platform, parcels, guide) : content,
        at,
        carrier.isHolding(db),
      )
    : undefined;
  const voice =
    !way && callsByVoice(db, parcel)
      ? send(platform, parcels, messageType.voice, textFor(platform, parcels, templateKind.voice), at)
      : undefined;
  if (voice && callAsks(platform, parcel.stationId)) db.insert('askingCall', { messageId: voice.messageId });
  noteResults(db, parcels, { wechat, sms, voice });
}

/** Reminds recipients of parcels that wait too long, by these channels. An automatic one has `stepHours`. */
export function sendReminders(
  platform: Platform,
  parcels: Parcel[],
  channels: Record<'wechat' | 'sms' | 'voice', boolean>,
  { at = now(), stepHours }: { at?: number; stepHours?: number } = {},
) {
  for (const group of inNotices(platform, parcels)) {
    const content = textFor(platform, group, templateKind.retention, stepHours);
    const sendBy = (channel: keyof typeof channels) =>
      channels[channel] ? send(platform, group, messageType[channel], content, at) : undefined;
    const results = { wechat: sendBy('wechat'), sms: sendBy('sms'), voice: sendBy('voice') };
    // An automatic reminder that reaches nobody stands in the log only.
    if (!stepHours || Object.values(results).some(sent => sent?.status === sentStatus.success))
      noteResults(platform.db, group, results);
  }
}

type Sent = ReturnType<typeof send>;

/** One channel that got through is enough. */
export function noteResults(
  db: Database,
  parcels: Parcel[],
  { wechat, sms, voice }: Partial<Record<'wechat' | 'sms' | 'voice', Sent>>,
) {
  const isTold = [wechat, sms, voice].some(sent => sent?.status === sentStatus.success);
  const isOnItsWay = sms?.status === sentStatus.sending;
  const state = isTold ? noticeStatus.success : isOnItsWay ? noticeStatus.sending : noticeStatus.fail;
  for (const told of parcels) {
    db.run('DELETE FROM awaitedSms WHERE parcelId = ?', told.id);
    if (isOnItsWay) db.insert('awaitedSms', { parcelId: told.id, messageId: sms.messageId });
    change(db, told, {
      parcelStatus: state, // a waiting parcel has the code of its notice
      noticeStatus: state,
      parcelNoticeType: told.delayTime ? '2' : '1',
      ...(wechat && { weixinNoticeStatus: wechat.status, weixinErrorMsg: wechat.errorMsg }),
      ...(sms && { smsNoticeStatus: sms.status, smsErrorMsg: sms.errorMsg }),
      ...(voice && { voiceNoticeStatus: voice.status }),
    });
  }
}

const notFan = '收件人未关注公众号';
const noMobile = '手机号无效';
const noBalance = '短信余额不足';

/** When no SMS could be paid and nobody was told otherwise, whoever asked for the notices hears it, and nothing is noted. */
export function requireBalance(parcels: Parcel[]) {
  const isUnpaid = (parcel: Parcel) => parcel.noticeStatus === noticeStatus.fail && parcel.smsErrorMsg === noBalance;
  if (parcels.every(isUnpaid)) throw new Refusal(`${noBalance}，请充值后再发`);
}

/** Stands before every SMS. */
const signature = `【${ownEdition.name}】`;
const smsLength = 70;

/** A long text goes out, and is paid for, as several SMS. */
export const smsCost = (content: string) => Math.ceil((signature + content).length / smsLength);

/** Empty when an SMS can be sent. To a hidden number its company passes it on, if the station asks for that. */
function smsTrouble(db: Database, { stationId, recipientMobile }: Parcel, content: string) {
  const isPassedOn = isMasked(recipientMobile) && getSetting(db, stationId, 'openSubstituteSms') === '1';
  if (!isMobile(recipientMobile) && !isPassedOn) return noMobile;
  return canPaySms({ db }, stationId, smsCost(content)) ? '' : noBalance;
}

const isFan = (db: Database, { stationId, recipientMobile }: Parcel) =>
  db.one('SELECT isFan FROM recipient WHERE userId = ? AND recipientMobile = ?', stationId, recipientMobile) === 1;

function callsByVoice(db: Database, { stationId, recipientMobile, id }: Parcel) {
  const range = getSetting(db, stationId, 'openIntelligentVoice');
  const isNew = () =>
    !db.one(
      'SELECT 1 FROM parcel WHERE stationId = ? AND recipientMobile = ? AND id < ? LIMIT 1',
      stationId,
      recipientMobile,
      id,
    );
  return isMobile(recipientMobile) && (range === '2' || (range === '1' && isNew()));
}

function send(platform: Platform, parcels: Parcel[], type: number, content: string, at: number, isHeld = false) {
  const { db } = platform;
  const parcel = parcels[0]!;
  const troubles: Record<number, () => string> = {
    [messageType.wechat]: () => (isFan(db, parcel) ? '' : notFan),
    [messageType.sms]: () => smsTrouble(db, parcel, content),
    [messageType.voice]: () => (isMobile(parcel.recipientMobile) ? '' : noMobile),
  };
  const errorMsg = troubles[type]?.() ?? '';
  const status = errorMsg ? sentStatus.fail : isHeld ? sentStatus.sending : sentStatus.success;
  if (type === messageType.sms && !errorMsg)
    paySms(platform, parcel.stationId, smsCost(content), `短信通知 ${parcel.mailNo}`, at);
  const { stationId, recipientMobile: mobile } = parcel;
  const message = { stationId, mobile, type, content, noticeStatus: status, errorMsg, sentAt: at };
  return { status, errorMsg, messageId: sendMessage(platform, message, parcels) };
}

/** A parcel that goes to the door needs no notice, until it is to be collected after all. */
export function noteEdit(platform: Platform, { parcel }: { parcel: Parcel }) {
  if (parcel.sendType === sendType.delivery) suspendNotice(platform.db, parcel);
  else if (isSuspended(parcel)) {
    dropPlannedNotice(platform.db, parcel);
    startArrivalNotices(platform, [parcel]);
  }
}

/** The time stays, to tell it from a parcel that had no planned notice. */
function suspendNotice(db: Database, parcel: Parcel) {
  if (parcel.noticeStatus === noticeStatus.planned)
    change(db, parcel, { noticeStatus: noticeStatus.noSend, parcelNoticeType: '0' });
}

const isSuspended = (parcel: Parcel) => parcel.noticeStatus === noticeStatus.noSend && parcel.delayTime !== '';

function dropPlannedNotice(db: Database, parcel: Parcel) {
  if (parcel.noticeStatus === noticeStatus.planned || isSuspended(parcel))
    change(db, parcel, { noticeStatus: noticeStatus.noSend, delayTime: '' });
}

/** A parcel that has moved gets its planned notice no more; of a hand-out the recipient may be told. */
export function noteMove(platform: Platform, { parcel, at, isWrittenOff }: ParcelMove) {
  const { db } = platform;
  dropPlannedNotice(db, parcel);
  if (isWrittenOff) return;
  if (parcel.parcelStatus === parcelStatus.pickup && getSetting(db, parcel.stationId, 'outParcelNotice') === '1')
    tellOfHandOut(platform, parcel, at);
}

function tellOfHandOut(platform: Platform, parcel: Parcel, at: number) {
  if (!isFan(platform.db, parcel)) return;
  const { stationId, recipientMobile: mobile, mailNo } = parcel;
  const content = `您的${companyName(parcel.companyId)}包裹（尾号${mailNo.slice(-4)}）已取件`;
  sendMessage(platform, { stationId, mobile, type: messageType.wechat, content, sentAt: at }, [parcel]);
}

/** The code as it stands on the parcel: "A3-2-15", "A-5". */
const labelCode = ({ frameCode, num }: Parcel) => `${frameCode}-${num}`;

/** Puts the values of one recipient's parcels in the place of the names in braces. */
function fillTemplate({ db }: Platform, parcels: Parcel[], content: string, stepHours?: number) {
  const { stationId, extractCode } = parcels[0]!;
  const station = db.get<Record<string, string>>(
    'SELECT stationName, address, userPhone, userMobile, storeTime FROM station WHERE id = ?',
    stationId,
  );
  const isLetterHidden = getSetting(db, stationId, 'needFrameCode') === '0';
  const all = (value: (parcel: Parcel) => string) => [...new Set(parcels.map(value))].join('、');
  const values: Record<string, string | undefined> = {
    companyName: all(parcel => companyName(parcel.companyId)),
    mailNo: all(({ mailNo }) => mailNo.slice(-4)),
    frameCode: all(parcel => (isLetterHidden ? labelCode(parcel).replace(/^[A-Z]-?/, '') : labelCode(parcel))),
    extractCode: all(parcel => parcel.extractCode),
    address: station?.address,
    stationName: station?.stationName,
    mobile: station?.userPhone || station?.userMobile,
    openTime: station?.storeTime,
    retentionTime: stepHours ? `${stepHours}小时` : `${Math.max(1, daysWaited(db, parcels[0]!))}天`,
    pickLink: `pickup.example/${extractCode}`,
    WeChatNumber: station?.stationName,
  };
  return content.replace(/\{(\w+)\}/g, (braced, name: string) => values[name] ?? braced);
}
