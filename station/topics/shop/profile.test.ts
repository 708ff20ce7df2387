/*
 * Follows changes to a station's profile from the operation that sends them to the ones that show
 * them. The second test takes one wish through both outcomes of a review, with the console acting
 * as the platform.
 */
import { call, onConsole, station } from '@/station/demoStation';

test('the super password that a station sets reaches its phones', async () => {
  const mobile = '13800010001';
  const { verifyId } = await call<{ verifyId: string }>('commonApi/sendVerifyCode.do', { mobile });
  // The test reads the code straight from the verification table, since the reply gives it only
  // the verifyId.
  const verifyCode = station.platform.db.one<string>('SELECT code FROM verification WHERE id = ?', verifyId);
  await call('userApi/setSuperPassword.do', { verifyId, verifyCode, userMobile: mobile, superPassword: '13572468' });
  await expect(call('userApi/getUserInfo.do')).resolves.toMatchObject({ superPwd: '13572468' });
});

test("a shop's hours hold at once, its name and address after the review", async () => {
  const shop = () => call('userApi/getUserStoreInformation.do');
  const wish = {
    stationName: 'Tovik快收桂花城店',
    areaName: '拱墅区',
    address: '桂花城北门',
    storeTime: '09:00-20:00',
  };
  await call('userApi/updateUserInfo.do', wish);
  // While the review is pending, chickResults is 1: the hours are new already, the name is still
  // the old one.
  expect(await shop()).toMatchObject({ stationName: 'Tovik快收幸福里店', storeTime: wish.storeTime, chickResults: 1 });
  await onConsole('review', { kind: 'shop', id: 1001, objection: '地址不完整' });
  expect(await shop()).toMatchObject({ stationName: 'Tovik快收幸福里店', chickResults: 3, chickWhy: '地址不完整' });
  // The refusal cleared the stored wish, so it has to be handed in again before it can be
  // approved.
  await call('userApi/updateUserInfo.do', wish);
  await onConsole('review', { kind: 'shop', id: 1001 });
  expect(await shop()).toMatchObject({ ...wish, chickResults: 2, chickWhy: '' });
  await expect(call('userApi/getUserInfo.do')).resolves.toMatchObject(wish);
});
