/*
 * Pins down the length limits, the filling in of samples and the splitting into chips.
 */
import { chipsOf, complaintAbout, previewOf, type TempType } from './templateTexts';

// '{extractCode}' counts as its sample of 6 characters, so 94 more make exactly 100 and pass, and
// 95 make 101. '{pickLink}' has no sample and counts with its own 10, so 50 more reach the limit
// of 60.
test.each<[content: string, tempType: TempType, complaint?: string]>([
  ['字'.repeat(94) + '{extractCode}', 'sms', undefined],
  ['字'.repeat(95) + '{extractCode}', 'sms', '短信模板内容长度超过限制'],
  ['字'.repeat(50) + '{pickLink}', 'voice', undefined],
  ['字'.repeat(51) + '{pickLink}', 'voice', '语音模板最多60个字'],
  ['{address}{openTime}', 'sms', '模板内容不能为空'],
])('a text is judged with its samples in (%#)', (content, tempType, complaint) => {
  expect(complaintAbout(content, tempType, {})).toBe(complaint);
});

// As a pattern in a string replacement, '$&' would bring back the matched key.
test('samples go in literally, and a key without one stays', () => {
  expect(previewOf('{address}|{pickLink}|{constructor}', { address: '$&{mailNo}' })).toBe(
    '【Tovik快收】$&{mailNo}|{pickLink}|{constructor}',
  );
});

test('a key outside the set of the list shows bare', () => {
  const shown = (tempType: TempType) =>
    chipsOf('取件码{extractCode},{stationName}', tempType).map(({ text, isLabel }) => (isLabel ? `<${text}>` : text));
  expect(shown('sms')).toEqual(['取件码', '<提货码>', ',', 'stationName']);
  expect(shown('voice').at(-1)).toBe('<门店名称>');
});
