/*
 * Shows one article as a web page. The address is built from the article's id and completed by
 * `getH5Url`; until that answers, the web view has no `uri`.
 */
import { useLoad } from '@/app/hooks/useLoad';
import { useStationId } from '@/app/store/hooks';
import type { LearnArticle } from '@/business/domain/types/learning';
import { staticPage, getH5Url } from '@/business/domain/webAddresses';
import { AppWebView } from '@/common/components/media/AppWebView';
import { Page } from '@/common/components/page/Page';

export default function LearnDetailPage({ articelInfo }: { articelInfo: LearnArticle }) {
  const userId = useStationId();
  // The id is joined with `&`, so the static address must already have a query.
  const url = `${staticPage('articleDetail')}&id=${encodeURIComponent(articelInfo.id)}`;
  const { data: uri } = useLoad(() => getH5Url({ url, userId }));
  return (
    <Page title="详情">
      <AppWebView hideNav source={{ uri }} />
    </Page>
  );
}
