import { useNavigation } from '@/app/navigation/hooks';
import { settings } from '@/settings';

/** "…/parceldetail?id=17,202603" names a parcel and its month key. Undefined for every other address. */
export function parcelOfLink(url: string) {
  if (!url.startsWith(settings.parcelDetailLinkPrefix)) return undefined;
  const [parcelId = '', HHmm = ''] = (url.split('=')[1] ?? '').split(',');
  return { parcelId, HHmm };
}

/** The `webViewProps` of a web page whose links to parcels open the app's own detail page. */
export function useParcelDetailLinks() {
  const { pushTo } = useNavigation();
  return {
    onShouldStartLoadWithRequest({ url = '' }: { url?: string }) {
      const detailData = parcelOfLink(url);
      if (detailData) void pushTo({ page: 'ParcelDetailPage', params: { detailData } });
      return !detailData;
    },
  };
}
