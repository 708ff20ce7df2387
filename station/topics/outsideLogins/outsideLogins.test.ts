/*
 * Checks that logging in to outside services is refused on wrong input and stays tied to the
 * station that asked.
 */
import { settings } from '@/settings';
import { call, station } from '@/station/demoStation';
import { practiceGpLogin } from './gpApi';

test.each([
  [{ deviceNum: '' }, '不能为空'],
  [{ deviceNum: 'GPY0' }, '找不到'],
  [{ appId: '1' }, '不能授权'],
])('the document camera is not signed in with %j', async (fields, refusal) => {
  // The fields come last, so each row spoils one value of an otherwise valid request.
  const request = { deviceNum: 'GPY20260001', appId: settings.scanAppId, ...fields };
  await expect(call('qrLoginApi/authorizeToDevice.do', request)).rejects.toThrow(refusal);
});

test('a co-distribution login binds only the station that proved it', async () => {
  const { bindId } = await call('gpApi/getEmpVerify.do', practiceGpLogin);
  // A function, so that the same bindId can be tried under two sign-ins. The failed try must leave
  // the proof in place for the last one.
  const bind = () => call('gpApi/saveOrUpdateAccountBinding.do', { bindingAccount: bindId });
  await station.signIn('station2');
  await expect(bind()).rejects.toThrow('未通过验证');
  await station.signIn();
  await bind();
  expect(await call('gpApi/getAccountBinding.do')).toHaveProperty('bindingId');
});
