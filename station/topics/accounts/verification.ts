/*
 * Issues six-digit codes for mobile numbers and checks them against the `verification` table.
 * sendCode stores a code, sends it and returns the row's id; a later request must bring back that
 * id and the code for the same number. checkCode leaves the row in place, while spendCode deletes
 * it once the check has passed. Expired, spent, unknown and too often missed codes all get the
 * same refusal.
 */
import { randomInt, randomUUID } from 'node:crypto';
import type { Call, Request } from '@/station/plumbing/call';
import { sendMessage } from '@/station/topics/notices/messages';
import { ownEdition } from '@/station/plumbing/layout';
import { isMobile } from '@/station/plumbing/mobile';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';

const lifetime = 10 * 60;
/**
 * At a count of 4 the row is still found; at 5 sentCode no longer finds it, so even the right code
 * fails.
 */
const mostWrongGuesses = 5;

export function sendCode(platform: Platform, mobile: string) {
  if (!isMobile(mobile)) throw new Refusal('手机号格式不正确');
  const id = randomUUID();
  const code = String(randomInt(100000, 1000000));
  // Clears expired rows of all numbers. sentCode still checks the age itself, because an expired
  // row stays until the next code is sent.
  platform.db.run('DELETE FROM verification WHERE createdAt < ?', now() - lifetime);
  platform.db.insert('verification', { id, mobile, code, createdAt: now() });
  sendMessage(platform, { mobile, code, content: `【${ownEdition.name}】验证码${code}，10分钟内有效，请勿告诉他人。` });
  return { verifyId: id };
}

const sentCode = (request: Request, mobile: string) =>
  request.db.one<string>(
    'SELECT code FROM verification WHERE id = ? AND mobile = ? AND createdAt >= ? AND wrongGuesses < ?',
    request.text('verifyId'),
    mobile,
    now() - lifetime,
    mostWrongGuesses,
  );

/** Whether the request answers a code that was sent to this number, rightly or wrongly. */
export const answersCode = (request: Request, mobile: string) =>
  request.has('verifyCode') && sentCode(request, mobile) !== undefined;

export function checkCode(request: Request, mobile: string) {
  const code = sentCode(request, mobile);
  // Without a matching row `code` is undefined, which equals no text, so the request falls through
  // to the refusal.
  if (code === request.text('verifyCode').trim()) return;
  const { db } = request;
  // Counted after the transaction, so that the refusal thrown below doesn't undo the count.
  db.afterTransaction(() =>
    db.run('UPDATE verification SET wrongGuesses = wrongGuesses + 1 WHERE id = ?', request.text('verifyId')),
  );
  throw new Refusal('验证码不正确或已过期');
}

/** A code proves one change only. */
export function spendCode(request: Request, mobile: string) {
  checkCode(request, mobile);
  request.db.run('DELETE FROM verification WHERE id = ?', request.text('verifyId'));
}

export const boundMobile = ({ db }: Request, stationId: number) =>
  db.one<string>('SELECT userMobile FROM station WHERE id = ?', stationId) ?? '';

/** Proves that the caller holds the station's bound number. */
export const spendOwnersCode = (call: Call) => spendCode(call, boundMobile(call, call.stationId));
