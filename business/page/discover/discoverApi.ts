/*
 * Defines the requests for the learning articles, each as a plain call and as one wrapped in
 * `callWithLoading`. LearnPage asks the wrapped ones.
 */
import { createApi, createListApi } from '@/app/request/createApi';
import { callWithLoading } from '@/app/store/loading';
import type { Id, StationRequest } from '@/business/domain/types/ids';
import type { LearnArticles, LearnCategory } from '@/business/domain/types/learning';

export const queryNavigationBarApi = createListApi<object, LearnCategory>('discover/discoverApi/queryNavigationBar.do');
export const queryNavigationBarAction = callWithLoading(queryNavigationBarApi);

export const queryCateInfoForCateApi = createListApi<StationRequest & { cateId: Id }, LearnArticles>(
  'discover/discoverApi/queryCateInfoForCate.do',
);
export const queryCateInfoForCateAction = callWithLoading(queryCateInfoForCateApi);

/**
 * Unlike the other two, this reply is a single object, from which LearnPage reads `video` and
 * `article`.
 */
export const queryRecommendInfoApi = createApi<StationRequest, LearnArticles>(
  'discover/discoverApi/queryRecommendInfo.do',
);
export const queryRecommendInfoAction = callWithLoading(queryRecommendInfoApi);
