import { Toast } from '@/common/base/toast';
import { notingNoReply } from './failures';

/** The same work; when its answer was lost, the user is told what may have been done all the same. */
export const tellingIfLost = <Reply>(work: Promise<Reply>, mayHaveDone: string) =>
  notingNoReply(work, () => Toast.showLongBottom(`没有收到回复，${mayHaveDone}`));
