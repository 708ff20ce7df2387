import dayjs from 'dayjs';
import type { SendStatement } from '@/business/domain/types/sendOperations';
import type { DateRange } from '@/common/components/pickers/Days';

const day = 'YYYY-MM-DD';

/** An empty end stands for the current month up to yesterday. */
export const thisMonth = (): DateRange => ({ startDate: dayjs().startOf('month').format(day), endDate: '' });

export const rangeText = ({ startDate, endDate }: DateRange) =>
  endDate
    ? [startDate, endDate].map(date => dayjs(date).format('YYYY年MM月DD日')).join('-')
    : dayjs(startDate).format('YYYY年MM月');

/** On the first of a month the usual range is the whole month before. */
export function statementDays({ startDate, endDate }: DateRange, today = dayjs()) {
  if (endDate) return { startTime: startDate, endTime: endDate };
  const yesterday = today.subtract(1, 'day');
  const endTime = yesterday.format(day);
  return { startTime: startDate > endTime ? yesterday.startOf('month').format(day) : startDate, endTime };
}

/** Nothing that the server says can lead out of the folder. */
export function statementFileName({ startTime = '', endTime = '', url = '' }: SendStatement, now = Date.now()) {
  const path = url.replace(/^\w+:\/\/[^/?#]*/, '').replace(/[?#].*/s, '');
  const extension = /\.([a-z\d]+)$/i.exec(path)?.[1] ?? 'xls';
  return `${`${startTime}~${endTime}`.replace(/[/\\:]/g, '-')}${now}.${extension}`;
}
