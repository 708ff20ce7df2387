/*
 * Shows the native map with a drawn marker fixed over its middle, so that the user moves the map
 * and not the marker. The start position goes in as a prop, and the centre comes back through the
 * mapCenter event, which is passed to onReport.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Circle, Ellipse, Path } from 'react-native-svg';
import { usePageEvent } from '@/app/navigation/usePageEvent';
import type { MapPoint } from '@/business/domain/mapWebService';
import type { Position } from '@/business/domain/types/store';
import { ThemeColors } from '@/common/base/theme';
import { QmapView } from '@/native/MapView';
import { QmapViewManager } from '@/native/modules';
import { isIos } from '@/native/platform';
import { useTimeout } from '@/app/hooks/useTimeout';

interface Props {
  /**
   * Where the map begins; later centres go out through onReport and don't come back in here.
   */
  start: Position;
  onReport: (report: string | MapPoint) => void;
  style?: StyleProp<ViewStyle>;
}

/** Stands before the map, so that it listens by the time the map makes its first report. */
function CentreListener({ onReport }: Pick<Props, 'onReport'>) {
  // React runs the effects of earlier siblings first and those of a parent last, so this can't
  // move up into MapFrame.
  usePageEvent('mapCenter', onReport);
  return null;
}

/** The map under a fixed marker, whose tip is the centre. */
export function MapFrame({ start: { lat: latitude, lng: longitude }, onReport, style = styles.fill }: Props) {
  // On iOS the key is the start point as text, on other platforms it is false.
  useTimeout(() => QmapViewManager.initMapView({ latitude, longitude }), 600, isIos() && `${latitude},${longitude}`);

  return (
    <View style={style} testID="map">
      <CentreListener onReport={onReport} />
      <QmapView style={styles.fill} location={JSON.stringify({ latitude, longitude })} />
      <View style={styles.marker} pointerEvents="none">
        <Svg width={60} height={60} viewBox="0 0 60 60">
          <Ellipse cx={30} cy={57} rx={7} ry={2.5} fill="black" opacity={0.2} />
          <Path d="M30 57C19 44 13 35 13 26a17 17 0 0 1 34 0c0 9-6 18-17 31z" fill={ThemeColors.getThemeColor()} />
          <Circle cx={30} cy={26} r={6.5} fill="white" />
        </Svg>
      </View>
    </View>
  );
}

/**
 * The tip is drawn at 30, 57 in a box of 60 by 60. The box's corner is put at the middle and
 * pulled back by just that much, so the tip meets the centre.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  marker: { position: 'absolute', left: '50%', top: '50%', marginLeft: -30, marginTop: -57 },
});
