import { useRef, useState } from 'react';
import { passOnFault } from '@/app/hooks/failures';
import { useStationId } from '@/app/store/hooks';
import type { RowListHandle } from '@/common/components/lists/RowList';
import { findCustomerByName, type Contact, type ContactQuery } from '@/business/domain/contactBook/contactBook';

/** The station's contacts that the last query found. The book answers in the order asked, so the last query wins. */
export function useFoundContacts() {
  const userId = useStationId();
  const [found, setFound] = useState<Contact[]>();
  const listRef = useRef<RowListHandle<Contact>>(null);
  const find = (query: ContactQuery, onFound?: () => void) =>
    void findCustomerByName({ ...query, userId }).then(contacts => {
      setFound(contacts);
      onFound?.();
      listRef.current?.scrollToOffset({ offset: 0, animated: false });
    }, passOnFault);
  return { found, find, listRef };
}
