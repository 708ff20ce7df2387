import type { Topic } from '@/station/plumbing/topic';
import { consolePart } from './console';
import { invitationPage } from './invitation';
import { profile } from './profile';

/** A station's profile, its followers, and the platform's reviews. */
export const shop: Topic = {
  operations: [profile],
  pages: { '/ShareActivities': invitationPage },
  console: consolePart,
};
