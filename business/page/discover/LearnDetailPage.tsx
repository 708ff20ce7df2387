import { useLoad } from '@/app/hooks/useLoad';
import { hostURL } from '@/app/request/hosts';
import { useStationId } from '@/app/store/hooks';
import type { LearnArticle } from '@/business/domain/types/learning';
import { getH5Url } from '@/business/domain/webAddresses';
import { AppWebView } from '@/common/components/media/AppWebView';
import { Page } from '@/common/components/page/Page';

export default function LearnDetailPage({ articelInfo }: { articelInfo: LearnArticle }) {
  const userId = useStationId();
  const url = hostURL('h5', `/index.php?m=Home&c=Static&a=articleDetail&id=${encodeURIComponent(articelInfo.id)}`);
  const { data: uri } = useLoad(() => getH5Url({ url, userId }));
  return (
    <Page title="详情">
      <AppWebView hideNav source={{ uri }} />
    </Page>
  );
}
