import dayjs from 'dayjs';

/** The server keeps parcels by the month in which they came, "YYYYMM". An unknown time counts as now. */
export const arrivalMonth = (seconds?: number | string) =>
  (Number(seconds) ? dayjs.unix(Number(seconds)) : dayjs()).format('YYYYMM');
