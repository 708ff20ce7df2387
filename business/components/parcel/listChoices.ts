import { useRef, useState } from 'react';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useDeviceEvent } from '@/app/navigation/usePageEvent';
import type { ExpressCompany } from '@/app/store/companyRecords';
import type { PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { useQueryShelf } from '@/business/components/shelf/useShelves';
import type { ParcelListQuery } from '@/business/domain/types/parcelData';
import type { ShelfInfo } from '@/business/domain/types/shelf';
import { filterFields, getSortStatusList, isDeliveryChosen, tapOption, type FilterSelection } from './listFilters';
import { shelfColumns } from './shelfWheels';

/** Returns the press handler that opens the list of companies. Its "全部" chooses none. */
export function useCompanyChoice(choose: (company?: ExpressCompany) => void) {
  const { pushTo } = useNavigation();
  useDeviceEvent('getAllData', () => choose());
  return () => void pushTo({ page: 'ExpressCompanyPage', params: { selectCallBack: choose } });
}

/** The station's shelves for a `PickerPanel`, asked for each time unless the page keeps them. */
export function useShelfChoice({ keepsShelves = false } = {}) {
  const queryShelf = useQueryShelf();
  const shelfPicker = useRef<PickerPanelHandle>(null);
  const [shelves, setShelves] = useState<ShelfInfo[]>([]);
  const openShelves = useSubmit(async () => {
    const loaded = keepsShelves && shelves.length ? shelves : await queryShelf();
    if (loaded.length) setShelves(loaded);
    shelfPicker.current?.show(); // takes the columns up a moment later
  });
  return { shelfPicker, shelfColumns: shelfColumns(shelves), openShelves };
}

interface FilterChoice {
  /** Which groups are offered, see `getSortStatusList`. */
  type: string;
  /** What is marked at first, and after "重置". */
  firstChoices?: FilterSelection;
  closesOnReset?: boolean;
}

/** The chips of a `FilterPanel`; they narrow the list once they are confirmed. */
export function useFilterChoice({ type, firstChoices, closesOnReset }: FilterChoice) {
  const [chosen, setChosen] = useState<FilterSelection>();
  const [filterParams, setFilterParams] = useState<Partial<ParcelListQuery>>({});
  const [isShowFilterView, setShown] = useState(false);
  const sortName = chosen ?? firstChoices ?? {};
  const close = () => setShown(false);
  return {
    filterParams,
    isOn: Object.values(filterParams).some(Boolean),
    open: () => setShown(true),
    clear() {
      setChosen(undefined);
      setFilterParams({});
    },
    panelProps: (onConfirm: () => void) => ({
      visible: isShowFilterView,
      buttons: getSortStatusList({ type, other: isDeliveryChosen(sortName) ? 'sendOn' : '' }),
      selected: sortName,
      onTouchedItemIndex: (code: string, group: string) => setChosen(tapOption(sortName, code, group)),
      hiddenPress: close,
      onCancel: close,
      cancelOrConfirmPress(choice: 'cancel' | 'confirm') {
        if (choice === 'confirm' || closesOnReset) close();
        if (choice === 'cancel') return setChosen(undefined);
        setFilterParams(filterFields(sortName));
        onConfirm();
      },
    }),
  };
}
