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
