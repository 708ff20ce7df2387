import { signedPage } from '@/station/plumbing/reports';
import type { Topic } from '@/station/plumbing/topic';
import { parcelMoved } from '@/station/topics/parcels/events';
import { consolePart } from './console';
import { noticeReport } from './noticeReport';
import { noticeSettings } from './noticeSettings';
import { noticeTemplates } from './noticeTemplates';
import { noteMove, sendDueNotices } from './notices';
import { seedNoticeStates } from './receipts';
import { stationTemplates } from './seeds';
import { tables } from './tables';
import { platformTemplates } from './templates';

/** What recipients are told, when, and in which words. */
export const notices: Topic = {
  tables,
  operations: [noticeTemplates, noticeSettings],
  pages: { '/index.php?a=noticeCount': signedPage('通知统计', noticeReport) },
  seeds: {
    platform({ db }) {
      for (const template of platformTemplates) db.insert('template', template);
    },
    afterwards(seed) {
      const { db, stationId, size, dataSet } = seed;
      if (size && dataSet === 'demo') seedNoticeStates(seed);
      if (size) for (const template of stationTemplates) db.insert('template', { stationId, ...template });
    },
  },
  timers: [{ seconds: 1, work: sendDueNotices }],
  reactions: [parcelMoved.on(noteMove)],
  console: consolePart,
};
