import { issueArray, rejectArray, status } from '@/business/domain/parcel/outStore';

export const problemKinds = ['拒收件', '异常件'] as const;
const otherReason = '其他原因';

/** Why a parcel can't be handed out. */
export interface ProblemChoice {
  /** Place in `problemKinds`. */
  selectIssueModelIndex: 0 | 1;
  commitSelectIndex: number;
  /** The reason that will be sent. */
  waitTakeCommit: string;
  /** The reason can be typed, from the first choice of another reason until the dialog closes. */
  isCommitModel: boolean;
}

export const reasonsOf = ({ selectIssueModelIndex }: Pick<ProblemChoice, 'selectIssueModelIndex'>) =>
  (selectIssueModelIndex === 0 ? rejectArray : issueArray).map(({ name }) => name);

export const statusOf = ({ selectIssueModelIndex }: ProblemChoice) => status[selectIssueModelIndex];

export function chooseReason(choice: ProblemChoice, commitSelectIndex: number): ProblemChoice {
  const waitTakeCommit = reasonsOf(choice)[commitSelectIndex] ?? '';
  return {
    ...choice,
    commitSelectIndex,
    waitTakeCommit,
    isCommitModel: choice.isCommitModel || waitTakeCommit === otherReason,
  };
}

export const chooseKind = (choice: ProblemChoice, selectIssueModelIndex: 0 | 1) =>
  chooseReason({ ...choice, selectIssueModelIndex }, 0);

export const firstProblem = chooseKind(
  { selectIssueModelIndex: 0, commitSelectIndex: 0, waitTakeCommit: '', isCommitModel: false },
  0,
);
