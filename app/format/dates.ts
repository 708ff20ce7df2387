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
    return { key: date.format('YYYY-MM'), year: date.format('YYYY'), month: date.format('MM'), name: date.format(format) };
  });
}

/** Picker values without their units: "08点" gives "08". */
export const getRawValue = (values: string[]) => values.map(value => value.replace(/[点时分]/g, ''));

export const checkIsSameMonth = (one: ConfigType, other: ConfigType) => dayjs(one).isSame(other, 'month');
