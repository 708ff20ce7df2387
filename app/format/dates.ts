import dayjs, { type ConfigType, type ManipulateType } from 'dayjs';

/** The time `num` units from now. */
export const getDateSub = ({ num = 1, type = 'day' as ManipulateType, format = 'MM月DD日' } = {}) =>
  dayjs().add(num, type).format(format);

export const getNowFormatDate = ({ format = 'YYYY-MM-DD' } = {}) => dayjs().format(format);

/** The current month and those before it. */
export function getYearMonths({ month = 6, format = 'YYYY年MM月' } = {}) {
  const now = dayjs();
  return Array.from({ length: Math.abs(month) }, (_, back) => {
    const date = now.subtract(back, 'month');
    return {
      key: date.format('YYYY-MM'),
      year: date.format('YYYY'),
      month: date.format('MM'),
      name: date.format(format),
    };
  });
}

/** Picker values without their units: "08点" gives "08". */
export const getRawValue = (values: string[]) => values.map(value => value.replace(/[点时分]/g, ''));

type Seconds = number | string | null | undefined;

/** A server's time, counted in seconds; empty where there is none. */
export const dateFormatFunc = (seconds: Seconds, format = 'YYYY-MM-DD HH:mm:ss') =>
  Number(seconds) ? dayjs.unix(Number(seconds)).format(format) : '';

export const isTodayFunc = (date: ConfigType) => dayjs(date).isSame(dayjs(), 'day');

export const isYesTerdayFunc = (date: ConfigType) => isTodayFunc(dayjs(date).add(1, 'day'));

/** "今天 08:30", "昨天 18:05", "12-24 09:00", or with its year when that is over. */
export function formatDateToDayAndTime(seconds: Seconds) {
  const date = dayjs.unix(Number(seconds));
  const dayFormat = date.isSame(dayjs(), 'year') ? 'MM-DD' : 'YYYY-MM-DD';
  const day = isTodayFunc(date) ? '今天' : isYesTerdayFunc(date) ? '昨天' : dateFormatFunc(seconds, dayFormat);
  return `${day} ${dateFormatFunc(seconds, 'HH:mm')}`.trim();
}

export const checkIsSameMonth = (one: ConfigType, other: ConfigType) => dayjs(one).isSame(other, 'month');
