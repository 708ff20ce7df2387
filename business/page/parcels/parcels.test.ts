/*
 * Checks `ParcelTab` and `ParcelSearch` without rendering, by the queries that reach a fake fetch.
 * Each test drives the public methods as a screen would and then reads the last request. The clock
 * is fixed because date ranges and the two seconds after a turn both depend on it. Requests go out
 * synchronously, so most tests don't wait; only where a reply must have arrived is there an
 * `await`.
 */
import { Toast } from '@/common/base/toast';
import type { ParcelListQuery } from '@/business/domain/types/parcelData';
import { ParcelSearch } from './ParcelSearch';
import { shelfColumns } from '@/business/components/parcel/shelfWheels';
import { isFiltered, ParcelTab } from './ParcelTab';

const company = { companyId: 2, companyName: '圆通速递' };
/**
 * The second entry tells whether the load covers the screen. `ParcelSearch` calls the fetch
 * without it.
 */
const sent: [query: Omit<ParcelListQuery, 'stationId'>, hasOverlay?: boolean][] = [];
const fetchParcels = async (...request: (typeof sent)[number]) => {
  sent.push(request);
  return {};
};
const last = () => sent.at(-1)!;
/**
 * The first query of an untouched tab: three days that include the present one, 18 to 20 March.
 */
const usual = { curPage: '1', pageSize: '20', startDate: '20260318', endDate: '20260320', parcelStatus: '0,2,5' };

beforeEach(() => {
  // Months count from 0, so this is 20 March 2026, 15:00 local time. The fake timers also move
  // `Date.now()`, which `show` compares.
  jest.useFakeTimers({ now: new Date(2026, 2, 20, 15) });
  // Emptied in place, since the fake fetch and `last` hold on to this one array.
  sent.length = 0;
});
afterEach(() => jest.useRealTimers());

describe('the parcel tab', () => {
  test('loads whenever it is shown; a counter that turns it as it opens loads in place of that showing', async () => {
    const tab = new ParcelTab(fetchParcels);
    // Nothing has turned the tab yet, so `turnedAt` is 0 and both showings load.
    expect([tab.show(), tab.show(), sent.length]).toEqual([true, true, 2]);
    // The overlay is there because no reply has been stored yet; nothing was awaited so far.
    expect(last()).toEqual([usual, true]);
    tab.turnTo(2);
    expect(last()).toEqual([{ ...usual, parcelStatus: '3,4,6,7' }, false]);
    // 300 ms are within the 2000 ms of `freshTime`, so this showing leaves the load to `turnTo`.
    jest.advanceTimersByTime(300);
    expect(tab.show()).toBe(false);
    // Goes past `load`. The quiet mark was used up by the request of `turnTo`, so this one has its
    // overlay again.
    void tab.searchList.fetchNextData('1');
    expect(last()[1]).toBe(true);
    jest.advanceTimersByTime(60_000);
    expect([tab.show(), last()]).toEqual([true, [{ ...usual, parcelStatus: '3,4,6,7' }, true]]);
    // Waiting lets the reply be stored, and from then on a showing loads quietly.
    await tab.searchList.fetchNextData('1');
    expect([tab.show(), last()[1]]).toEqual([true, false]); // its list takes taps meanwhile
  });

  test('the load after a showing leaves the choices of an open filter panel alone', () => {
    const tab = new ParcelTab(fetchParcels);
    tab.openFilter();
    tab.pressOption('5', '通知状态');
    // While the panel is open `show` passes no changes. Otherwise it would put back the first
    // choices, and the "5" would be lost before it is confirmed.
    tab.show();
    tab.pressFilterButton('confirm');
    expect(last()[0]).toMatchObject({ noticeStatus: '5' });
  });

  test('another tab keeps shelf and company, and forgets days and filters', () => {
    const tab = new ParcelTab(fetchParcels);
    tab.chooseCompany(company);
    tab.chooseShelf(['2号货架', '3层']);
    tab.chooseDates({ startDate: '2026-03-01', endDate: '2026-03-02' });
    tab.pressOption('2', '通知状态');
    tab.pressFilterButton('confirm');
    // The chosen dates of 1 and 2 March are gone: the retention still stands at "-1", which on
    // confirming means the usual three days.
    expect(last()[0]).toMatchObject({ companyId: 2, frameCode: '2-3', noticeStatus: '2', startDate: '20260318' });
    tab.pressTab(3);
    // The tab of all parcels has no states, so the key must be missing from the query and not just
    // be empty.
    const { parcelStatus: _waiting, ...all } = usual;
    expect(last()[0]).toEqual({ ...all, companyId: 2, frameCode: '2-3' });
    // "全部" makes the shelf code empty, and `load` then leaves `frameCode` out.
    tab.chooseShelf(['全部', '']);
    tab.chooseCompany();
    expect(last()[0]).toEqual(all);
  });

  test('filters: the days follow the retention, "重置" brings back what the tab starts with', () => {
    const tab = new ParcelTab(fetchParcels);
    tab.pressOption('7', '滞留时间');
    tab.pressFilterButton('confirm');
    // Groups left at "all" are sent as empty strings once the panel was confirmed; before that
    // their keys are absent.
    const empty = { noticeStatus: '', sendMode: '', sendType: '', recipientType: '', voiceStatus: '', expressBox: '' };
    // Seven days with the present one among them: 14 to 20 March.
    expect(last()[0]).toEqual({ ...usual, ...empty, startDate: '20260314' });
    tab.pressOption('7', '滞留时间');
    tab.pressFilterButton('confirm');
    expect(last()[0].startDate).toBe('20260314');
    // "cancel" only puts the panel's choices back and sends nothing. The confirmation after it
    // brings the list back to three days.
    tab.pressFilterButton('cancel');
    tab.pressFilterButton('confirm');
    expect(last()[0]).toEqual({ ...usual, ...empty });
    tab.pressTab(2);
    tab.pressOption('6', '问题件状态');
    tab.pressFilterButton('confirm');
    // The panel's state is spread after the tab's own in `load`, so "6" takes the place of
    // "3,4,6,7".
    expect(last()[0].parcelStatus).toBe('6');
  });

  test('a turn keeps the filters, but never lists problem parcels as waiting ones', () => {
    const tab = new ParcelTab(fetchParcels);
    tab.pressOption('2', '通知状态');
    tab.pressFilterButton('confirm');
    tab.turnTo(2);
    expect([last()[0].noticeStatus, isFiltered(tab.state)]).toEqual(['2', true]);
    tab.pressTab(2);
    tab.pressFilterButton('confirm');
    // All problem states together equal the tab's own `parcelStatus`, so they don't count as a
    // filter.
    expect(isFiltered(tab.state)).toBe(false);
    tab.turnTo(0);
    // `filterParams` still holds the problem states here, but `filtersOf` drops them outside the
    // problem tab.
    expect(last()[0]).toEqual(usual);
  });

  test('the filter panel offers the groups of the tab that another page has turned to', () => {
    const tab = new ParcelTab(fetchParcels);
    tab.pressOption('2', '通知状态');
    tab.turnTo(0);
    tab.openFilter();
    // The groups are compared by value and are the same, so the open choice of "2" stays.
    expect(tab.state.sortName.通知状态).toBe('2');
    tab.turnTo(2);
    tab.openFilter();
    // `turnTo` left the waiting tab's groups in place; `openFilter` finds them different and swaps
    // groups and choices together.
    expect([Object.keys(tab.state.sortList), tab.state.sortName]).toEqual([['问题件状态'], { 问题件状态: '3,4,6,7' }]);
  });

  test('dates reach back to the month before last; statistics open with the last month', () => {
    const refusal = jest.spyOn(Toast, 'showShortBottom').mockImplementation(() => {});
    const tab = new ParcelTab(fetchParcels);
    tab.chooseDates({ startDate: '2025-12-31', endDate: '2026-01-02' });
    // In March the limit is 1 January, so 31 December is refused with a message and no request,
    // while 1 January below passes.
    expect([refusal.mock.calls, sent.length]).toEqual([[['只能查询近3个月的数据~']], 0]);
    tab.chooseDates({ startDate: '2026-01-01', endDate: '2026-02-28' });
    expect(last()[0]).toMatchObject({ startDate: '20260101', endDate: '20260228' });
    jest.setSystemTime(new Date(2026, 0, 1, 8));
    tab.pressTab(1);
    // The three days run across the turn of the year, from 30 December to 1 January. The month is
    // cut from the end date, hence January.
    expect([last()[0].startDate, tab.statisticsMonth]).toEqual(['20251230', { selectYear: '2026', selectMonth: '01' }]);
  });

  test('the next morning the list goes up to that day, unless the calendar chose others', () => {
    const tab = new ParcelTab(fetchParcels);
    tab.show();
    jest.setSystemTime(new Date(2026, 2, 21, 8));
    tab.turnTo(0);
    // `turnTo` doesn't touch the days; the range of three days is worked out again at each load.
    expect(last()[0]).toEqual({ ...usual, startDate: '20260319', endDate: '20260321' });
    jest.setSystemTime(new Date(2026, 2, 22, 8));
    void tab.fetchNextData('1');
    // Page "1" goes through `load`, which also renews the range that the screen shows.
    expect(tab.days.state.range.endDate).toBe('20260322');
    tab.chooseDates({ startDate: '2026-03-20', endDate: '2026-03-22' });
    jest.setSystemTime(new Date(2026, 2, 23, 8));
    void tab.load();
    expect(last()[0]).toMatchObject({ startDate: '20260320', endDate: '20260322' });
    tab.pressOption('7', '滞留时间');
    tab.pressFilterButton('confirm');
    jest.setSystemTime(new Date(2026, 2, 24, 8));
    void tab.load();
    // A confirmed retention of seven days ends the hold of the calendar's dates, and the range
    // moves with the clock again: 18 to 24 March.
    expect(last()[0]).toMatchObject({ startDate: '20260318', endDate: '20260324' });
  });

  test('shelves go by their own codes', () => {
    // A shelf without a code is named by its place in the list, counted from 1, so the second
    // becomes "2号货架".
    const shelves = [
      { shelfCode: 'B7', layersNum: '2' },
      { shelfCode: '', layersNum: 0 },
    ];
    expect(shelfColumns(shelves)).toEqual([{ 全部: [''] }, { B7号货架: ['1层', '2层'] }, { '2号货架': ['0层'] }]);
  });
});

describe('the search', () => {
  // The edges of the guess: exactly 4 characters are the tail of a phone number, up to 8 a parcel
  // number, and longer texts a waybill unless the whole is a phone number. "12912345678" has
  // eleven digits but isn't one.
  test.each([
    ['', '', '搜索'],
    ['123', '2', '包裹编号搜索'],
    ['1234', '5', '手机号搜索'],
    ['12345678', '2', '包裹编号搜索'],
    ['123456789', '1', '运单号搜索'],
    ['12912345678', '1', '运单号搜索'],
    ['13912345678', '3', '手机号搜索'],
  ])('takes %p for "%s"', (text, combinedNoType, searchTitle) => {
    const search = new ParcelSearch(fetchParcels);
    search.type(text);
    expect(search.state).toMatchObject({ combinedNoType, searchTitle });
  });

  test('looks up two months until the present day, and a given phone again whenever it is seen', () => {
    const search = new ParcelSearch(fetchParcels);
    search.show();
    search.scan({ code: 'x' });
    // Neither a showing without a phone nor a scanned record sends anything.
    expect(sent).toEqual([]);
    search.scan('7812345678901');
    const months = { curPage: '1', pageSize: '20', startDate: '20260120', endDate: '20260320' };
    expect(last()[0]).toEqual({ ...months, parcelStatus: '', combinedNo: '7812345678901', combinedNoType: '1' });
    search.show('13912345678');
    search.show('13912345678');
    // One request from the scan and one from each of the two showings, though the phone was the
    // same.
    expect(sent).toHaveLength(3);
    expect(last()[0]).toEqual({ ...months, parcelStatus: '0,2,5', combinedNo: '13912345678', combinedNoType: '3' });
    jest.setSystemTime(new Date(2026, 2, 21, 8));
    // Both a new search and a reload of page "1" must read text and dates at that moment, not
    // those of the search before.
    const lookAgain = { 8642: search.search, 8643: () => void search.searchList.fetchNextData('1') };
    for (const [combinedNo, look] of Object.entries(lookAgain)) {
      search.type(combinedNo);
      look();
      expect(last()[0]).toMatchObject({ combinedNo, startDate: '20260121', endDate: '20260321' });
    }
  });
});
