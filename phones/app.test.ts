// The whole app as a phone runs it, once for each platform. Titles begin with the feature: `npm run phones -- -t inbound:`
import { fireEvent, screen } from '@testing-library/react-native/pure';
import { DeviceEventEmitter, Platform } from 'react-native';
import { tabPlaces } from '@/business/domain/homeTabs';
import { selectTab } from '@/business/page/home/tabs';
import { routeDescriptions } from '@/shell/routeDescriptions';
import { TestStation } from '@/station/testing';
import { parcelStatus, type Parcel } from '@/station/topics/parcels/parcels';
import { complaints } from './complaints';
import { shellCalls } from './fakeShell';
import { featurePages } from './features';
import { editorText } from './nativeModules';
import { goHome, open, press, settle, stack, startAndSignIn, store, text, until } from './operator';

/**
 * One station and one running app serve all tests here, so what a test stores is still there for
 * the next.
 */
const station = new TestStation();
/**
 * The condition goes into the SQL as it stands, so a text value needs its own quotes.
 */
const findParcel = (where: string) =>
  station.platform.db.get<Parcel>(`SELECT * FROM parcel WHERE stationId = 1001 AND ${where} LIMIT 1`);

jest.setTimeout(240_000); // an empty cache transforms the whole app inside the first steps

beforeAll(async () => {
  await station.start('demo');
  await station.signIn();
  await startAndSignIn(station.address);
});

// Going home comes first, so that what goes wrong while a page closes still counts against this
// test. The set is emptied before the check, because a failing expect throws and the next test
// would inherit the complaints.
afterEach(async () => {
  await goHome();
  const found = [...complaints];
  complaints.clear();
  expect(found).toEqual([]);
});

afterAll(async () => {
  screen.unmount();
  await station.stop();
});

test('every route of the app is among those opened here', () => {
  // HomePage is added by hand to what the features list. Both sides are sorted whole lists, so a
  // missing, surplus or doubled page fails.
  expect(['HomePage', ...featurePages.map(({ page }) => page)].sort()).toEqual(Object.keys(routeDescriptions).sort());
});

test('home: every tab shows', async () => {
  // Home comes last, which leaves its tab selected for the tests that follow.
  for (const place of [tabPlaces.parcel, tabPlaces.data, tabPlaces.me, tabPlaces.home]) {
    store.dispatch(selectTab(place));
    await settle();
  }
});

for (const { feature, page, sample } of featurePages)
  test(`${feature}: ${page} opens and closes`, async () => {
    // A page without a sample is opened with empty params and waits for no particular text.
    const { params, shows } = (await sample?.({ station, parcel: findParcel('parcelStatus IN (0, 2, 5)')! })) ?? {};
    await open(page, params);
    expect(stack().map(route => route.routeName)).toContain(page);
    if (shows) await text(shows).then(settle);
  });

test('inbound: the camera is told to stop when its page closes', async () => {
  await open('BatchInputGoodsPage', { type: 'one' });
  // Forgets the calls made while opening, so that only a stop sent afterwards can satisfy the
  // wait.
  shellCalls.length = 0;
  await goHome();
  // Android gets a numbered view command, iOS an operation of a module. On Android the command
  // must come while the view is still mounted, or the fake shell reports it as lost.
  const stop = Platform.OS === 'android' ? 'ScanView command 3' : 'ScanViewManager.stopScan';
  await until(stop, () => shellCalls.includes(stop));
});

test('inbound: pickUp: a parcel is scanned in and handed out', async () => {
  const mailNo = '78300000000001';
  const stored = () => findParcel(`mailNo = '${mailNo}'`);
  fireEvent.press(screen.getByLabelText('扫描入库'));
  await text('提交入库').then(settle);
  // This is JSON text inside JSON text: it is encoded here and once more with the event that
  // carries it.
  const baiduResult = JSON.stringify({ reciverOne: '19912340001' });
  DeviceEventEmitter.emit('ScanView_result', JSON.stringify({ data: mailNo, type: 'barcode', baiduResult }));
  await until('the form', () => screen.queryByDisplayValue(mailNo));
  await settle();
  await press('提交入库');
  await until('the parcel', stored);
  await settle();
  await goHome();

  await open('HomePickupGoodsPage', { combinedNo: mailNo });
  await text('全选(1/1)');
  // The parcel stored above is the one handed out, so its row must reach the pickup status.
  await press('确认出库');
  await until('the hand-out', () => stored()?.parcelStatus === parcelStatus.pickup);
  await settle();
});

test('inbound: three warnings in a row are answered, and the batch is submitted', async () => {
  const mailNos = ['78300000000011', '78300000000012', '78300000000013'];
  await station.call('intercept/addList', { companyId: 1, interceptType: 6, mailNos });
  await station.call('userApi/changeUserPacketnumRepeat.do', { packetnumRepeat: '1' }); // the demo's parcels have these codes
  await open('BatchInputGoodsPage', { type: 'more' });
  await press('我知道了');
  for (const mailNo of mailNos) {
    // The last eight digits make a different mobile number for each parcel: 78300000000011 gives
    // 19900000011.
    const baiduResult = JSON.stringify({ reciverOne: `199${mailNo.slice(-8)}` });
    DeviceEventEmitter.emit('ScanView_result', JSON.stringify({ data: mailNo, type: 'barcode', baiduResult }));
    await settle();
  }
  // One press answers one warning, and each press waits until its button is there.
  for (const _ of mailNos) await press('继续入库');
  await press(/^完成/);
  await text(/^提交入库/).then(settle);
  await press(/^提交入库/);
  await until('the parcels', () => mailNos.every(mailNo => findParcel(`mailNo = '${mailNo}'`)));
  await settle();
});

test('photoOut: the camera photographs what it has handed out', async () => {
  const { mailNo } = findParcel('parcelStatus = 0')!;
  await open('PhotographOutGoodsPage');
  shellCalls.length = 0;
  DeviceEventEmitter.emit('scanZbarResult', JSON.stringify({ code: mailNo }));
  // The first ending is how the fake shell records the Android command, the second the iOS
  // operation.
  await until('the shutter', () => shellCalls.some(call => /command 1$|shutterCamera$/.test(call)));
  // Android reports the photo's path by an event. On iOS it comes as the answer to shutterCamera,
  // so nothing needs to be emitted.
  if (Platform.OS === 'android') DeviceEventEmitter.emit('takePhoto', '/documents/photo.jpg');
  await text('图片上传任务已接收').then(settle);
});

test("noticeSetting: the native editor's text is saved as a template", async () => {
  await open('CreateTemplatePage', { templateSince: '4', modifyInfo: {}, tempType: 'sms' });
  // Android's text comes with an event. The iOS fake holds the same text ready as the answer to
  // getContent, so there it is enough that the editor was set up.
  if (Platform.OS === 'android') DeviceEventEmitter.emit('sms_edit_content', { content: editorText });
  else await until('the editor', () => shellCalls.includes('SmstemplateViewManager.initSmsTempView'));
  await press('确认添加');
  await press('保存');
  const { db } = station.platform;
  await until('the template', () => db.get('SELECT * FROM template WHERE templateContent = ?', editorText));
  await settle();
});
