/*
 * Pins the limit on wrong guesses: after four the right code still logs in, after five it is
 * refused like an expired one. The station starts empty, and each case requests a code of its own.
 */
import { TestStation } from '@/station/testing';

const station = new TestStation();
beforeAll(() => station.start('empty'));
afterAll(() => station.stop());

test.each([
  [4, '操作成功'],
  [5, '验证码不正确或已过期'],
])('after %i wrong guesses the right code gets "%s"', async (guesses, answer) => {
  const mobile = '13800010001';
  const { verifyId } = await station.call<{ verifyId: string }>('commonApi/sendVerifyCode.do', { mobile });
  const code = station.platform.db.one('SELECT code FROM verification WHERE id = ?', verifyId);
  // Real codes start at 100000, so the guesses 000000 to 000004 can't hit one by chance.
  for (let guess = 0; guess < guesses; guess++)
    await station.ask('commonApi/checkVerifyCode.do', { mobile, verifyId, verifyCode: `00000${guess}` });
  const { m } = await station.ask('userApi/loginBySMSCode.do', { userMobile: mobile, verifyId, verifyCode: code });
  expect(m).toBe(answer);
});
