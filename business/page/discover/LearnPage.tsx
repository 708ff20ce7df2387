/*
 * Loads the categories, then the ads and the articles of the chosen one. Both of these loads share
 * one key, made from the number of tab presses, so they always start together. Until the
 * categories have come they yield nothing. A press on an article opens its detail page, and a
 * press on an ad opens its link if it has one.
 */
import { use, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { dateFormatFunc } from '@/app/format/dates';
import { formatArray } from '@/app/format/json';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { PageContext, useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { BannerView } from '@/business/components/banner/BannerView';
import { queryOtherAdListAction } from '@/business/domain/adList';
import type { LearnArticle } from '@/business/domain/types/learning';
import { appNameAlias } from '@/common/base/edition';
import { ThemeColors } from '@/common/base/theme';
import { ResizeImage } from '@/common/components/media/images';
import { Page } from '@/common/components/page/Page';
import { WhiteTabs } from '@/common/components/page/WhiteTabs';
import { HorizontalLine } from '@/common/components/rows/lines';
import { TouchRow } from '@/common/components/rows/TouchRow';
import { queryCateInfoForCateAction, queryNavigationBarAction, queryRecommendInfoAction } from './discoverApi';

/** The platform's articles by category; the first tab holds its recommendations. */
export default function LearnPage() {
  const stationId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  const { isTop } = use(PageContext);
  const { data: categories = [] } = useLoad(async () => (await ask(queryNavigationBarAction, {})) ?? []);
  // The tab and the count change in one step, so a press causes one new key and not two. Counting
  // presses also makes a second press on the same tab fetch again.
  const [{ tab, presses }, setChoice] = useState({ tab: 0, presses: 0 });
  const category = categories[tab];
  // While there is no category, neither load sends a request, so `-1` goes out only for a category
  // that came without an id.
  const cateId = category?.cateId ?? '-1';

  // The position of the tab decides, not the category's id. A category's reply is a list of which
  // the first element holds the articles; the recommendations come as one object, with videos
  // placed before articles.
  async function fetchArticles() {
    if (tab > 0) return formatArray((await ask(queryCateInfoForCateAction, { cateId, stationId }))?.[0]?.article);
    const recommended = await ask(queryRecommendInfoAction, { stationId });
    return [...formatArray(recommended?.video), ...formatArray(recommended?.article)];
  }
  // The key goes from 'none' to 0 when the categories arrive, which starts the first load, and
  // then to 1, 2 and so on with each press.
  const onEachPress = { key: category ? presses : 'none' };
  const { data: ads } = useLoad(
    async () => category && ask(queryOtherAdListAction, { cateId: String(cateId) }),
    onEachPress,
  );
  const { data: articles } = useLoad(async () => category && fetchArticles(), onEachPress);

  // The banner's key joins the addresses of its ads, so another set of ads mounts a new banner,
  // while the same set keeps the one in place. It pauses while another page lies on top.
  return (
    <Page title={`${appNameAlias}学堂`} ground="white" hasBottomInset>
      <WhiteTabs
        titles={categories.map(({ cateName }) => cateName)}
        selected={tab}
        onSelect={index => setChoice({ tab: index, presses: presses + 1 })}
      />
      <ScrollView>
        <View style={!!ads?.length && styles.banner}>
          <BannerView
            key={ads?.flatMap(({ uri, url }) => [uri, url]).join()}
            adList={ads}
            isPaused={!isTop}
            onPress={(_, { url }) => url && void pushTo({ page: 'WebviewHelper', params: { uri: url } })}
          />
        </View>
        {articles?.map((articelInfo, index) => (
          <ArticleRow
            key={index}
            article={articelInfo}
            onPress={() => void pushTo({ page: 'LearnDetailPage', params: { articelInfo } })}
          />
        ))}
      </ScrollView>
    </Page>
  );
}

const ArticleRow = ({ article, onPress }: { article: LearnArticle; onPress: () => void }) => (
  <TouchRow style={styles.row} onPress={onPress}>
    <ResizeImage style={styles.cover} source={{ uri: article.coverSrc }} resizeMode="contain" />
    <View style={styles.texts}>
      <Text style={styles.title} numberOfLines={1}>
        {article.title}
      </Text>
      {!!article.subIntro && (
        <Text style={styles.intro} numberOfLines={1}>
          {article.subIntro}
        </Text>
      )}
      <Text style={styles.date}>{dateFormatFunc(article.addTime, 'YYYY-MM-DD')}</Text>
    </View>
    <HorizontalLine bottom={0} left={15} right={15} />
  </TouchRow>
);

/**
 * `marginTop: 'auto'` pushes the date to the lower edge of the text column, so it stays in line
 * with the cover's foot whether or not there is an intro.
 */
const styles = StyleSheet.create({
  banner: { paddingHorizontal: 15, paddingTop: 10 },
  row: { flexDirection: 'row', gap: 10, paddingHorizontal: 15, paddingVertical: 10 },
  cover: { width: 100, height: 80, borderRadius: 4 },
  texts: { flex: 1, gap: 3 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
  intro: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  date: { marginTop: 'auto', fontSize: 12, lineHeight: 18, color: ThemeColors.fontGray },
});
