import dayjs from 'dayjs';
import type { Seed } from '@/station/plumbing/scenarios';
import { earn, fenPerView, transfer } from './income';

/** A month of watching ads, moved out once as cash and twice as SMS. */
export function addAdIncome({ platform, account, stationId, size, random }: Seed) {
  if (!size || account.userName !== 'station1') return;
  for (let daysAgo = 30; daysAgo > 0; daysAgo--) {
    const at = dayjs().subtract(daysAgo, 'day').startOf('day').unix() + random.between(12 * 3600, 20 * 3600);
    const sms = random.between(12, 15);
    earn(platform, stationId, { sms, fen: sms * fenPerView, at });
    if ([13, 8, 4].includes(daysAgo)) transfer(platform, stationId, daysAgo === 13, at + 60);
  }
}
