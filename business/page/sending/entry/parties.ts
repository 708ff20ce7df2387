import { mapValues } from 'es-toolkit';
import { checkPhone } from '@/app/format/phones';
import type { ParsedContact } from '@/business/domain/types/sendOperations';
import {
  addCustomerData,
  findCustomerByName,
  updateCustomerInfomById,
  updateInsertCustomerInfomById,
  type Contact,
} from '@/business/domain/contactBook/contactBook';
import { beginningWith } from '@/business/domain/contactBook/query';
import type { Id } from '@/business/domain/types/ids';

export type Party = 'sender' | 'receiver';

export interface PersonData {
  name: string;
  /** One number, or several with blanks between them. */
  phone: string;
  province: string;
  city: string;
  area: string;
  address: string;
}

export const nobody: PersonData = { name: '', phone: '', province: '', city: '', area: '', address: '' };

/** A server may leave a field out, or send a street like "108" as a number. */
export const personOf = (fields: Record<keyof PersonData, Id | undefined>): PersonData =>
  mapValues(fields, field => String(field ?? ''));

/** The longest start of the text within so many bytes, where a wide character counts two. */
export function getSubStr({ str = '', subLength }: { str?: string; subLength: number }) {
  let bytes = 0;
  return [...str].filter(letter => (bytes += letter.length * (letter > '\u00ff' ? 2 : 1)) <= subLength).join('');
}

export const cutName = (name: Id = '') => getSubStr({ str: String(name), subLength: 20 });

/** Of one number that is typed. */
export const longestPhone = 13;

export const isSoundPhone = (phone: string) => phone.split(' ').every(number => !number || checkPhone(number));

/** What a phone field keeps of a text typed or pasted over `before`. Landlines begin with 0; `filled` may be two numbers. */
export function fitPhone(typed: string, before: string, filled = '') {
  const text = filled.includes(' ') ? typed : typed.trimEnd();
  const limit = Math.max(text.startsWith('0') ? longestPhone : 11, before.length, filled.length);
  if (text.length <= limit) return text;
  const isOneTooMany = [...text].some((_, at) => text.slice(0, at) + text.slice(at + 1) === before);
  return isOneTooMany ? before : text.slice(0, limit);
}

export const getParsedPhone = ({ mobile = '', phone = '' }: ParsedContact) => `${mobile} ${phone}`.trim();

export const parsedPerson = (parsed: ParsedContact) =>
  personOf({
    name: cutName(parsed.name),
    phone: getParsedPhone(parsed),
    province: parsed.provinceName,
    city: parsed.cityName,
    area: parsed.areaName,
    address: parsed.address,
  });

export const contactPerson = (contact: Partial<Contact>) =>
  personOf({
    name: contact.recipientName,
    phone: contact.recipientMobile,
    province: contact.provinceName,
    city: contact.cityName,
    area: contact.areaName || contact.district,
    address: contact.address,
  });

const customerTypes = { sender: 1, receiver: 2 };

export const partyOf = ({ customerType }: Contact): Party =>
  Number(customerType) === customerTypes.receiver ? 'receiver' : 'sender';

/** The station's contact book, as the order form uses it. */
export function partyBook(userId: Id) {
  const documentOf = (party: Party, { name, phone, province, city, area, address }: PersonData): Contact => ({
    userId,
    customerType: customerTypes[party],
    recipientName: cutName(name),
    recipientMobile: phone,
    provinceName: province,
    cityName: city,
    areaName: area,
    district: area,
    address,
  });
  return {
    /** `$text` narrows the book much faster than the pattern could. */
    find: (party: Party, field: 'recipientName' | 'recipientMobile', typed: string): Promise<Contact[]> =>
      findCustomerByName({ $text: typed, userId, customerType: customerTypes[party], [field]: beginningWith(typed) }),

    async keepReceiver(person: PersonData) {
      const document = documentOf('receiver', person);
      const [known] = await findCustomerByName({
        userId,
        recipientMobile: person.phone,
        customerType: customerTypes.receiver,
      });
      await (known ? updateCustomerInfomById(document, known._id) : addCustomerData(document));
    },

    keepSender: (person: PersonData, id: Id) => updateInsertCustomerInfomById({ ...documentOf('sender', person), id }),
  };
}

export type PartyBook = ReturnType<typeof partyBook>;
