/*
 * Keeps the captchas handed out in memory, each with its text and the mobile number it was asked
 * for. Creating one returns its id and picture, and a later check looks the id up among those not
 * yet expired.
 */
import { randomUUID } from 'node:crypto';
import { drawCaptcha, randomText } from './captchaPicture';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';

const lifetime = 10 * 60;

interface Captcha {
  id: string;
  mobile: string;
  text: string;
  createdAt: number;
}

/** Pictures that a person reads before an SMS code is sent. */
export class Captchas {
  private given: Captcha[] = [];

  /** Those still valid, newest first. */
  list() {
    return this.given.filter(({ createdAt }) => createdAt > now() - lifetime);
  }

  create(mobile: string) {
    const captcha = { id: randomUUID(), mobile, text: randomText(), createdAt: now() };
    // Built from `list()`, so each new captcha also drops the expired ones.
    this.given = [captcha, ...this.list()];
    return { validateCodeImageId: captcha.id, validateCodeImage: drawCaptcha(captcha.text).toString('base64') };
  }

  check(id: string, answer: string) {
    const captcha = this.list().find(given => given.id === id);
    if (!captcha) throw new Refusal('图形验证码已失效，请点击图片换一张');
    // The signs are capitals and digits, so the answer is put in capitals first.
    if (captcha.text !== answer.trim().toUpperCase()) throw new Refusal('图形验证码不正确');
  }
}
