import {
  changeCustomers,
  removeCustomer,
  updateInsertCustomerInfomById,
  type Contact,
} from '@/business/domain/contactBook/contactBook';
import { otherThan } from '@/business/domain/contactBook/query';
import type { Id } from '@/business/domain/types/ids';
import type { RecipientRecord, SaveRecipientRequest } from '@/business/domain/types/recipient';

/**
 * A parcel's form opens the detail page with the mark of when its phone was looked up, and without the landline: a save
 * would bring back the one and wipe the other.
 */
export const withStored = (opened: Partial<Contact>, stored?: Contact) => ({
  ...opened,
  status: stored?.status ?? opened.status,
  recipientPhone: opened.recipientPhone || stored?.recipientPhone,
});

/** What the detail page holds of a contact. It is new while it has no `id`. */
export const formOf = (contact: Partial<Contact>) => ({
  id: contact.id,
  status: contact.status,
  customerType: contact.customerType,
  recipientName: contact.recipientName ?? '',
  recipientMobile: contact.recipientMobile ?? '',
  recipientPhone: contact.recipientPhone ?? '',
  provinceName: contact.provinceName ?? '',
  cityName: contact.cityName ?? '',
  areaName: contact.areaName ?? '',
  address: contact.address ?? '',
  recipientLabel: String(contact.recipientLabel ?? ''),
  sendType: String(contact.sendType ?? '1'),
  isDeal: Number(contact.isAgreementCustomer ?? 0) !== 0,
});

export type ContactForm = ReturnType<typeof formOf>;

export function complaintAbout({ recipientName, recipientMobile, sendType }: ContactForm) {
  if (!recipientName) return '请输入姓名~';
  if (!recipientMobile) return '请输入联系手机号~';
  return sendType ? undefined : '请选择通知方式~';
}

/** Labels aren't saved with the rest: their page sends each change. */
export const requestOf = (
  { recipientLabel: _, isDeal, status, ...fields }: ContactForm,
  userId: Id,
): SaveRecipientRequest => ({
  ...fields,
  status: Number(status) || '',
  isAgreementCustomer: Number(isDeal),
  userId,
});

/** The contact as the server saved it. A reply without one only says that the form was taken. */
export function savedOf(reply: RecipientRecord | undefined, form: ContactForm, userId: Id): RecipientRecord {
  if (reply?.recipientMobile) return reply;
  const { isDeal, ...fields } = form;
  return {
    ...fields,
    id: reply?.id ?? (Number(form.id) || undefined),
    userId,
    status: Number(form.status ?? 0),
    sendType: Number(form.sendType),
    isAgreementCustomer: Number(isDeal),
  };
}

/** Both changes are asked for at once, so that any later query finds them done. */
export function keepSaved(
  saved: RecipientRecord,
  { id: openedId, customerType, recipientLabel }: ContactForm,
  userId: Id,
) {
  const id = saved.id ?? openedId;
  return Promise.all([
    id && removeCustomer({ userId, id, recipientMobile: otherThan(saved.recipientMobile) }, { multi: true }),
    updateInsertCustomerInfomById({ ...saved, userId, customerType, recipientLabel }),
  ]);
}

export const keepStatus = (id: Id, status: number, userId: Id) => changeCustomers({ userId, id }, { status });
