import { tellingIfLost } from '@/app/hooks/tellingIfLost';

/** A change that uses up its SMS code. After a lost reply the same code is refused, though the change may hold. */
export const spendingCode = <Reply>(change: Promise<Reply>) => tellingIfLost(change, '修改可能已生效');
