/*
 * Leads one demo applicant, id 1005, through both reviews, posting to the pages with fetch and
 * reviewing through the console. The steps build on each other: a review leaves the application in
 * the state that the next post needs, so their order matters.
 */
import { onConsole, station } from '@/station/demoStation';

/**
 * The path can stay the same for each post, because the action in the body decides what is done.
 */
const post = (fields: object, cookie = '') =>
  fetch(`${station.address}/h5/register/basic.html?uid=1005`, {
    method: 'POST',
    headers: { cookie },
    body: JSON.stringify(fields),
  });
const errorOf = async (reply: Promise<Response>) => ((await (await reply).json()) as { error?: string }).error;
const signIn = (userMobile: string, password = 'abc123456') => post({ action: 'signIn', userMobile, password });
const region = { provinceName: '浙江省', cityName: '杭州市', areaName: '西湖区' };
const basic = {
  action: 'basic',
  ...region,
  stationName: '滨河店',
  address: '1号',
  userPhone: '1',
  opens: '08:00',
  closes: '20:00',
};
const review = (objection = '') => onConsole('reviewApplicant', { id: 1005, objection });

test('only the applicant changes the application, and only the step that is owed', async () => {
  // Sends the application back to userBaseInfo, the step that the basic form answers.
  await review('地址不详');
  expect(await errorOf(post(basic))).toContain('重新登录');
  expect(await errorOf(signIn('13800010005', 'wrong'))).toContain('密码错误');
  expect(await errorOf(signIn('13800010001'))).toContain('已开通');
  const cookie = (await signIn('13800010005')).headers.get('set-cookie')!.split(';')[0];
  expect(await errorOf(post({ action: 'fitment' }, cookie))).toContain('状态已变化');
  expect(await errorOf(post({ ...basic, areaName: '武侯区' }, cookie))).toContain('所在地区');
  expect(await errorOf(post({ ...basic, lat: '0', lng: '0' }, cookie))).toBeUndefined();

  await review();
  const photos = (path: string) => ({ action: 'fitment', photo0: path, photo1: path, photo2: path });
  expect(await errorOf(post(photos('javascript:1'), cookie))).toContain('请上传');
  await post(photos(`${station.address}/pictures/a.jpg`), cookie);
  await review();
  expect(await station.signIn('applicant')).toMatchObject({
    stationName: 'Tovik快收滨河店',
    storeTime: '08:00-20:00',
    lat: '',
    ...region,
  });
  // After the second approval the station is no applicant, so the same cookie stands for nobody.
  expect(await errorOf(post(basic, cookie))).toContain('重新登录');
});
