/*
 * Offers the learning articles as a category bar, as lists of cards and as an HTML page for one
 * article, and picks the banners of a category. Lists and page draw on the same array and derive
 * cover and date through the same helpers, so a card and its page agree.
 */
import dayjs from 'dayjs';
import type { LearnArticle, LearnArticles, LearnCategory } from '@/business/domain/types/learning';
import type { Call } from '@/station/plumbing/call';
import { editionOf, layout } from '@/station/plumbing/layout';
import { signedStation, unsigned } from '@/station/plumbing/reports';
import type { Page } from '@/station/plumbing/topic';
import { helpAddress } from '@/station/topics/help/help';
import { articles, categories } from './articles';

type Article = (typeof articles)[number];

/**
 * A path from the root: the page uses it as it is, while the lists put the origin before it.
 */
const coverPath = ({ cover }: Article) => `/topics/learning/files/${cover}.png`;
/**
 * Six days further back for each id: the first article is dated 6 days before the fixed moment,
 * the tenth 60 days. A higher id is therefore older.
 */
const published = ({ id }: Article) => dayjs('2026-12-20 10:00').subtract(id * 6, 'day');

/**
 * Keeps the order of the array, which is newest first because the dates fall as the ids rise.
 */
const listed = ({ origin }: Call, fits: (article: Article) => boolean): LearnArticle[] =>
  articles.filter(fits).map(article => ({
    id: article.id,
    title: article.title,
    subIntro: article.subIntro ?? '',
    coverSrc: origin + coverPath(article),
    addTime: published(article).unix(),
  }));

/**
 * Recommendations come as one object with two lists, a category as an array of one object with
 * articles alone. For cateId 1 or an unknown one, that object holds an empty list.
 */
export const discoverApi = {
  'discover/discoverApi/queryNavigationBar.do': (): LearnCategory[] =>
    categories.map(({ cateId, cateName }) => ({ cateId, cateName })),

  'discover/discoverApi/queryRecommendInfo.do': (call: Call): LearnArticles => ({
    video: listed(call, ({ recommendedAs }) => recommendedAs === 'video'),
    article: listed(call, ({ recommendedAs }) => recommendedAs === 'article'),
  }),

  'discover/discoverApi/queryCateInfoForCate.do': (call: Call): LearnArticles[] => [
    { article: listed(call, ({ cateId }) => cateId === call.number('cateId')) },
  ],
};

/**
 * A banner may belong to several categories: 1 gets wechat and intercept, 5 gets labels alone. One
 * without help leads to a fixed page under the same origin instead of a help page.
 */
const banners = [
  { cateIds: [1, 4, 7], picture: 'wechat', title: '微信通知不花短信费', help: 'savingTips' },
  { cateIds: [1, 2], picture: 'intercept', title: '入库拦截，一扫就提醒', help: 'instructions' },
  { cateIds: [5, 6], picture: 'labels', title: '标签纸年终补货' },
];

/** The banner of a category. */
export const learningAds = (call: Call) =>
  banners
    .filter(({ cateIds }) => cateIds.includes(call.number('cateId')))
    .map(({ picture, title, help }) => ({
      title,
      url: help ? helpAddress(call.origin, help) : `${call.origin}/m/wx-auth/index.html`,
      bannerPicUrl: `${call.origin}/banners/${picture}.png`,
    }));

export const articlePage: Page = (platform, address) => {
  // A missing id becomes 0 and a text NaN; neither matches, as ids start at 1, and the page is
  // then undefined.
  const article = articles.find(({ id }) => id === Number(address.searchParams.get('id')));
  if (!article) return undefined;
  const text = `<article><h1>${article.title}</h1><p class="faint">${published(article).format('YYYY-MM-DD')}</p>
    <img src="${coverPath(article)}" alt=""><p>${article.subIntro ?? ''}</p>
    <ol>${article.steps.map(step => `<li>${step}</li>`).join('')}</ol></article>`;
  return layout(article.title, `<main>${signedStation(platform, address) ? text : unsigned}</main>`, {
    colour: editionOf(address).colour,
    extraStyle: 'img{width:100%;height:160px;object-fit:cover;border-radius:4px}ol{padding-left:20px}',
  });
};
