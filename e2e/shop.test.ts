/*
 * Goes through the pages on which a station presents its shop: map position, profile, review of a
 * new name, codes for customers and couriers, sharing, articles and feedback. One app serves the
 * whole file. The first test uses the map before signing in, and the others rely on that login, on
 * the page left open before them and on data stored earlier, such as the parcel that the
 * follower's test saves and a later one looks up. Changes made in the app are compared with row
 * 1001 of the station table, and shares with the recorded native calls.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { StationClient } from '@/station/testing';
import { TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';
import { savedQrCode, sharedQrCode } from './qrPictures';
import { asCustomer, givePhoto, lastCall } from './shopSteps';
import { until } from './waits';

let app: TestApp;
const { button, field, option, shows, tab, tabWith, text, web } = locators(() => app);
/**
 * Reads the row afresh at each call, so a test that compares before and after has to keep the
 * earlier result.
 */
const shop = () => app.station.platform.db.get<Record<string, string>>('SELECT * FROM station WHERE id = 1001')!;

before(async () => {
  app = await TestApp.start();
});
after(() => app.stop());

/**
 * A restart makes the app fetch its data again, which decisions and answers given on the server's
 * side need before they show.
 */
async function startAgain() {
  await app.restart();
  await tabWith('我').click();
}

/**
 * The press starts at a point measured from the map's corner, but `mouse.move` takes coordinates
 * of the whole window. The length of the drag therefore depends on where the map lies. The steps
 * give it several move events instead of one jump.
 */
async function dragMap() {
  await app.phone.getByTestId('map').hover({ position: { x: 300, y: 300 } });
  await app.page.mouse.down();
  await app.page.mouse.move(100, 200, { steps: 3 });
  await app.page.mouse.up();
}

test('an address is picked on the map while nobody is signed in', async () => {
  await app.acceptPrivacy();
  await openPage(app.page, 'MapLocationPage', { isFromInfoPage: true });
  const first = await text(/^武?.{3}\d+号.{4,5}$/).innerText();
  await dragMap();
  // The first address has to give way, which shows that the dragged position is looked up anew,
  // even without a login.
  await text(first).waitFor({ state: 'detached' });
  await app.screenshot('shop-map-picking');
  await button('确认信息').click();
  await app.signIn();
  await button('更多').waitFor();
});

test('hours, phone and photo change at once, and wipe nothing while the profile is missing', async () => {
  const before = shop();
  // With the profile not loaded, the app doesn't know the other fields. The edits that follow must
  // not send them as blanks.
  await app.fault('userApi/getUserStoreInformation.do');
  await text(/幸福里店/).click();
  await shows('系统繁忙');
  await text('联系电话').click();
  await field('手机号/固号').fill('0571-88880000');
  await button('确定').click();
  await shows('修改成功~');
  await text('门头照片').click();
  await givePhoto(app, '相机');
  await text(before.proxyName!).waitFor();
  // The phone has changed and the hours are as before, though they were unknown to the app when
  // the phone was saved.
  assert.deepEqual([shop().storeTime, shop().userPhone], [before.storeTime, '0571-88880000']);
  // The new photo comes after the two that were there, instead of replacing them.
  assert.match(shop().url!, /shelves.png,.*counter.png,.*shop_1001\d{13}/);

  await text('联系电话').click();
  // A number typed and then cancelled must not slip into the next save, that of the hours; the
  // stored phone is checked after it.
  await field('手机号/固号').fill('110');
  await button('取消').click();
  await text('营业时间').click();
  // Only the opening hour is picked; the closing hour, 晚1点, is kept from the profile.
  await option('早2点').click();
  await button('确定').click();
  await until('the hours', () => shop().storeTime === '早2点到晚1点');
  assert.equal(shop().userPhone, '0571-88880000');
  await app.screenshot('shop-profile');

  const { url } = shop();
  await text('门头照片').click();
  await app.screenshot('shop-photo');
  await button('修改').click();
  await givePhoto(app, '从相册中选择');
  await until('the second photo', () => shop().url !== url);
});

test('a new name is refused, handed in again and approved', async () => {
  const handIn = async () => {
    await text('店铺名称').click();
    await app.phone.getByLabel('店铺名称').fill('桂花城');
    await app.screenshot('shop-name');
    await button('确定').click();
    await app.phone.getByLabel('详细地址').fill('桂花城北门');
    // The first submission fails and the second goes through, without the name or address being
    // typed again.
    await app.fault('userApi/updateUserInfo.do');
    await button('提交审核').click();
    await shows('系统繁忙');
    await button('提交审核').click();
    await text('审核已提交').waitFor();
    await app.screenshot('shop-submitted');
    await button('确定').click();
    await text('审核中').waitFor();
  };
  // An objection refuses the request and is shown to the shop as the reason; an empty one approves
  // it.
  const decide = async (objection: string, label: string) => {
    await app.console('review', { kind: 'shop', id: 1001, objection });
    await startAgain();
    await openPage(app.page, 'ShopInfoPage');
    await text(label).waitFor();
  };
  await text('修改信息').click();
  await handIn();
  await decide('地址不完整', '审核失败');
  await text('修改信息').click();
  await text('原因：地址不完整').waitFor();
  await app.screenshot('shop-modify');
  await handIn();
  await decide('', '已通过');
  // Only 桂花城 was typed; the brand before it and the 店 after it are added to the name.
  await text('Tovik快收桂花城店').waitFor();
  await text('浙江省,杭州市,西湖区,翠苑街道').waitFor();
});

test('the dragged position is what the station holds', async () => {
  await text('店铺定位').click();
  await text('30.279600，120.126800').waitFor();
  // Saving is refused until the map has been moved.
  await button('保存').click();
  await shows('请滑动地图来设置定位~');
  await dragMap();
  await app.screenshot('shop-map');
  const shown = await text(/^30\.\d+，120/).innerText();
  await button('保存').click();
  await shows('设置成功~');
  // Both numbers are compared as text, joined by the same full-width comma as on screen, so a
  // rounding between display and table would show.
  assert.equal(`${shop().lat}，${shop().lng}`, shown);
  assert.notEqual(Number(shop().lng), 120.1268);
});

test('the search page opens with nearby places, and searches', async () => {
  const places = app.phone.getByText(/^\d+m \| 西湖区/);
  await text('已设置').waitFor();
  await openPage(app.page, 'MapSearchPage', { isFromInfoPage: true });
  await places.nth(3).waitFor();
  await field('搜索地点').fill('药房');
  // Waiting for a fourth pharmacy makes sure the search results have replaced the nearby places
  // before one is clicked.
  await app.phone
    .getByText(/^..药房$/)
    .nth(3)
    .waitFor();
  await places.nth(1).click();
  // Choosing a place must leave the list as it is, still with four results.
  assert.equal(await places.count(), 4);
  await app.screenshot('shop-map-search');
  await button('确定').click();
  await text('已设置').waitFor();
});

test('a customer follows by the saved shop code and gets the next notice by WeChat', async () => {
  const mobile = '19900001234';
  const choose = async (entry: string) => {
    await button('更多操作').click();
    await button(entry).click();
  };
  await openPage(app.page, 'ShopQrcodePage');
  await button('更多操作').click();
  await app.screenshot('shop-code');
  const address = await savedQrCode(app.page, () => button('下载二维码').click());
  assert.match(await asCustomer(app, address, mobile), /^关注成功/);

  await tab('合作码').click();
  await app.screenshot('shop-cooperation-code');
  await choose('分享二维码');
  const shared = await sharedQrCode(app.page, () => text('微信').click());
  assert.equal(shared.code, `${app.station.address}/share/mysend?id=1001`);
  assert.match(await (await fetch(shared.webpageUrl)).text(), /下载快递员APP/);

  await choose('微信关注记录');
  // Row 0 is the table's header, so the new follower is expected in the first row of data.
  await web().getByRole('row').nth(1).getByText(mobile).waitFor();
  await app.screenshot('shop-followers');
  await web().getByText('下一页').click();
  await web()
    .getByText(/^2\/\d+$/)
    .waitFor();

  // The parcel is handed to the station directly, not through the app, for the mobile number that
  // has just followed the shop.
  const client = new StationClient(app.station.address);
  await client.signIn();
  const packet = {
    frameCode: 'A3-2',
    num: '95001',
    mailNo: '78300000000001',
    recipientMobile: mobile,
    encodeType: '2',
  };
  await client.call('parcelApi/savePacket.do', { companyId: 1, packetInfo: [packet] });
  const sent = app.station.platform.db.get(
    'SELECT weixinNoticeStatus = smsNoticeStatus AS same, weixinErrorMsg, noticeStatus FROM parcel WHERE recipientMobile = ?',
    mobile,
  );
  // A comparison in SQL gives 0 when it is false, so `same: 0` means the WeChat and SMS statuses
  // differ. The spread makes a plain object of the row, since the strict comparison looks at
  // prototypes too.
  assert.deepEqual({ ...sent! }, { same: 0, weixinErrorMsg: '', noticeStatus: 0 });
});

test('both apps are spread by card and by link', async () => {
  await openPage(app.page, 'SharePage');
  await app.screenshot('shop-share');
  for (const [title, page] of [
    ['Tovik快收', /下载驿站APP/],
    ['Tovik快递员', /下载快递员APP/],
  ] as const) {
    await tab(title).click();
    await button('保存二维码').click();
    await app.screenshot('shop-share-card');
    const address = await savedQrCode(app.page, () => button('下载二维码').click());
    assert.match(await (await fetch(address!)).text(), page);
    // Closes the card, so that the next round can reach the tabs.
    await app.page.keyboard.press('Escape');
  }
  await button('分享').click();
  await text('朋友圈').click();
  await until('the link', async () => JSON.stringify(await lastCall(app, 'sharePlatform')).includes('高效包裹管理'));
});

test('the discover list opens articles, a mini program and a signed page; the shop closes on its link', async () => {
  await startAgain();
  await text('物料商城').click();
  await web().getByText('取件码标签纸').waitFor();
  await app.screenshot('shop-materials');
  await web().getByText('去微信下单').click();
  await text('发现').click();
  await text('查快递小程序').click();
  assert.deepEqual(await lastCall(app, 'sharePlatform'), {
    platform: 'MiniProgram',
    appId: 'gh_practice',
    url: 'pages/index/index',
  });
  await app.screenshot('shop-discover');
  await text('短信充值').click();
  await text('资金明细').waitFor();
  await app.goBack();
  await text('短信省钱').click();
  await web().getByText('短信省钱小窍门').waitFor();
  await app.goBack();
  await text('驿站学堂').click();
  await text('三分钟学会批量入库').waitFor();
  await app.screenshot('shop-learn');
  await tab('出库').click();
  await text('滞留件这样处理').click();
  await web().getByText('联系快递员退回').waitFor();
  await app.screenshot('shop-article');
  await openPage(app.page, 'ShopPage', { title: '物料商城' }); // as the home banner does
  await web().getByText('去微信下单').waitFor();
  await openPage(app.page, 'MultiStoreManagementPage');
  await web().getByText('每家门店有自己的账号').waitFor();
  await openPage(app.page, 'MySuperiorPostHousePage');
  await text('我的上级').waitFor();
});

test("today's parcels, added to the home menu, link to their details", async () => {
  await app.restart();
  await button('更多').click();
  await text('编辑').click();
  await button('添加今日到件').click();
  await text('完成').click();
  await shows('保存成功');
  await app.goBack();
  await button('今日到件').click();
  // This is the parcel saved for the follower, so that test must have run before.
  await web().getByText('78300000000001').waitFor();
  await app.screenshot('shop-today');
  await web().getByText('78300000000001').click();
  await shows('基本信息');
  await shows('78300000000001');
});

test('feedback goes out with its pictures, and the answer is marked and read', async () => {
  const openList = async () => {
    await text('关于').click();
    await app.screenshot('shop-about');
    await web().getByText('意见反馈').click();
  };
  await startAgain();
  await openList();
  await app.fault('commonApi/getQiniuUpToken.do'); // the first upload asks again
  await button('我有意见').click();
  await shows('系统繁忙');
  await button('提交').click();
  await shows('请选择投诉类型~');
  await text('反馈类型').click();
  await button('产品问题').click();
  await field('请输入您的反馈内容').fill('夜里扫码有点慢');
  // One of the three uploads below fails, which leaves two pictures; the answered feedback must
  // list two attachments as well.
  await app.fault('upload');
  for (let tries = 0; tries < 3; tries++) {
    await button('添加图片').click();
    await givePhoto(app, '从相册中选择');
  }
  await button('删除图片').nth(1).waitFor();
  await app.screenshot('shop-feedback');
  // The double click must hand in one feedback only; a second one would raise the total checked
  // below.
  await button('提交').dblclick();
  await app.phone.getByRole('alertdialog').getByRole('button', { name: '确定' }).click();
  await text('意见内容：夜里扫码有点慢').waitFor();
  assert.equal((await app.console('feedback')).length, 13);

  // The script in the answer writes the origin it runs under. A document cut off from the app's
  // origin reports it as null, which is looked for below.
  await app.console('answer', { text: '<p>请打开闪光灯</p><p>来源：<script>document.write(origin)</script></p>' });
  await startAgain();
  await text('您有新的回复').waitFor();
  await openList();
  await app.screenshot('shop-feedback-list');
  await text('意见内容：夜里扫码有点慢').click();
  // The frame has to grow to the height of its two paragraphs, which happens some time after it
  // appears.
  await until('the reply', async () => (await app.phone.getByTestId('reply').boundingBox())!.height > 60);
  assert.equal(await button(/^附件/).count(), 2);
  await web().getByText('来源：null').waitFor(); // not the app's own origin
  await app.screenshot('shop-feedback-detail');
  assert.deepEqual(app.errors, []);
});
