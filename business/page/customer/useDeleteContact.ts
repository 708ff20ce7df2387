import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import { AppAlert } from '@/common/base/toast';
import { recipientStatus } from '@/business/domain/codes';
import { findCustomerByName, removeCustomer, type Contact } from '@/business/domain/contactBook/contactBook';
import { delRecipientAction } from '@/business/domain/recipient/recipientApi';
import { useBookDownload } from './useBookDownload';

/** The refusal after a deletion whose reply was lost, or that another phone made. */
const alreadyDeleted = '联系人不存在';

type Deleted = Pick<Contact, 'id' | 'status' | 'recipientMobile' | 'customerType'>;

/** Asks, then deletes a contact on the server and on the phone. */
export function useDeleteContact(onDeleted: () => void) {
  const stationId = useStationId();
  const ask = useAsk();
  const { download, underOverlay } = useBookDownload();

  /** The phone notes the recipients of its parcels by itself. Their ids come with the next download. */
  async function withId(contact: Deleted) {
    if (contact.id) return contact;
    await underOverlay(download);
    const { recipientMobile, customerType } = contact;
    const [found] = await findCustomerByName({ userId: stationId, recipientMobile, customerType });
    return found;
  }

  const remove = useSubmit(async (contact: Deleted) => {
    const { id, status } = (await withId(contact)) ?? {};
    if (id) {
      await ask(delRecipientAction, {
        recipientId: id,
        status: status === recipientStatus.normal ? '-1' : 0,
        recipientMobile: '',
        stationId,
      }).catch((failure: Error) => {
        if (failure.message !== alreadyDeleted) throw failure;
      });
      await removeCustomer({ userId: stationId, id }, { multi: true });
    }
    onDeleted();
  });
  return (contact: Deleted) => AppAlert.confirm('您确定要删除该联系人吗？', () => remove(contact));
}
