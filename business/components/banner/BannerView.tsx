import { StyleSheet, View } from 'react-native';
import type { AdRecord } from '@/business/domain/adList';
import { BannerCarousel } from './BannerCarousel';

interface BannerViewProps {
  /** Anything but a list shows nothing. */
  adList?: unknown;
  onPress: (index: number, ad: AdRecord) => void;
  isPaused?: boolean;
}

/** The adverts of a page. A press names the advert whose picture was pressed, whatever the page's list holds by then. */
export function BannerView({ adList, onPress, isPaused }: BannerViewProps) {
  const ads = Array.isArray(adList) ? (adList as AdRecord[]) : [];
  return (
    <View style={styles.frame}>
      {ads.length > 0 && (
        <BannerCarousel
          bannerImages={ads}
          onPress={onPress}
          bannerHeight={83}
          scrollInterval={1500}
          indicatorHeight={4}
          indicatorGroupPosition="center"
          isPaused={isPaused}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { borderRadius: 10, overflow: 'hidden' } });
