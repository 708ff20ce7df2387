import type { UserInfo } from '@/app/store/userInfo';
import { appNameTitle } from '@/common/base/theme';

/** A notice as a recipient will read it, with samples in place of what differs per parcel. Only reminders name a `retentionTime`. */
export function previewSms(template: string, { address, userMobile, storeTime }: UserInfo, retentionTime?: string) {
  const smsTemaplate = new Map<string, unknown>(
    Object.entries({
      address: address ?? '',
      mobile: userMobile ?? '',
      companyName: 'XX快递',
      frameCode: 'X'.repeat(13),
      mailNo: '**XXXX',
      extractCode: 'X'.repeat(6),
      openTime: storeTime ?? '',
      retentionTime,
    }),
  );
  const text = template.replace(/\{(\w+)\}/g, (braced, name: string) => String(smsTemaplate.get(name) ?? braced));
  return `【${appNameTitle()}】${text}`;
}

const smsLength = 70;

/** How many SMS a text takes. */
export const countSms = ({ length }: string) => Math.ceil(length / smsLength);
