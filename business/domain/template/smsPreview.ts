import type { UserInfo } from '@/app/store/userInfo';
import { appNameTitle } from '@/common/base/theme';

/** Puts samples, literally, in the place of keys in braces. A key without one stays as typed. */
export function fillSamples(template: string, samples: Record<string, unknown>) {
  const known = new Map(Object.entries(samples));
  return template.replace(/\{\w+\}/g, braced => String(known.get(braced) ?? braced));
}

/** As every SMS begins. */
export const withSignature = (text: string) => `【${appNameTitle()}】${text}`;

/** A notice as a recipient will read it, with samples in place of what differs per parcel. Only reminders name a `retentionTime`. */
export function previewSms(template: string, { address, userMobile, storeTime }: UserInfo, retentionTime?: string) {
  const smsTemaplate = {
    '{address}': address ?? '',
    '{mobile}': userMobile ?? '',
    '{companyName}': 'XX快递',
    '{frameCode}': 'X'.repeat(13),
    '{mailNo}': '**XXXX',
    '{extractCode}': 'X'.repeat(6),
    '{openTime}': storeTime ?? '',
    '{retentionTime}': retentionTime,
  };
  return withSignature(fillSamples(template, smsTemaplate));
}

const smsLength = 70;

/** How many SMS a text takes. */
export const countSms = ({ length }: string) => Math.ceil(length / smsLength);
