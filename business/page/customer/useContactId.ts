import { useStationId } from '@/app/store/hooks';
import { customerTypeEnum, findCustomerByName, type Contact } from '@/business/domain/contactBook/contactBook';
import { useBookDownload } from './useBookDownload';

/** The phone notes the recipients of its parcels by itself. Their ids come with the next download. */
export function useContactId() {
  const userId = useStationId();
  const { download, underOverlay } = useBookDownload();

  /** Undefined when the book has no such contact. */
  return async function withId(contact: Partial<Contact>) {
    if (contact.id) return contact;
    // A parcel's form may know no more than the number.
    const { recipientMobile, customerType = Number(customerTypeEnum.sender) } = contact;
    const find = async () => (await findCustomerByName({ userId, recipientMobile, customerType }))[0];
    const known = await find();
    if (!known || known.id) return known;
    await underOverlay(download);
    return find();
  };
}
