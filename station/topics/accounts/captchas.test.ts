/*
 * Checks the life of a captcha on a faked clock: it opens as a JPEG, accepts its text and refuses
 * others.
 */
import { Captchas } from './captchas';

test('a captcha holds for ten minutes and for its own text, in capitals or not', () => {
  jest.useFakeTimers();
  const captchas = new Captchas();
  const { validateCodeImageId: id, validateCodeImage } = captchas.create('13800010001');
  const { text } = captchas.list()[0]!;
  expect(Buffer.from(validateCodeImage, 'base64').subarray(0, 3).toString('hex')).toBe('ffd8ff');
  expect(() => captchas.check(id, text.toLowerCase())).not.toThrow();
  expect(() => captchas.check(id, `${text}A`)).toThrow('图形验证码不正确');
  expect(() => captchas.check('another', text)).toThrow('图形验证码已失效');
  // One second past the lifetime, so the text accepted above is now refused.
  jest.advanceTimersByTime(601_000);
  expect(() => captchas.check(id, text)).toThrow('图形验证码已失效');
});
