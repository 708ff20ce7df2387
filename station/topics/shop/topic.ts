import { signedPage } from '@/station/plumbing/reports';
import type { Topic } from '@/station/plumbing/topic';
import { consolePart } from './console';
import { followPage, followRecord, tables } from './followers';
import { invitationPage } from './invitation';
import { outsidePages } from './outsidePages';
import { profile } from './profile';
import { completeProfile } from './seeds';

/** A station's profile, its followers, and the platform's reviews. */
export const shop: Topic = {
  tables,
  operations: [profile],
  pages: {
    ...outsidePages,
    '/ShareActivities': invitationPage,
    '/h5/wechatAttentionRecord.html': signedPage('微信关注记录', followRecord),
  },
  routes: { '/follow': followPage },
  seeds: { station: completeProfile },
  console: consolePart,
};
