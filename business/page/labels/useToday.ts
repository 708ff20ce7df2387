import { useEffect, useState } from 'react';
import { getNowFormatDate } from '@/app/format/dates';

const minute = 60_000;

/** Today's date, also on a page that stays open overnight. */
export function useToday() {
  const [today, setToday] = useState(() => getNowFormatDate());
  useEffect(() => {
    const watch = setInterval(() => setToday(getNowFormatDate()), minute);
    return () => clearInterval(watch);
  }, []);
  return today;
}
