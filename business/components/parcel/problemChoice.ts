import { issueArray, rejectArray, status } from '@/business/domain/parcel/outStore';

export const problemKinds = ['拒收件', '异常件'] as const;
const otherReason = '其他原因';

/** How the pages that mark problem parcels differ. */
export interface ProblemRules {
  /** A reason that isn't offered. */
  without?: string;
  /** "其他原因" opens a field, which stays until the dialog closes or until a listed reason is tapped. */
  typing: 'never' | 'untilClosed' | 'untilListed';
  maxLength?: number;
}

/** Why a parcel can't be handed out. */
export interface ProblemChoice {
  rules: ProblemRules;
  /** Place in `problemKinds`. */
  selectIssueModelIndex: 0 | 1;
  commitSelectIndex: number;
  /** The reason that will be sent. */
  waitTakeCommit: string;
  /** The reason can be typed. */
  isCommitModel: boolean;
}

export const reasonsOf = ({ selectIssueModelIndex, rules }: ProblemChoice) =>
  (selectIssueModelIndex === 0 ? rejectArray : issueArray)
    .map(({ name }) => name)
    .filter(name => name !== rules.without);

export const statusOf = ({ selectIssueModelIndex }: ProblemChoice) => status[selectIssueModelIndex];

export function chooseReason(choice: ProblemChoice, commitSelectIndex: number): ProblemChoice {
  const { typing } = choice.rules;
  const waitTakeCommit = reasonsOf(choice)[commitSelectIndex] ?? '';
  const isCommitModel =
    waitTakeCommit === otherReason ? typing !== 'never' : choice.isCommitModel && typing === 'untilClosed';
  return { ...choice, commitSelectIndex, waitTakeCommit, isCommitModel };
}

export const chooseKind = (choice: ProblemChoice, selectIssueModelIndex: 0 | 1) =>
  chooseReason({ ...choice, selectIssueModelIndex }, 0);

export const firstProblemOf = (rules: ProblemRules) =>
  chooseReason({ rules, selectIssueModelIndex: 0, commitSelectIndex: 0, waitTakeCommit: '', isCommitModel: false }, 0);

/** As a parcel's detail asks. */
export const firstProblem = firstProblemOf({ typing: 'untilClosed', maxLength: 6 });
