/*
 * Holds the choices that narrow the list of arrived parcels and turns them into one query for
 * `useParcelRecords`. The tab gives the notice state; company, number, shelf and filter add to it.
 * The list has two modes, by date and by phone, and the records get a query in the first mode
 * alone. The functions returned change the choices, set the mode where needed and then load.
 */
import { useState } from 'react';
import type { ExpressCompany } from '@/app/store/companyRecords';
import { useDateRange } from '@/common/components/pickers/useDateRange';
import { asSent, sinceMonthStart } from '@/business/components/parcel/dayRanges';
import { useCompanyChoice, useFilterChoice } from '@/business/components/parcel/listChoices';
import { frameCodeOf } from '@/business/components/parcel/shelfWheels';
import { useFetchStationParcels } from '@/business/components/parcel/useFetchParcels';
import { useParcelRecords } from '@/business/components/parcel/useParcelRecords';

interface NoticeTab {
  title: string;
  role: 'all' | 'notice' | 'noticeing' | 'noticefail';
  noticeStatus: string;
  /** Its count in the reply. */
  corner?: 'noticeIng' | 'noticeFail';
}

/**
 * The place in this array is the tab's index in the state, and as a string it is also the `type`
 * of the filter choice.
 */
const noticeTabs: NoticeTab[] = [
  { title: '全部', role: 'all', noticeStatus: '' },
  { title: '已通知', role: 'notice', noticeStatus: '0' },
  { title: '通知中', role: 'noticeing', noticeStatus: '2', corner: 'noticeIng' },
  { title: '通知失败', role: 'noticefail', noticeStatus: '5', corner: 'noticeFail' },
];

/** The waiting parcels, and all that narrows them. Whatever narrows them leaves the groups by phone. */
export function useArrivedParcels() {
  const [topMenuFilterIndex, setTab] = useState(0);
  const [allFilterType, setMode] = useState<'date' | 'phone'>('date');
  const [selectCompany, setCompany] = useState<ExpressCompany>();
  const [combinedNo, setCombinedNo] = useState('');
  const [frameCode, setFrameCode] = useState('');
  const days = useDateRange(sinceMonthStart, asSent);
  const filter = useFilterChoice({ type: String(topMenuFilterIndex), closesOnReset: true });
  const { role, noticeStatus } = noticeTabs[topMenuFilterIndex]!;
  // Company, number and shelf are left out while they are not set. The filter's parameters come
  // last and win over an equal key above them.
  const query = {
    isNeedCorner: '1',
    noticeStatus,
    parcelStatus: '0,2,5',
    ...(selectCompany && { companyId: selectCompany.companyId }),
    ...(combinedNo && { combinedNo }),
    ...(frameCode && { frameCode }),
    ...filter.filterParams,
  };
  const isByPhone = allFilterType === 'phone';
  const fetchParcels = useFetchStationParcels();
  const records = useParcelRecords({
    fetchParcels,
    pageSize: 20,
    days,
    query: isByPhone ? undefined : query,
  });

  // The badges stay while the list is empty between two tabs.
  const [corners, setCorners] = useState(records.reply);
  // React allows a component to set its own state while it renders. The comparison ends the loop:
  // after one more pass both are the same object. A missing reply changes nothing, so the last
  // counts stay.
  if (records.reply && records.reply !== corners) setCorners(records.reply);

  // The mode goes back to dates first, because by phone the records have no query.
  const loadByDate = () => {
    setMode('date');
    records.load();
  };
  // Choosing no company clears the choice but leaves the mode as it is.
  const openCompanies = useCompanyChoice(company => {
    setCompany(company);
    if (company) setMode('date');
    records.load();
  });

  return {
    records,
    days,
    filter,
    isByPhone,
    selectCompany,
    frameCode,
    combinedNo,
    setCombinedNo,
    loadByDate,
    openCompanies,
    topMenuFilterIndex,
    tabRole: role,
    noticeStatus,
    topMenuArray: noticeTabs.map(({ title, corner }) => ({ title, count: corner && corners?.[corner] })),
    // The filter is cleared with the tab, while company, number, shelf and days stay.
    selectTopMenuChange(index: number) {
      setTab(index);
      setMode('date');
      filter.clear();
      records.loadAnew();
    },
    // The company is dropped in both directions; number and shelf are kept.
    changeAllFilterType() {
      setMode(isByPhone ? 'date' : 'phone');
      setCompany(undefined);
      records.loadAnew();
    },
    chooseShelf(chosen: string[]) {
      setFrameCode(frameCodeOf(chosen));
      loadByDate();
    },
  };
}
