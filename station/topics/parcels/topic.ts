import type { Topic } from '@/station/plumbing/topic';
import { seededContacts } from '@/station/topics/contacts/seeds';
import { announcedApi } from './announced';
import { consolePart } from './console';
import { edits } from './edits';
import { intake } from './intake';
import { moves } from './moves';
import { parcelSmartApi } from './parcelSmartApi';
import { searches } from './searches';
import { addParcels, announceParcels } from './seeds';
import { indexes, tables } from './tables';
import { tracePage } from './trace';

/** Parcels from their announcement until they leave. */
export const parcels: Topic = {
  tables,
  indexes,
  operations: [announcedApi, intake, searches, moves, edits, parcelSmartApi],
  pages: { '/newSearchParcel/index.html': tracePage },
  seeds: {
    station({ platform, db, account, stationId, size, random }) {
      const contacts = seededContacts(db, stationId);
      const shelves = db.all<{ shelfCode: string; layersNum: number }>(
        'SELECT shelfCode, layersNum FROM shelf WHERE stationId = ? ORDER BY position',
        stationId,
      );
      if (size) addParcels(platform, { ...size, stationId, account: account.userName, shelves }, contacts, random);
    },
    // Apart from the history, whose draws depend on the time of day.
    afterwards({ platform, db, stationId, size, random }) {
      announceParcels(platform, stationId, size ? 300 : 30, seededContacts(db, stationId), random);
    },
  },
  functionList: () =>
    Object.entries({ 隐私入库: 'one', 隐私批量入库: 'more' }).map(([functionName, type]) => ({
      position: 2,
      group: '助手',
      functionName,
      icon: 'privacyInput',
      page: 'PrivacyInputGoodsPage',
      params: { type },
    })),
  console: consolePart,
};
