/*
 * Checks that samples enter a notice literally and that the SMS count rounds up.
 */
import { countSms, previewSms } from './smsPreview';

/**
 * `$&` is special in a replacement string, and `{mobile}` would be filled by a second pass; both
 * must survive as typed. Without a `storeTime`, `{openTime}` becomes empty.
 */
const station = { address: '$&路{mobile}号', userMobile: '13800010001' };

test.each([
  [
    '{companyName}{mailNo}到{address}，{address}取，码{extractCode}，{openTime}{mobile}',
    undefined,
    '【Tovik快收】XX快递**XXXX到$&路{mobile}号，$&路{mobile}号取，码XXXXXX，13800010001',
  ],
  ['{frameCode}已到{retentionTime}，点{pickLink}', '很久了', '【Tovik快收】XXXXXXXXXXXXX已到很久了，点{pickLink}'],
  ['已到{retentionTime}', undefined, '【Tovik快收】已到{retentionTime}'],
])('%s', (template, retentionTime, text) => {
  expect(previewSms(template, station, retentionTime)).toBe(text);
});

test('a text takes one SMS for each 70 characters', () => {
  // 70 and 140 are the last lengths that fit: 71 / 70 is just above 1 and rounds up to 2.
  expect([0, 1, 70, 71, 140, 141].map(length => countSms('字'.repeat(length)))).toEqual([0, 1, 1, 2, 2, 3]);
});
