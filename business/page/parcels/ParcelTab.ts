import dayjs from 'dayjs';
import { isEqual } from 'es-toolkit/predicate';
import type { ExpressCompany } from '@/app/store/companyRecords';
import { StateHolder } from '@/common/base/StateHolder';
import { Toast } from '@/common/base/toast';
import type { FilterGroups } from '@/common/components/pickers/FilterPanel';
import { Days } from '@/common/components/pickers/Days';
import { createParcelRecords, type FetchParcels } from '@/business/components/parcel/createParcelRecords';
import { recentDays } from '@/business/components/parcel/dayRanges';
import {
  filterFields,
  getUnusualSortList,
  getWaitOutBoundSortList,
  tapOption,
  type FilterSelection,
} from '@/business/components/parcel/listFilters';
import { frameCodeOf } from '@/business/components/parcel/shelfWheels';
import type { ParcelList, ParcelListQuery } from '@/business/domain/types/parcelData';

export const Tab = { waiting: 0, handedOut: 1, problem: 2, all: 3 } as const;

/** `parcelStatus` is left out where all states are wanted. */
export const tabs: { title: string; parcelStatus?: string; menu: { title: string }[] }[] = [
  { title: '待出库', parcelStatus: '0,2,5', menu: [{ title: '批量处理' }, { title: '签收不出库' }] },
  { title: '已出库', parcelStatus: '1', menu: [{ title: '统计' }] },
  { title: '问题件', parcelStatus: '3,4,6,7', menu: [{ title: '批量处理' }] },
  { title: '全部', menu: [] },
];

const usualDays = 3;

/** So long after another page has turned the tab, a showing finds it loaded. */
const freshTime = 2000;

const firstChoices: FilterSelection = {
  通知状态: 'all',
  提货方式: 'all',
  通知类型: 'all',
  滞留时间: '-1',
  客户类型: 'all',
  智能语音: 'all',
  快递柜: 'all',
};

/** The filter panel of a tab. Tabs without one keep the panel that was there. */
function panelOf(tab: number): { sortList?: FilterGroups; sortName?: FilterSelection } {
  if (tab === Tab.waiting) return { sortList: getWaitOutBoundSortList(), sortName: firstChoices };
  if (tab === Tab.problem) return { sortList: getUnusualSortList(), sortName: { 问题件状态: '3,4,6,7' } };
  return {};
}

const start = () => ({
  topMenuFilterIndex: Tab.waiting as number,
  /** How far back the list goes from today, whenever that is; undefined for days that somebody chose in the calendar. */
  dayCount: usualDays as number | undefined,
  /** Shelf and layer, "3-2"; empty for all. */
  frameCode: '',
  selectCompany: undefined as ExpressCompany | undefined,
  /** What the filter panel asks for, once it was confirmed. */
  filterParams: {} as Partial<ParcelListQuery>,
  sortList: getWaitOutBoundSortList(),
  sortName: firstChoices,
  isShowFilterView: false,
});

export type ParcelTabState = ReturnType<typeof start>;

/** Filters outlast a turn to another tab, where the states of problem parcels mustn't replace the tab's own. */
function filtersOf({ topMenuFilterIndex, filterParams }: ParcelTabState) {
  const { parcelStatus: _states, ...others } = filterParams;
  return topMenuFilterIndex === Tab.problem ? filterParams : others;
}

/** Whether the filter panel leaves out parcels of the tab. */
export const isFiltered = (state: ParcelTabState) =>
  Object.values(filtersOf(state)).some(value => value && value !== tabs[state.topMenuFilterIndex]?.parcelStatus);

/** The station's parcels by state and day of arrival, and what narrows them. */
export class ParcelTab extends StateHolder<ParcelTabState> {
  private turnedAt = 0;
  private isQuiet = false;
  readonly days = new Days(() => recentDays(usualDays));
  readonly searchList;

  constructor(fetchParcels: (query: Parameters<FetchParcels>[0], hasOverlay: boolean) => Promise<ParcelList>) {
    super(start());
    this.searchList = createParcelRecords(query => {
      const hasOverlay = !this.isQuiet;
      this.isQuiet = false;
      return fetchParcels(query, hasOverlay);
    });
  }

  load = ({ isQuiet = false } = {}) => {
    const { topMenuFilterIndex, frameCode, selectCompany } = this.state;
    const parcelStatus = tabs[topMenuFilterIndex]?.parcelStatus;
    this.isQuiet = isQuiet;
    return this.searchList.open({
      ...this.days.current(),
      ...(parcelStatus && { parcelStatus }),
      ...(selectCompany && { companyId: selectCompany.companyId }),
      ...(frameCode && { frameCode }),
      ...filtersOf(this.state),
    });
  };

  /** For the list, which begins anew when it is pulled down. */
  fetchNextData = (page: string) => (page === '1' ? this.load() : this.searchList.fetchNextData(page));

  private lookBack(dayCount: number) {
    this.days.choose(() => recentDays(dayCount));
    this.set({ dayCount });
  }

  private change(changes: Partial<ParcelTabState>, options?: { isQuiet: boolean }) {
    this.set(changes);
    void this.load(options);
  }

  /** Loads, and returns whether it does. A list that is already there goes on taking taps. */
  show = () => {
    if (Date.now() - this.turnedAt < freshTime) return false;
    const { isShowFilterView, topMenuFilterIndex } = this.state;
    const isQuiet = Boolean(this.searchList.state.reply);
    this.change(isShowFilterView ? {} : panelOf(topMenuFilterIndex), { isQuiet }); // a quick hand is already choosing
    return true;
  };

  pressTab = (topMenuFilterIndex: number) => {
    this.lookBack(usualDays);
    this.change({ topMenuFilterIndex, filterParams: {}, sortName: {}, ...panelOf(topMenuFilterIndex) });
  };

  /** Another page wants this tab to be seen; what narrows the list stays. */
  turnTo = (topMenuFilterIndex: number) => {
    this.turnedAt = Date.now();
    this.set({ topMenuFilterIndex });
    void this.load({ isQuiet: true });
  };

  /** Dates as "2026-12-26". */
  chooseDates = ({ startDate, endDate }: { startDate: string; endDate: string }) => {
    if (dayjs(startDate).isBefore(dayjs().startOf('month').subtract(2, 'month')))
      return Toast.showShortBottom('只能查询近3个月的数据~');
    this.days.choose({ startDate: startDate.replaceAll('-', ''), endDate: endDate.replaceAll('-', '') });
    this.change({ dayCount: undefined });
  };

  /** "2号货架" and "3层"; nothing second for all shelves. */
  chooseShelf = (chosen: string[]) => this.change({ frameCode: frameCodeOf(chosen) });

  chooseCompany = (selectCompany?: ExpressCompany) => this.change({ selectCompany });

  // The filter panel

  /** After `turnTo` the panel may still be that of the tab before. */
  openFilter = () => {
    const { sortList, topMenuFilterIndex } = this.state;
    const panel = panelOf(topMenuFilterIndex);
    this.set({ isShowFilterView: true, ...(!isEqual(panel.sortList, sortList) && panel) });
  };

  closeFilter = () => this.set({ isShowFilterView: false });
  pressOption = (code: string, group: string) => this.set({ sortName: tapOption(this.state.sortName, code, group) });

  pressFilterButton = (choice: 'cancel' | 'confirm') => {
    if (choice === 'cancel') return this.set(panelOf(this.state.topMenuFilterIndex));
    const { sortName } = this.state;
    const days = Number(sortName.滞留时间 ?? 0);
    if (days !== 0) this.lookBack(days > 0 ? days : usualDays);
    this.change({ filterParams: filterFields(sortName), isShowFilterView: false });
  };

  /** The month that the statistics open with. */
  get statisticsMonth() {
    const { endDate } = this.days.state.range;
    return { selectYear: endDate.slice(0, 4), selectMonth: endDate.slice(4, 6) };
  }
}
