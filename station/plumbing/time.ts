import dayjs from 'dayjs';

/** In seconds, as all the station's times. */
export const hour = 3600;
export const day = 24 * hour;

export const now = () => Math.floor(Date.now() / 1000);

export const daysAgo = (days: number) => now() - days * day;

/** "20261226", in the station's own time. */
export const dayOf = (seconds: number) => dayjs.unix(seconds).format('YYYYMMDD');

export const today = () => dayOf(now());

/** "2026-12-26 08:30:00" */
export const timeText = (seconds = now()) => dayjs.unix(seconds).format('YYYY-MM-DD HH:mm:ss');
