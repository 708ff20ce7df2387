import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import { AppAlert } from '@/common/base/toast';
import { recipientStatus } from '@/business/domain/codes';
import { removeCustomer, type Contact } from '@/business/domain/contactBook/contactBook';
import { delRecipientAction } from '@/business/domain/recipient/recipientApi';
import { useContactId } from './useContactId';

/** The refusal after a deletion whose reply was lost, or that another phone made. */
const alreadyDeleted = '联系人不存在';

/** Asks, then deletes a contact on the server and on the phone. */
export function useDeleteContact(onDeleted: () => void) {
  const stationId = useStationId();
  const ask = useAsk();
  const withId = useContactId();

  const remove = useSubmit(async (contact: Partial<Contact>) => {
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
  return (contact: Partial<Contact>) => AppAlert.confirm('您确定要删除该联系人吗？', () => remove(contact));
}
