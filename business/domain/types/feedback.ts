import type { Id } from './ids';

export interface FeedbackRecord {
  id: Id;
  /** A code of `feedbackType`. */
  type?: number;
  content?: string;
  /** Picture addresses joined by ",", perhaps inside the punctuation of a JSON list. */
  annex?: string;
  contact?: string;
  /** Unix seconds. */
  createTime?: number;
  /** HTML; empty until the platform has answered. */
  replyContent?: string;
}
