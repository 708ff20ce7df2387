/*
 * Registers the tables, operations, gateway action and seeds for contacts.
 */
import type { Topic } from '@/station/plumbing/topic';
import { contactImport } from './contactImport';
import { recipientApi } from './recipientApi';
import { addContacts, platformLabels } from './seeds';
import { tables } from './tables';

/** A station's recipients and their labels. */
export const contacts: Topic = {
  tables,
  operations: [recipientApi],
  gatewayActions: { 'tvSendAppApi/post': [contactImport] },
  seeds: {
    // Station 0 holds these shared labels, apart from the ones addContacts inserts under a
    // station's own id.
    platform({ db }) {
      for (const label of platformLabels) db.insert('label', { stationId: 0, label });
    },
    station({ platform, account, size, random }) {
      // Without a size the station gets neither contacts nor labels of its own.
      if (size) addContacts(platform, account.id, size.contacts, random, account.station);
    },
  },
};
