/*
 * Lists the shelves with their counts and starts a check from a row. A search narrows the list,
 * either typed or read from a shelf's label by a terminal. A row's button hands its place to
 * `toScanPage` from `useStartCheck`, which also supplies the dialog's state and the `goOn` behind
 * its yes.
 */
import { useState } from 'react';
import { scanField } from '@/app/device/scanField';
import { useTerminalScan } from '@/app/device/scanBroadcast';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import { ListSearch } from '@/business/components/parcel/ListSearch';
import { selectEveryShelfNumberAction } from './checkApi';
import { LoadedList } from './LoadedList';
import { ShelfRow } from './ShelfRow';
import { useSearchText } from './useSearchText';
import { useStartCheck } from './useStartCheck';

/** Where a stock check begins: the whole stock, a shelf or one of its layers. */
export default function InventoryScopePage() {
  const userId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  const search = useSearchText();
  // Holds the code of a single shelf, so opening one closes the one before. Undefined means that
  // all are closed.
  const [expanded, setExpanded] = useState<string>();
  const { toScanPage, goOn, dialog } = useStartCheck();
  // Spreading an empty text adds nothing, so without a search the request has no `shelfCode` at
  // all. A missing reply becomes an empty list.
  const shelves = useLoad(
    async () =>
      (await ask(selectEveryShelfNumberAction, { userId, ...(search.text && { shelfCode: search.text }) })) ?? [],
    { key: search.turn },
  );
  // Labels of any other type are ignored. Only the part before the first dash is searched for,
  // since the search is by shelf: a label reading '12-3' searches for '12'.
  useTerminalScan(message => {
    if (scanField(message, 'type') === 'hj') search.searchFor(scanField(message, 'barcode').split('-')[0] ?? '');
  });

  return (
    <Page
      title="选择盘点范围"
      right={<NavRightButton title="盘点记录" onPress={() => void pushTo({ page: 'InventoryRecordPage' })} />}
    >
      <ListSearch placeholder="请输入货架号" keyboardType="number-pad" {...search.fieldProps} />
      <LoadedList
        loaded={shelves}
        renderItem={({ item }) => (
          <ShelfRow
            shelf={item}
            isExpanded={item.shelfCode === expanded}
            toggle={() => setExpanded(item.shelfCode === expanded ? undefined : item.shelfCode)}
            start={toScanPage}
          />
        )}
      />
      <AlertDialog
        {...dialog}
        hiddenTitle
        button={[{ text: '否' }, { text: '是', textStyle: { color: ThemeColors.getThemeColor() }, onPress: goOn }]}
      />
    </Page>
  );
}
