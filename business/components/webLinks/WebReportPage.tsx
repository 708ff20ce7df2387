import { useLoad } from '@/app/hooks/useLoad';
import { useStationId } from '@/app/store/hooks';
import { AppWebView } from '@/common/components/media/AppWebView';
import { Page, type PageProps } from '@/common/components/page/Page';
import { getH5UrlNoServer } from '@/business/domain/webAddresses';

/** One of the server's reports for this station, under the app's own bar. */
export function WebReportPage({ type, children, ...page }: PageProps & { type: string }) {
  const userId = useStationId();
  const { data: uri } = useLoad(() => getH5UrlNoServer({ type, userId }), { key: type });
  return (
    <Page {...page}>
      <AppWebView hideNav source={{ uri }} />
      {children}
    </Page>
  );
}
