import { useParcelDetailLinks } from '@/business/components/webLinks/parcelDetailLinks';
import { AppWebView } from '@/common/components/media/AppWebView';

/** A web entry of the home menu, which may link to parcels. */
export default function H5WebviewPage({ uri }: { uri?: string }) {
  return <AppWebView source={{ uri }} webViewProps={useParcelDetailLinks()} />;
}
