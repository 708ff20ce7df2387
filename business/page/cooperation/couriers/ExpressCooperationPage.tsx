/*
 * Lists the couriers of a station by the state of their cooperation and offers the code by which
 * new ones can ask. `show` is the one way to fill the list: it marks the tab and opens the records
 * for that tab's state. It runs when a tab is picked and whenever the page comes into view.
 */
import { useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { usePageFocus } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { queryCooperationExpressAction } from '@/business/domain/company/cooperationApi';
import { RecordList } from '@/common/components/lists/RecordList';
import { usePagedRecords } from '@/common/components/lists/usePagedRecords';
import { IconButton } from '@/common/components/inputs/IconButton';
import { Page } from '@/common/components/page/Page';
import { WhiteTabs } from '@/common/components/page/WhiteTabs';
import { CodeCardDialog } from './CodeCardDialog';
import { CooperationRow } from './CooperationRow';
import { branchState } from './terms';

const pageSize = 10;
/**
 * `state` is sent as `branchState`, so a tab's place in this table decides what it reads.
 */
const tabs = [
  { title: '已合作', state: branchState.cooperated },
  { title: '审核中', state: branchState.checkPending },
  { title: '已取消', state: branchState.disCooperated },
];

/** The couriers who work with the station, want to, or did. */
export default function ExpressCooperationPage() {
  const userId = useStationId();
  const ask = useAsk();
  const [tab, setTab] = useState(0);
  const [showsCard, setShowsCard] = useState(false);
  const records = usePagedRecords({
    pageSize,
    fetchPage: async (curPage, state: string) => {
      const reply = await ask(queryCooperationExpressAction, { pageSize, curPage, userId, branchState: state });
      // A reply without a list gives an empty page.
      return { rows: reply?.resultList ?? [] };
    },
    keyOf: row => row.id,
  });
  // The state is taken from the index given, as `tab` still holds the former value during this
  // call.
  const show = (index: number) => {
    setTab(index);
    void records.open(tabs[index]!.state);
  };
  // Reads the selected tab again on return from the detail page. A courier who was accepted or
  // cancelled there would otherwise stay under the old tab.
  usePageFocus({ componentWillAppear: () => show(tab) });
  return (
    <Page
      title="快递合作"
      right={<IconButton name="qr" label="合作码" onPress={() => setShowsCard(true)} />}
      hasBottomInset
    >
      <WhiteTabs titles={tabs.map(({ title }) => title)} selected={tab} onSelect={show} />
      <RecordList
        records={records}
        emptyTitle="暂无相关信息~"
        keyExtractor={row => String(row.id)}
        renderRow={({ item }) => <CooperationRow row={item} />}
      />
      <CodeCardDialog visible={showsCard} onClose={() => setShowsCard(false)} />
    </Page>
  );
}
