/*
 * Shows a web page whose address is first completed for the station by getH5Url.
 */
import { useLoad } from '@/app/hooks/useLoad';
import { hostURL } from '@/app/request/hosts';
import { useStationId } from '@/app/store/hooks';
import { AppWebView } from '@/common/components/media/AppWebView';
import { getH5Url } from '@/business/domain/webAddresses';

/** The message centre: what the platform has told the station. */
export default function NoticeListPage() {
  const userId = useStationId();
  const { data: uri } = useLoad(() => getH5Url({ url: hostURL('h5', '/h5/updatePushRecord/index.html'), userId }));
  // Until that address has come, uri is undefined and the web view has nothing to load.
  return <AppWebView source={{ uri }} />;
}
