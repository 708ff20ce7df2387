import { use, useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { useActions } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { BannerView } from '@/business/components/banner/BannerView';
import { openFunction } from '@/business/domain/inbound/openFunction';
import { getAppIndexPopupAction, type PopupRecord } from '@/business/domain/popupApi';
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
import { TipsScroller, type Tip } from './TipsScroller';
import { useHomeCounts } from './useHomeCounts';
import { useHomeLinks } from './useHomeLinks';

/** The home tab: the day's counts, the ways into the work, and news. */
export function TovikView({ selectTabPress }: { selectTabPress: (filter: ParcelFilter) => void }) {
  const isShown = use(ShownContext);
  const userInfo = useShownSelector(({ user }) => user.userInfo);
  const menuList = useShownSelector(({ menu }) => menu.menuList);
  const waitNum = useShownSelector(({ queueTask }) => queueTask.waitNum);
  const adList = useShownSelector(({ homePage }) => homePage.adList);
  const { userId = '', stationName } = userInfo;
  const counts = useHomeCounts(userId);
  const { parcelInputNum, parcelOutputNum, parcelUnusualNum, parcelStockNum } = counts.todayPacelCount;
  const [tip, setTip] = useState<Tip[]>([]);
  const [popList, setPopList] = useState<PopupRecord[]>([]);
  const { loadForWorkTo, startWorkTo, goPageByParams, loadTips, loadPopups } = useActions({
    loadTips: getRotationPushRecordByIdAction,
    loadPopups: getAppIndexPopupAction,
    loadForWorkTo: loadForWork,
    startWorkTo: startWork,
    goPageByParams: openFunction,
  });
  const { shareModal, menuPress, adPress, tipPress, goWebView } = useHomeLinks(userId);

  const start = useEffectEvent(() => {
    void loadTips({ userId, rotationType: 1, callback: tips => Array.isArray(tips) && setTip(tips) });
    void loadForWorkTo(userId);
    void loadPopups({ stationId: userId, callback: offered => void choosePopups(userInfo, offered).then(setPopList) });
    void startWorkTo(userInfo);
  });
  useEffect(() => start(), []);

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
        onCancel={() => setPopList(([, ...left]) => left)}
        goWebView={(link, buttonText) => void goWebView(link, buttonText)}
        hiddenModal={() => setPopList([])}
      />
      {shareModal}
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  content: { paddingBottom: 30 },
  /** The header's colour goes on behind the first card, also while the content is pulled down. */
  ground: { position: 'absolute', top: -500, left: 0, right: 0, height: 555 },
  tips: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: ThemeColors.lineColor },
  banner: { marginTop: 10, marginHorizontal: 15 },
});
