/*
 * Lays out the counter page: search, tabs, list, shortcuts, bar and dialogs all read one state and
 * call one counter, so a change made in one part shows in the others. The page itself only keeps
 * whether its menu of other ways to hand out is open.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { PlainRouteName } from '@/app/navigation/targets';
import { useNavigation } from '@/app/navigation/hooks';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { Page } from '@/common/components/page/Page';
import { DropDownMenu } from '@/common/components/pickers/DropDownMenu';
import { Icon } from '@/common/components/media/Icon';
import { NavRightButton } from '@/common/components/page/NavBar';
import { PageTabs } from '@/common/components/page/PageTabs';
import { CounterBar } from './CounterBar';
import { CounterDialogs } from './CounterDialogs';
import { CounterList } from './CounterList';
import { CounterSearch } from './CounterSearch';
import { CounterTab, topMenuArray } from './PickupCounter';
import { Shortcuts } from './Shortcuts';
import { usePickupCounter } from './usePickupCounter';

/**
 * Both come from the route and may be absent. Only the exact text "no" in isFirst counts as coming
 * from the queue; undefined or anything else doesn't.
 */
interface PickupParams {
  combinedNo?: string;
  /** "no" when the queue page opened this one. */
  isFirst?: string;
}

/**
 * The menu shows the titles in this order and answers with a position, so position 1 opens the
 * second entry's page. Adding an entry here is enough to offer it.
 */
const otherWays: { title: string; page: PlainRouteName }[] = [
  { title: '拍照出库', page: 'PhotographOutGoodsPage' },
  { title: '问题件', page: 'QuestionPhotographOutGoodsPage' },
];

/** The counter: finds what a recipient has come for, and hands it out. */
export default function HomePickupGoodsPage({ combinedNo, isFirst }: PickupParams) {
  // A given number is handed to the counter, and the field then doesn't take the focus. Without
  // one, or with an empty one, the keyboard is wanted at once.
  const { counter, state, openPhotos, takeSelf } = usePickupCounter(combinedNo);
  const [showMenu, setShowMenu] = useState(false);
  const { pushTo } = useNavigation();
  // The one source for the tab: it selects the tab's head and decides whether the menu button is
  // there, which is only among waiting parcels.
  const tab = state.topMenuFilterIndex;
  return (
    <Page
      title="出库"

      right={
        <NavRightButton
          whenRender={tab === CounterTab.waiting}
          style={styles.more}
          contentEl={<Icon name="dots" size={24} color={ThemeColors.titleColor} aria-label="更多" />}
          onPress={() => setShowMenu(true)}
        />
      }
    >
      <CounterSearch
        counter={counter}
        combinedNo={state.combinedNo}
        searchTitle={state.searchTitle}
        startsTyping={!combinedNo}
      />
      <PageTabs tabs={topMenuArray} selected={tab} onPress={index => void counter.chooseTab(index)} />
      <View style={styles.list}>
        <CounterList counter={counter} state={state} openPhotos={openPhotos} takeSelf={takeSelf} />
        <Shortcuts isFromQueue={isFirst === 'no'} />
      </View>
      <CounterBar counter={counter} state={state} />
      <CounterDialogs counter={counter} state={state} />
      <DropDownMenu
        visible={showMenu}
        position="right"
        titles={otherWays.map(({ title }) => title)}
        onCancel={() => setShowMenu(false)}
        onTouchedItemIndex={place => {
          setShowMenu(false);
          // The index is checked because it may lie outside the list, in which case the menu just
          // closes.
          const way = otherWays[place];
          if (way) void pushTo({ page: way.page });
        }}
      />
    </Page>
  );
}

const styles = PlatformStyleSheet.create({
  more: { width: 44, marginRight: 4 },
  list: { flex: 1 },
});
