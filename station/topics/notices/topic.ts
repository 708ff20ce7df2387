/*
 * Joins the notice tables, operations, report page, seeds, timers and event reactions into one
 * topic for the platform. Notices that are due are looked for each second and reminders every
 * five, while moved or edited parcels are handled through the reactions.
 */
import { signedPage } from '@/station/plumbing/reports';
import type { Topic } from '@/station/plumbing/topic';
import { parcelEdited, parcelMoved } from '@/station/topics/parcels/events';
import { consolePart } from './console';
import { noticeReport } from './noticeReport';
import { noticeSettings } from './noticeSettings';
import { noticeTemplates } from './noticeTemplates';
import { noteEdit, noteMove, sendDueNotices } from './notices';
import { sendDueReminders } from './reminders';
import { seedNoticeStates } from './receipts';
import { stationTemplates } from './seeds';
import { tables } from './tables';
import { platformTemplates } from './templates';
import { voiceWay } from './voiceWay';

/** What recipients are told, when, and in which words. */
export const notices: Topic = {
  tables,
  operations: [noticeTemplates, noticeSettings, voiceWay],
  pages: { '/index.php?a=noticeCount': signedPage('通知统计', noticeReport) },
  functionList: () => [
    {
      position: 2,
      group: '助手',
      functionName: '通知统计',
      icon: 'bell',
      page: 'NoticeStatisticsPage',
    },
    {
      position: 2,
      group: '助手',
      functionName: '语音通知方式',
      icon: 'speaker',
      page: 'VoiceNoticePage',
    },
  ],
  seeds: {
    // These rows name neither station nor status, so the column defaults make them approved
    // templates of station 0, which defaultTemplate falls back on.
    platform({ db }) {
      for (const template of platformTemplates) db.insert('template', template);
    },
    // A station seeded with size 0 gets neither notice states nor templates of its own. The notice
    // states also need the demo data set, whereas the templates come with any other size.
    afterwards(seed) {
      const { db, stationId, size, dataSet } = seed;
      if (size && dataSet === 'demo') seedNoticeStates(seed);
      if (size) for (const template of stationTemplates) db.insert('template', { stationId, ...template });
    },
  },
  timers: [
    { seconds: 1, work: sendDueNotices },
    { seconds: 5, work: sendDueReminders },
  ],
  reactions: [parcelMoved.on(noteMove), parcelEdited.on(noteEdit)],
  console: consolePart,
};
