import { useEffect, useState } from 'react';
import { getNowFormatDate } from '@/app/format/dates';

const second = 1000; // whoever wakes the phone in the morning may print at once

/** Today's date, also on a page that stays open overnight. */
export function useToday() {
  const [today, setToday] = useState(() => getNowFormatDate());
  useEffect(() => {
    const watch = setInterval(() => setToday(getNowFormatDate()), second);
    return () => clearInterval(watch);
  }, []);
  return today;
}
