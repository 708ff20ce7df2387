/*
 * Reads a station's daily figures for a range of days, a courier and a brand, and builds the three
 * filters that steer the read. A counter drives it: `refresh` raises the counter, the counter is
 * the key of the load, and the load then picks up the filters as they stand. A new range, courier
 * or brand ends in the same `refresh`, so the page has one way to read again.
 */
import { useState } from 'react';
import dayjs from 'dayjs';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useStationId } from '@/app/store/hooks';
import type { CoMatchCourierAccount } from '@/business/domain/types/coMatch';
import { Toast } from '@/common/base/toast';
import { shortRange } from '@/common/components/pickers/FilterButton';
import { useDateRange } from '@/common/components/pickers/useDateRange';
import { brandChoices, dayText, rangeProblem, type Choice } from './codes';
import { queryDailyParcelDataAction } from './coMatchApi';
import { choiceFilter } from './CoMatchFilterMenu';

/**
 * The null code goes out as `expId` and so names no courier.
 */
const allCouriers: Choice<number> = { code: null, name: '全部快递员' };
/**
 * Counts back 31 days and not a calendar month: on 31 March the start is the last day of February.
 */
const lastMonth = () => ({ startDate: dayText(dayjs().subtract(31, 'day')), endDate: dayText() });

/** The daily table with its filters. Nothing is read before `refresh` or a change of a filter. */
export function useStatistics(accounts: CoMatchCourierAccount[]) {
  const stationId = useStationId();
  const ask = useAsk();
  const [courier, setCourier] = useState(allCouriers);
  const [brand, setBrand] = useState(brandChoices[0]!);
  const [round, setRound] = useState(0);
  const refresh = () => setRound(last => last + 1);

  const days = useDateRange(lastMonth, {
    format: 'YYYYMMDD',
    acrossMonths: true,
    // A range with a problem is refused with a toast that tells the reason; returning true lets it
    // through.
    accept(chosen) {
      const problem = rangeProblem(chosen);
      if (problem) Toast.showShortBottom(problem);
      return !problem;
    },
    onChange: refresh,
  });
  const { data } = useLoad(
    async () => {
      // Round 0 is the state before the first `refresh`, and it yields no data.
      if (!round) return;
      const { startDate: beginDate, endDate } = days.current();
      const query = { stationId, beginDate, endDate, expId: courier.code, companyId: brand.code };
      return ask(queryDailyParcelDataAction, query);
    },
    { key: round },
  );

  const couriers = [allCouriers, ...accounts.map(({ expId = null, expName = '' }) => ({ code: expId, name: expName }))];
  // The setter and `refresh` run in one press, so React puts both into the same render and the
  // load of the new round sees the new choice.
  const choosing = (set: typeof setBrand) => (choice: Choice<number>) => {
    set(choice);
    refresh();
  };
  const filters = [
    { title: shortRange(days.range), onPress: days.openCalendar },
    choiceFilter(couriers, courier, choosing(setCourier)),
    choiceFilter(brandChoices, brand, choosing(setBrand)),
  ];
  return { data, filters, refresh };
}
