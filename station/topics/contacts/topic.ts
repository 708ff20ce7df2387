import type { Topic } from '@/station/plumbing/topic';
import { recipientApi } from './recipientApi';
import { addContacts } from './seeds';
import { tables } from './tables';

/** A station's recipients and their labels. */
export const contacts: Topic = {
  tables,
  operations: [recipientApi],
  seeds: {
    station({ platform, account, size, random }) {
      if (size) addContacts(platform, account.id, size.contacts, random, account.station);
    },
  },
};
