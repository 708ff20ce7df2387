/*
 * Connects a `ParcelTab` to the app: its stores to rendering, its loads to showings and device
 * events, and its choices to pickers and other pages. The view gets the state together with
 * functions that open something. Those that open a page, a picker or the filter panel close the
 * drop menu first. A load starts shortly after the tab is shown, unless an event has just turned
 * the tab and loaded it already.
 */
import { useRef, useState, useSyncExternalStore } from 'react';
import { dateFormatFunc } from '@/app/format/dates';
import { passOnFault } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useTimeout } from '@/app/hooks/useTimeout';
import { useNavigation, usePageActions } from '@/app/navigation/hooks';
import { targetOf, type TargetArgs } from '@/app/navigation/targets';
import { useDeviceEvent } from '@/app/navigation/usePageEvent';
import { apiDeps } from '@/app/request/apiDeps';
import { useStationId } from '@/app/store/hooks';
import type { AnimatedDropMenuHandle } from '@/common/components/pickers/AnimatedDropMenu';
import { useSelectDates } from '@/common/components/pickers/useDateRange';
import { useRecords } from '@/common/components/lists/usePagedRecords';
import { useCompanyChoice, useShelfChoice } from '@/business/components/parcel/listChoices';
import { openParcelPhotos, photoTypeOfTab } from '@/business/components/parcel/parcelPhotos';
import { useFetchParcels } from '@/business/components/parcel/useFetchParcels';
import { getUserStatusAction } from '@/business/domain/account/accountApi';
import { useTabShown } from '@/business/domain/homeTabs';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { ParcelTab, Tab } from './ParcelTab';

/** The tab has rendered by then. */
const openingTime = 400;

export function useParcelTab() {
  const userId = useStationId();
  const ask = useAsk();
  const { openPhotosTo } = usePageActions({ openPhotosTo: openParcelPhotos });
  const { pushTo } = useNavigation();
  const selectDates = useSelectDates({ acrossMonths: true });
  const fetchParcels = useFetchParcels();
  // One instance for as long as the component is mounted; it keeps the `fetchParcels` of the first
  // render.
  const [tab] = useState(() => new ParcelTab(fetchParcels));
  const state = useSyncExternalStore(tab.subscribe, tab.getState);
  // The days are a store of their own, so they need their own subscription for a new range to be
  // rendered.
  const { range } = useSyncExternalStore(tab.days.subscribe, tab.days.getState);
  const totalCount = useRecords(tab.searchList).reply?.count ?? 0;
  const menu = useRef<AnimatedDropMenuHandle>(null);
  // A ref, since the menu is moved through its handle and nothing rendered depends on this.
  const isMenuShown = useRef(false);
  const { shelfPicker, shelfColumns, openShelves } = useShelfChoice({ keepsShelves: true });
  const openCompanies = useCompanyChoice(tab.chooseCompany);

  const load = () => {
    // Within two seconds of a turn by "hhh", `show` returns false, and the account's status isn't
    // asked for either. A failure of that request goes to `passOnFault` and doesn't hold up the
    // list.
    if (tab.show()) ask(getUserStatusAction, { userPwd: apiDeps.userPwd, userId }).catch(passOnFault);
  };
  useTimeout(load, openingTime, useTabShown('parcel'));

  const showMenu = (next: boolean) => {
    // `hideMenu` is called before nearly everything, mostly with the menu already closed; such
    // repeats end here and don't reach the handle.
    if (next === isMenuShown.current) return;
    isMenuShown.current = next;
    if (next) menu.current?.showMenu();
    else menu.current?.hiddenMenu();
  };
  const hideMenu = () => showMenu(false);
  // Loads at once with an overlay, however recently the tab was loaded.
  useDeviceEvent('refreshList', () => void tab.load());
  useDeviceEvent('hhh', place => tab.turnTo(place));
  useDeviceEvent('onSelectedTab', hideMenu);

  const open = (...target: TargetArgs) => {
    hideMenu();
    void pushTo(targetOf(...target));
  };
  // `dayCount` goes along so that the next page can tell a range counted back from today from
  // calendar dates, where it is undefined.
  const days = { ...range, dayCount: state.dayCount };
  // The keys must equal the menu titles in `tabs`; a title without an entry here does nothing when
  // pressed.
  const menuPages: Record<string, () => void> = {
    // This title is in the menus of two tabs, so the tab decides which page opens.
    批量处理: () =>
      state.topMenuFilterIndex === Tab.waiting
        ? open('OutBoundHandle', { title: '待出库', ...days })
        : open('ProblemHandlePage', { title: '问题件', ...days }),
    签收不出库: () => open('SignNoOutputPage', { ...days, selectCompany: state.selectCompany }),
    统计: () => open('PickupGoodsStatisticsPage', { parcelStatus: 1, ...tab.statisticsMonth }),
  };

  return {
    tab,
    state,
    range,
    totalCount,
    menu,
    hideMenu,
    toggleMenu: () => showMenu(!isMenuShown.current),
    shelfPicker,
    shelfColumns,
    open,
    // Hands over a shallow copy, so that replacing a field there leaves the list's record alone.
    openDetail: (parcel: ParcelRecord) => open('ParcelDetailPage', { detailData: { ...parcel }, type: 'refresh' }),
    openDates() {
      hideMenu();
      // A range that starts too early is refused in `chooseDates`, and the list stays as it is.
      selectDates(range, tab.chooseDates);
    },
    openCompanies() {
      hideMenu();
      openCompanies();
    },
    openMenuPage: ({ title }: { title: string }) => menuPages[title]?.(),
    openFilter() {
      hideMenu();
      tab.openFilter();
    },
    openShelves() {
      hideMenu();
      openShelves();
    },
    openPhotos({
      parcelId,
      arriveTimestamp,
      inAccount = '',
      outTimestamp,
      lastTimestamp,
      outAccount = '',
      stationName = '',
    }: ParcelRecord) {
      // The tab decides the type, and the type the caption: type 2 tells when and by whom the
      // parcel was taken in, the others when and by whom it was handed out. There `lastTimestamp`
      // steps in if `outTimestamp` is missing or 0.
      const type = photoTypeOfTab(state.topMenuFilterIndex);
      const lines =
        type === 2
          ? ([`入库时间${dateFormatFunc(arriveTimestamp)}`, `操作人:${inAccount}`, stationName] as const)
          : ([
              `出库时间:${dateFormatFunc(outTimestamp || lastTimestamp)}`,
              `操作人:${outAccount}`,
              stationName,
            ] as const);
      void openPhotosTo({ stationId: userId, parcelId, type, lines });
    },
  };
}
