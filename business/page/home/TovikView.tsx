/*
 * Puts the home tab together: it reads the store, starts the loads and passes the results with
 * their callbacks to the cards. Store values come through `useShownSelector`, so changes to them
 * wait while another page covers the tab. The same flag stops the tips and the banner, takes the
 * status bar setting out of the tree and holds the popups back. The popups still to be shown are
 * kept in this component, and the modal only asks for their removal.
 */
import { use } from 'react';
import { ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useActions } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { BannerView } from '@/business/components/banner/BannerView';
import { openFunction } from '@/business/domain/inbound/openFunction';
import { getAppIndexPopupAction } from '@/business/domain/popupApi';
import { getRotationPushRecordByIdAction } from '@/business/domain/setting/configApi';
import { card } from './card';
import { HomeHeader } from './HomeHeader';
import { HomePopupModal } from './HomePopupModal';
import { MenuGrid } from './MenuGrid';
import { NoticeCounters } from './NoticeCounters';
import { choosePopups } from './popups';
import { ShortcutBar } from './ShortcutBar';
import { ShownContext, useShownSelector } from './ShownContext';
import { loadForWork, startWork } from './stationStart';
import { StatisticsCard } from './StatisticsCard';
import type { ParcelFilter } from './tabs';
import { TipsScroller } from './TipsScroller';
import { useHomeCounts } from './useHomeCounts';
import { useHomeLinks } from './useHomeLinks';

/** The home tab: the day's counts, the ways into the work, and news. */
export function TovikView({ selectTabPress }: { selectTabPress: (filter: ParcelFilter) => void }) {
  const isShown = use(ShownContext);
  const userInfo = useShownSelector(({ user }) => user.userInfo);
  const menuList = useShownSelector(({ menu }) => menu.menuList);
  const waitNum = useShownSelector(({ queueTask }) => queueTask.waitNum);
  const adList = useShownSelector(({ homePage }) => homePage.adList);
  // Without a user id the hooks and loads below get an empty string, not undefined.
  const { userId = '', stationName } = userInfo;
  // The counts are handed whole to `NoticeCounters` and in single values to the other cards.
  const counts = useHomeCounts(userId);
  // Taking these apart needs `todayPacelCount` to be an object from the first render on; undefined
  // would throw here.
  const { parcelInputNum, parcelOutputNum, parcelUnusualNum, parcelStockNum } = counts.todayPacelCount;
  const ask = useAsk();
  const { loadForWorkTo, startWorkTo, goPageByParams } = useActions({
    loadForWorkTo: loadForWork,
    startWorkTo: startWork,
    goPageByParams: openFunction,
  });
  // `shareModal` is an element that this view must render itself, which it does at the end of its
  // tree.
  const { shareModal, menuPress, adPress, tipPress, goWebView } = useHomeLinks(userId);

  const { data: tips } = useLoad(() => ask(getRotationPushRecordByIdAction, { userId, rotationType: 1 }));
  // Anything but a list, such as undefined before the answer arrives, counts as no tips, so
  // `tip.length` can be read at once.
  const tip = Array.isArray(tips) ? tips : [];
  useLoad(() => loadForWorkTo(userId));
  const { data: popList = [], setData: setPopList } = useLoad(async () =>
    choosePopups(userInfo, await ask(getAppIndexPopupAction, { stationId: userId })),
  );
  useLoad(() => startWorkTo(userInfo));

  // Popups leave the list from the front: with three waiting, a cancel leaves the last two, while
  // `hiddenModal` drops them all. While the tab is covered the modal gets an empty list but
  // `popList` stays as it is, so the rest come up when the tab shows again. The StatusBar element
  // likewise exists only while the tab is seen, so it doesn't set the style for a covering page.
  return (
    <View style={styles.tab}>
      {isShown && <StatusBar barStyle="light-content" />}
      <HomeHeader noticeCount={counts.noticeCount} />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={[styles.ground, { backgroundColor: ThemeColors.getThemeColor() }]} />
        <StatisticsCard
          storeName={stationName ?? ''}
          inNum={parcelInputNum}
          outNum={parcelOutputNum}
          problemNum={parcelUnusualNum}
          inventoryNum={parcelStockNum}
          press={target => void goPageByParams(target)}
          selectTabPress={selectTabPress}
        />
        <ShortcutBar press={target => void goPageByParams(target)} unPrintNum={counts.unPrintNum} />
        <NoticeCounters counts={counts} />
        <View style={card}>
          <TipsScroller
            whenRender={tip.length > 0}
            tipsData={tip}
            onTipPress={tipPress}
            isPaused={!isShown}
            style={styles.tips}
          />
          <MenuGrid
            menuList={menuList}
            openPickup={counts.openPickup}
            waitNum={waitNum}
            abnormalCount={counts.abnormalCount}
            onPress={entry => void menuPress(entry)}
          />
        </View>
        <View style={styles.banner}>
          <BannerView adList={adList} onPress={(_, ad) => adPress(ad)} isPaused={!isShown} />
        </View>
      </ScrollView>
      <HomePopupModal
        popList={isShown ? popList : []}
        onCancel={() => setPopList((shown = []) => shown.slice(1))}
        goWebView={(link, buttonText) => void goWebView(link, buttonText)}
        hiddenModal={() => setPopList(() => [])}
      />
      {shareModal}
    </View>
  );
}

/**
 * `ground` begins 500 above the content and is 555 high, so it ends 55 below the content's top. It
 * scrolls along and, as the first child, lies behind the cards.
 */
const styles = StyleSheet.create({
  tab: { flex: 1 },
  content: { paddingBottom: 30 },
  /** The header's colour goes on behind the first card, also while the content is pulled down. */
  ground: { position: 'absolute', top: -500, left: 0, right: 0, height: 555 },
  tips: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: ThemeColors.lineColor },
  banner: { marginTop: 10, marginHorizontal: 15 },
});
