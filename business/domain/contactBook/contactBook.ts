import dayjs from 'dayjs';
import { barGunModelDevice } from '@/app/device/scannerModels';
import { checkSimpleMobilePhone } from '@/app/format/phones';
import { createApi } from '@/app/request/createApi';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import { deviceStore } from '@/native/deviceStore';
import type { Id, StationRequest } from '../types/ids';
import type { RecipientPage, RecipientRecord } from '../types/recipient';
import { Collection } from './collection';
import type { FieldQuery, Query } from './query';

/** What the device keeps of a contact. The send pages also store people who are no recipients. */
export type Contact = Partial<Omit<RecipientRecord, 'id'>> &
  Pick<RecipientRecord, 'userId' | 'recipientMobile'> & { id?: Id; district?: string };
export type ContactQuery = Query<Contact>;

export const customerTypeEnum = { sender: '1', all: '0', receiver: '2' } as const;
const recipientType = Number(customerTypeEnum.sender);

const contacts = new Collection<Contact>(
  'customer_info',
  {
    indexed: 'recipientMobile',
    searched: ['recipientName', 'recipientMobile'],
    identitiesOf: ({ userId, id, customerType, recipientMobile }) => [
      ...(id ? [`${userId} ${id}`] : []),
      `${userId} ${customerType}/${recipientMobile}`,
    ],
  },
  deviceStore,
);

/** The server may send the status as a text. */
const withStatusCode = <Found extends Contact>(contact: Found): Found =>
  typeof contact.status === 'string' ? { ...contact, status: Number(contact.status) } : contact;

/** All contacts that match, of every station that signed in here unless the query names one. */
export const findCustomerByName = async (query: ContactQuery) => (await contacts.find(query)).map(withStatusCode);

export const addCustomerData = (added: Contact | Contact[]) => contacts.insert(Array.isArray(added) ? added : [added]);

export const updateCustomerInfomById = (contact: Contact, id: string) => contacts.replace(id, contact);

/** Changes the station's contact of this number and type, or adds it. */
export function updateInsertCustomerInfomById(changed: Contact) {
  const contact = { ...changed, customerType: changed.customerType ?? recipientType };
  const { userId, recipientMobile, customerType } = contact;
  return contacts.merge({ userId, recipientMobile, customerType }, contact);
}

export const changeCustomers = (query: FieldQuery<Contact>, fields: Partial<Contact>) => contacts.assign(query, fields);

export const removeCustomer = (query: FieldQuery<Contact>, options?: { multi?: boolean }) =>
  contacts.remove(query, options);

/** The station's recipient with this number, an empty record when it has none, undefined when it's no mobile number. */
export async function getPhoneUser(mobile: string | undefined, userId: Id): Promise<Partial<Contact> | undefined> {
  if (!checkSimpleMobilePhone(mobile)) return undefined;
  const [contact] = await findCustomerByName({ recipientMobile: mobile, userId, customerType: recipientType });
  return contact ?? {};
}

// Copying the server's contacts

export const queryRecipientPageListApi = createApi<
  StationRequest & { curPage: number; pageSize: number },
  RecipientPage
>('recipientApi/queryRecipientPageList.do');

const lastCopy = (userId: Id) => ({ userId, key: 'lastCustomer' });
const usualPageSize = 1000;
const slowTerminalLimit = 10000;

/** Copies the contacts when the last copy is older than a day or the device holds none. Nobody waits for it. */
export function getCustomerData({ userId }: { userId: Id }) {
  isCopyDue(userId)
    .then(isDue => (isDue ? updateCustomerData(1, userId, usualPageSize) : undefined))
    .catch(() => {}); // the next opening of the home page tries again
}

async function isCopyDue(userId: Id) {
  const copied = await getDeSerializer<string>(lastCopy(userId));
  if (!copied) return true;
  const { length } = await findCustomerByName({ userId });
  const isOld = dayjs().diff(copied, 'hour', true) > 24;
  return isOld ? !(barGunModelDevice() && length > slowTerminalLimit) : length === 0;
}

/** The server's refusal of a page of contacts, which no toast has shown yet. */
export class ContactsRefused extends Error {}

/**
 * Replaces the station's contacts by the server's, except those that this phone changes meanwhile. Fails, with the old
 * ones untouched, when a page can't be had.
 */
export async function updateCustomerData(
  firstPage: number,
  stationId: Id,
  pageSize: number,
  onProgress?: (text: string) => void,
) {
  await contacts.replaceAll({ userId: stationId }, async () => {
    const pages = await downloadContacts(firstPage, stationId, pageSize, onProgress);
    // Without a time of the last copy, one that is cut off here is made again.
    await setSerializer({ ...lastCopy(stationId), value: '' });
    return pages;
  });
  await setSerializer({ ...lastCopy(stationId), value: dayjs().format('YYYY-MM-DD HH:mm:ss') });
}

async function downloadContacts(
  firstPage: number,
  stationId: Id,
  pageSize: number,
  onProgress?: (text: string) => void,
) {
  const pages: RecipientRecord[][] = [];
  for (let curPage = firstPage; ; curPage++) {
    const reply = await queryRecipientPageListApi({
      curPage,
      pageSize,
      stationId,
      _options: { shouldHandleError: false, withRaw: true },
    });
    const { resultList, count = 0 } = reply?.data ?? {};
    onProgress?.(`同步第${curPage}页联系人，总页数${Math.ceil(count / pageSize)}页`);
    if (reply?.e !== '200') throw new ContactsRefused(reply?.m || '系统繁忙，请稍后再试。');
    pages.push(resultList ?? []);
    if ((resultList?.length ?? 0) < pageSize) return pages;
  }
}
