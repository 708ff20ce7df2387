import type { RecipientLabel, RecipientPage, RecipientRecord } from '@/business/domain/types/recipient';
import { call, station } from '@/station/demoStation';

const addContact = (recipientMobile: string) =>
  call<RecipientRecord>('recipientApi/updateRecipient.do', { recipientName: '周岚', recipientMobile, sendType: '2' });
const listed = async (id?: number) =>
  (
    await call<RecipientPage>('recipientApi/queryRecipientPageList.do', { curPage: 1, pageSize: 1000 })
  ).resultList?.find(contact => contact.id === id);

test('a contact, its list and its labels are what the pages answer, also after a restart', async () => {
  const { id: recipientId } = await addContact('13755550000');
  await call('recipientApi/updateBlackList.do', { recipientId, status: 2 });
  for (const label of ['邻居', '常客', '夜班']) await call('recipientApi/addRecipientLabel.do', { recipientId, label });
  const labels = await call<RecipientLabel[]>('recipientApi/queryStationLabelList.do');
  const idOf = (name: string) => labels.find(({ label }) => label === name)?.labelId;
  await call('recipientApi/delRecipientLabel.do', { recipientId, receiveLabelId: idOf('常客') });
  await call('recipientApi/delStatioinLabel.do', { labelId: idOf('夜班') });
  await station.restart();
  expect(await listed(recipientId)).toMatchObject({
    userId: 1001,
    recipientName: '周岚',
    status: 2,
    sendType: 2,
    customerType: 1,
    recipientLabel: '邻居',
  });
});

test('the id of a deleted contact is not given again', async () => {
  const { id: recipientId } = await addContact('13755550001');
  await call('recipientApi/delRecipient.do', { recipientId });
  await addContact('13755550002');
  expect(await listed(recipientId)).toBeUndefined();
});

const stored = (mobile: string) =>
  station.platform.db.get('SELECT * FROM recipient WHERE userId = 1001 AND recipientMobile = ?', mobile);
const saveContact = (fields: object) => call<RecipientRecord>('recipientApi/updateRecipient.do', fields);

test('an import adds unknown numbers once, fills blanks only, and is refused as a whole', async () => {
  const send = (...entries: [name: string, mobile: string][]) =>
    call('tvSendAppApi/post', {
      actionName: 'appCustomer/batchImportCustomer',
      customerList: entries.map(([name, mobile]) => ({ name, mobile })),
    });
  await addContact('13755550010');
  await saveContact({ recipientMobile: '13755550011', customerType: 2 });
  await send(['甲', '13755550010'], ['乙', '13755550011'], ['丙', '13755550012'], ['丁', '13755550012']);
  expect(['13755550010', '13755550011', '13755550012'].map(stored)).toMatchObject([
    { recipientName: '周岚', sendType: 2 },
    { recipientName: '乙', customerType: 1 },
    { recipientName: '丙', customerType: 1 },
  ]);
  await expect(send(['戊', '13755550013'], ['座机', '057188886666'])).rejects.toThrow('手机号');
  await expect(send(...Array(101).fill(['戊', '13755550013']))).rejects.toThrow('最多');
  expect(stored('13755550013')).toBeUndefined();
});

test('a save without an id wipes nothing, and a new number is neither verified nor a follower', async () => {
  const recipientMobile = '13755550020';
  const { id } = await saveContact({ recipientMobile, address: '1幢', isAgreementCustomer: 1, customerType: 2 });
  station.platform.db.update('recipient', id!, { authentication: 1, isFan: 1 });
  await saveContact({ recipientMobile, recipientName: '周岚', address: '', isAgreementCustomer: 0 });
  expect(stored(recipientMobile)).toMatchObject({
    id,
    address: '1幢',
    isAgreementCustomer: 1,
    customerType: 1,
    isFan: 1,
  });
  await saveContact({ id, recipientMobile: '13755550021', address: '' });
  expect(stored('13755550021')).toMatchObject({ id, address: '', authentication: 0, isFan: 0 });
});

test("the platform's labels stay, a comma is refused, and a deleted label's id is not given again", async () => {
  const { id: recipientId } = await addContact('13755550030');
  const add = (label: string) => call<RecipientLabel>('recipientApi/addRecipientLabel.do', { recipientId, label });
  const remove = ({ labelId }: RecipientLabel) => call('recipientApi/delStatioinLabel.do', { labelId });
  const labels = await call<RecipientLabel[]>('recipientApi/queryStationLabelList.do');
  await expect(remove(await add(labels.find(({ type }) => type === 0)!.label))).rejects.toThrow('系统标签');
  await expect(add('甲,乙')).rejects.toThrow('逗号');
  const deleted = await add('甲');
  await remove(deleted);
  expect((await add('乙')).labelId).not.toBe(deleted.labelId);
});
