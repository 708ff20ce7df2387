import { getPhoneUser, updateInsertCustomerInfomById } from '@/business/domain/contactBook/contactBook';
import type { Id } from '@/business/domain/types/ids';

interface ParcelRecipient {
  recipientMobile?: string;
  recipientName?: string;
  /** The station. */
  userId: Id;
}

/** Keeps the device's contact book in step with the recipient of a parcel that is being saved. */
export async function asyncCustomerUtils({ recipientMobile = '', recipientName = '', userId }: ParcelRecipient) {
  const known = await getPhoneUser(recipientMobile, userId);
  if (known && known.recipientName !== recipientName)
    await updateInsertCustomerInfomById({ recipientMobile, recipientName, userId });
}
