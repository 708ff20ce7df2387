/*
 * Works through a station's customer book: counting and filtering, adding and changing a contact,
 * importing, syncing, deleting and searching. Screen and server are held against each other, with
 * held counting rows in the station's database and counts waiting until the page shows that
 * number. The tests share one app and run in order: the contact saved in the second is changed in
 * the third and looked up from the inbound page in the fourth, and the sync test deletes people
 * whom the import brought in.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { inboundDesk } from './inboundDesk';
import { locators } from './locators';
import { openPage } from './openPage';
import { untilStored } from './readStored';
import { pastDoubleTap, until } from './waits';

let app: TestApp;
const { button, checkbox, field, option, radio, shows, tabWith, text, press } = locators(() => app);
const { holds, swipe } = inboundDesk(() => app);

before(async () => {
  app = await TestApp.start();
  await app.signIn();
  await untilStored<string>(app.page, '1001/lastCustomer', Boolean);
});
after(() => app.stop());

/**
 * Looks inside the dialog alone, so that a button of the same name on the page behind it cannot be
 * meant.
 */
const answer = (name: string) => app.phone.getByRole('alertdialog').getByRole('button', { name }).click();
const rows = () => app.phone.getByTestId('contact').filter({ visible: true });
/**
 * The condition is pasted into the SQL as it stands. The default 1 is true for any row, so held()
 * gives the size of the whole book of user 1001.
 */
const held = (where = '1') =>
  app.station.platform.db.one<number>(
    `SELECT count(*) FROM recipient WHERE userId = 1001 AND customerType = 1 AND ${where}`,
  )!;
const counts = (count: number) =>
  until(`${count} contacts`, async () => (await app.phone.getByTestId('客户').innerText()) === String(count));

async function save() {
  await button('保存').click();
  await answer('确定');
}

/**
 * The number must match exactly one contact: a click on several rows would be an error in
 * Playwright. Waiting for the count also keeps the click from landing on the list as it was before
 * the search.
 */
async function openContact(mobile: string) {
  await field('搜索').fill(mobile);
  await counts(1);
  await pastDoubleTap(2000);
  await rows().click();
}

test('the book is counted, paged, filtered and searched', async () => {
  await tabWith('我').click();
  await press('客户管理');
  await counts(held());
  await text(String(held('isFan'))).waitFor();
  await app.screenshot('contacts');
  // OFFSET 19 skips nineteen rows, so this is the twentieth contact by id; the loop below scrolls
  // until he is on the page.
  const twentieth = app.station.platform.db.one<string>(
    'SELECT recipientMobile FROM recipient WHERE userId = 1001 ORDER BY id LIMIT 1 OFFSET 19',
  )!;
  await rows().nth(3).hover();
  await until('a further page', async () => {
    await app.page.mouse.wheel(0, 200);
    return text(twentieth).isVisible();
  });

  // Pairs a filter's label with the SQL condition for the same people. 全部 has to stay last, since
  // it lifts the filter for the searches that follow.
  const filters = {
    '微信/短信': 'sendType = 1',
    自主联系: 'sendType = 3',
    不通知: 'sendType = 4',
    短信通知: 'sendType = 2',
    黑名单: 'status = -1',
    实名认证: 'authentication',
    红名单: 'status = 2',
    未命名: "recipientName = ''",
    协议客户: 'isAgreementCustomer',
    全部: '1',
  };
  for (const [title, where] of Object.entries(filters)) {
    await button('筛选').click();
    if (title === '实名认证') await app.screenshot('contacts-filter');
    await button(title).click();
    await counts(held(where));
  }
  // A lone bracket is an error in a regular expression; as plain text it simply finds nobody.
  await field('搜索').fill('(');
  await shows('您还没有好友哦~');
  await field('搜索').fill('王');
  await counts(held("recipientName LIKE '%王%'"));
});

test('a new contact is saved once despite a lost reply, and listed at once', async () => {
  await button('添加').click();
  await button('添加新客户').click();
  // Blacklisting needs a saved contact, so at this point it brings nothing but the hint to add him
  // first.
  await radio('拉黑').click();
  await text('请先新增联系人~').waitFor();
  await field('请输入姓名').fill('周岚');
  await field('请输入手机号').fill('13700000001');
  await field('请输入电话').fill('057188886666');
  await press('请选择');
  await option('天津市').click();
  await button('确定').click();
  await radio('自主联系').click();
  await radio('是').click();
  // The answer to the first save is lost, so the form is sent twice. The count of 1 at the end
  // shows that no second row came of it.
  await app.fault('recipientApi/updateRecipient.do', 'drop-reply');
  await save();
  await shows('网络');
  await save();
  await text('添加成功~').waitFor();
  await counts(held());
  assert.equal(
    held("recipientMobile = '13700000001' AND provinceName = '天津市' AND sendType = 3 AND isAgreementCustomer"),
    1,
  );
});

test('labels are chosen, typed and deleted; a new number replaces the old', async () => {
  await openContact('13700000001');
  await radio('标红').click();
  await text('操作成功').waitFor();
  await press('标签');
  await checkbox('常客').click();
  await field('添加标签').fill('三楼');
  await field('添加标签').press('Enter');
  await shows('已经添加2个标签');
  await checkbox('商铺').click();
  await button('删除标签').click();
  await app.screenshot('contact-labels');
  // This label offers no deletion, unlike 常客, which is deleted next and leaves 三楼,商铺 of the three
  // that were chosen.
  assert.equal(await button('删除本人签收').count(), 0);
  await button('删除常客').click();
  await checkbox('常客').waitFor({ state: 'detached' });
  await app.goBack();
  await text('三楼,商铺').waitFor();
  await app.screenshot('contact-detail');
  await field('请输入手机号').fill('13700000002');
  await save();
  await text('修改成功~').waitFor();
  await counts(held());
  await holds('搜索', '');
});

test('inbound knows the contact without a sync, and takes back what is saved from there', async () => {
  await openPage(app.page, 'BatchInputGoodsHHPage', { type: 'one' });
  await press('取消'); // the full-screen mode
  await field('请输入手机号或后四位').fill('13700000002');
  await field('请输入手机号或后四位').blur();
  await shows('红名单客户');
  await button('继续入库').click();
  await button('通知方式').getByText('自主联系').click();
  await holds('请输入电话', '057188886666');
  await field('请输入姓名').fill('周小岚');
  await radio('派送').click();
  await save();
  await button('继续入库').click();
  await button('通知方式').getByText('派送').waitFor();
  // 派送 is stored as sendType 4, the value that the book's filter calls 不通知. Status 2 is the red
  // mark from the test before, which this save must leave alone.
  assert.equal(held("recipientName = '周小岚' AND recipientPhone = '057188886666' AND sendType = 4 AND status = 2"), 1);

  const marks = button('通知方式');
  await pastDoubleTap(2000);
  await marks.click();
  await radio('普通').click();
  await text('操作成功').waitFor();
  await app.goBack();
  await pastDoubleTap(2000);
  await marks.click(); // the parcel's form still holds him as he was
  await save();
  await text('修改成功~').waitFor();
  // Status 0 shows that the save from the older form did not bring the red mark back.
  assert.equal(held("recipientName = '周小岚' AND status = 0"), 1);
  await app.goBack();
});

test('the address book is imported in hundreds, with permission, and no one twice', async () => {
  // The numbers carry hyphens as in a phone's address book, and are found later without them:
  // 133-0000-1007 as 13300001007.
  const contacts = Array.from({ length: 250 }, (_, index) => ({
    name: `邻居 ${index}`,
    mobile: `133-0000-${1000 + index}`,
  }));
  const start = async (refusedPermissions: string[]) => {
    await app.page.evaluate(settings => window.device.set(settings), { contacts, refusedPermissions });
    await button('添加').click();
    await button('导入通讯录').click();
  };
  const before = held();
  await start(['contacts']);
  await shows('开启通讯录权限');
  await app.fault('tvSendAppApi/post', 'drop-reply');
  await start([]);
  await shows('网络');
  // The first hundred were stored although their reply was lost. The next start offers the same
  // 250 again and must end at 250 more than before, not 350.
  assert.equal(held(), before + 100);
  await start([]);
  await text('导入成功').waitFor();
  await counts(before + 250);
});

test('a sync tells its refusal and its progress; both ways delete', async () => {
  const path = 'recipientApi/queryRecipientPageList.do';
  await app.fault(path);
  // The page has to show the server's own words, so the refusal is caught on its way and its text
  // looked for.
  const refusal = app.page.waitForResponse(/queryRecipientPageList/);
  await button('同步').click();
  await text(((await (await refusal).json()) as { m: string }).m).waitFor();
  // Written straight into the database, so the app learns of them by syncing; they bring the book
  // to two pages.
  for (let index = 0; index < 400; index++)
    app.station.platform.db.insert('recipient', {
      userId: 1001,
      recipientMobile: `1340000${1000 + index}`,
      createTime: '',
    });
  // One delay for each of the two pages, which keeps the progress on screen long enough to be
  // seen.
  await app.console('fault', { path, kind: 'delay', times: 2 });
  await button('同步').click();
  await shows('同步第1页联系人，总页数2页');
  await text('同步成功').waitFor();

  const before = held();
  await field('搜索').fill('13300001007');
  await counts(1);
  await swipe('13300001007');
  await app.screenshot('contact-swiped');
  await button('删除').click();
  await answer('确定');
  await counts(before - 1);
  await openContact('13300001008');
  await button('更多').click();
  await press('删除联系人');
  await answer('确定');
  await counts(before - 2);
  assert.equal(held(), before - 2);

  await openPage(app.page, 'SearchCustomerPage');
  await field('请输入手机号').fill('1330000100');
  // The import gave ten numbers beginning like this, 13300001000 to 13300001009; 1007 and 1008
  // were deleted above.
  await until('the eight that are left', async () => (await rows().count()) === 8);
  await app.screenshot('contact-search');
  assert.deepEqual(app.errors, []);
});
