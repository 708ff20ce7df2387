/*
 * Requests a verification code, reads it from the station's database as no SMS arrives, sets the
 * super password with it and expects `getUserInfo.do` to return that password.
 */
import { call, station } from './demoStation';

test('the super password that a station sets reaches its phones', async () => {
  const mobile = '13800010001';
  const { verifyId } = await call<{ verifyId: string }>('commonApi/sendVerifyCode.do', { mobile });
  const verifyCode = station.platform.db.one<string>('SELECT code FROM verification WHERE id = ?', verifyId);
  await call('userApi/setSuperPassword.do', { verifyId, verifyCode, userMobile: mobile, superPassword: '8866' });
  await expect(call('userApi/getUserInfo.do')).resolves.toMatchObject({ superPwd: '8866' });
});
