/*
 * Shows yesterday's free SMS and one card for each entry of `ads`, with the views used today
 * against the daily limit. The page itself holds only the state of the rules dialog: counting,
 * limiting and starting ads happen in useAdViews, whose `counts` redraw the cards when a view is
 * recorded. Tapping a picture hands the whole ad entry to `start`, and the income row leads on to
 * the page where the earnings are transferred.
 */
import { useState } from 'react';
import { Image, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { adsADay } from '@/business/domain/adViews';
import { ThemeColors } from '@/common/base/theme';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { NavRightButton } from '@/common/components/page/NavBar';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { getYesterdayAdViewIncomeAction } from './adApi';
import { ads, useAdViews } from './useAdViews';

/**
 * Joined with a blank line between the entries when the dialog shows them, so each entry is a
 * paragraph of its own.
 */
const rules = [
  '您只要每天浏览广告，就会获得一笔相应的报酬，浏览广告越多，获得收益越多。',
  '本广告平台有一定的监督机制，若发现有借助软件进行作弊，将取消近期所有的收益，账户锁定，不可再次参与活动。',
  '点击赚钱要有耐心，坚持不懈，才能取得更多的收益。',
  '看广告获取免费短信可转出到"我-可消费金额-免费短信"。广告收益满一定额度也可转到可提现账号。',
];

/** Ads that earn free SMS. */
export default function AdProfitPage() {
  const userId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  // `counts` may lack a kind, as it does before the stored counts are read; the card then shows 0.
  const { counts, start } = useAdViews();
  // Undefined until the reply has come, so the row shows 0条 in the meantime and also when the
  // reply lacks the figure.
  const { data: yesterday } = useLoad(() => ask(getYesterdayAdViewIncomeAction, { userId }));
  const [showsRules, setShowsRules] = useState(false);
  // The band at the top appends 14 to this colour as an alpha pair: hex 14 is 20 of 255, about 8 %
  // opacity. That works only while the theme colour is written as # and six hex digits.
  const themed = { color: ThemeColors.getThemeColor() };

  return (
    <ScrollPage title="点点赚" right={<NavRightButton title="规则说明" onPress={() => setShowsRules(true)} />}>
      <View style={styles.underBand}>
        <Text style={[styles.band, themed, { backgroundColor: `${themed.color}14` }]}>
          点击查看广告，边娱乐边赚钱，看的越多赚的越多～
        </Text>
      </View>
      <SettingGroup
        rows={[
          {
            title: '昨日获取免费短信',
            contentEl: <Text style={[styles.title, themed]}>{yesterday?.yesterdayAdViewSms ?? 0}条</Text>,
            onPress: () => void pushTo({ page: 'AdProfitPageMoneyPage' }),
          },
        ]}
      />
      {ads.map(ad => (
        <View key={ad.kind} style={styles.ad}>
          <View style={styles.head}>
            <Text style={[styles.title, styles.shrinks]}>
              {ad.title}
              <Text style={[styles.subTitle, themed]}>(观看即可，无需下载)</Text>
            </Text>
            <Text style={styles.count}>{`次数：${counts[ad.kind] ?? 0}/${adsADay}次`}</Text>
          </View>
          <TouchableOpacity onPress={() => start(ad)} accessibilityRole="button" accessibilityLabel={ad.title}>
            <Image style={styles.picture} source={{ uri: ad.picture }} />
          </TouchableOpacity>
        </View>
      ))}
      <AlertDialog
        visible={showsRules}
        title="风险提示"
        onCancel={() => setShowsRules(false)}
        button={[{ text: '知道了' }]}
        content={rules.join('\n\n')}
        inputStyle={styles.rules}
      />
    </ScrollPage>
  );
}

/**
 * In `head` the title may shrink and the count may not, so a long title wraps instead of pushing
 * the count off the row. The picture has no height of its own: it follows from the width, 460 wide
 * giving 100 high.
 */
const styles = StyleSheet.create({
  underBand: { backgroundColor: 'white' },
  band: { padding: 10, fontSize: 13, lineHeight: 18 },
  ad: { gap: 10, marginTop: 10, paddingHorizontal: 10, paddingVertical: 15, backgroundColor: 'white' },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
  shrinks: { flexShrink: 1 },
  subTitle: { fontSize: 11, fontWeight: '400' },
  count: { flexShrink: 0, fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  picture: { aspectRatio: 4.6, borderRadius: 10, backgroundColor: ThemeColors.defaultBackgroundColor },
  rules: { fontSize: 14, lineHeight: 20, textAlign: 'left' },
});
