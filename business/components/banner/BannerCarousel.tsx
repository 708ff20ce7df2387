/*
 * Shows a row of pictures as pages that advance by themselves and follow the finger, with a strip
 * of dots over the lower edge. The component draws and passes scroll and touch events on to a
 * `CarouselSteps` object, which is made once and decides about the steps. That object answers
 * through `markPage`, which moves an animated value and with it the bright dot, without a render.
 * The automatic steps run only while the page is on top and the carousel isn't paused.
 */
import { use, useEffect, useRef, useState } from 'react';
import {
  Animated,
  Image,
  ScrollView,
  StyleSheet,
  TouchableWithoutFeedback,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { PageContext } from '@/app/navigation/hooks';
import { getScreenWidth } from '@/common/base/screen';
import { CarouselSteps } from './carouselSteps';

/**
 * Measured once when the module loads; pictures, strip and steps all use this width, so pages and
 * scroll offsets agree.
 */
const pageWidth = getScreenWidth() - 30;

const positions = { left: 'flex-start', center: 'center', right: 'flex-end' } as const;

interface BannerCarouselProps<Picture> {
  /** Taken once, when the carousel is created. */
  bannerImages?: Picture[];
  /**
   * Gets the very object from `bannerImages`, so its fields besides `uri` are at hand.
   */
  onPress?: (index: number, picture: Picture) => void;
  bannerHeight?: number;
  /** Between two automatic steps. */
  scrollInterval?: number;
  /** Nobody sees the carousel: it stands still. */
  isPaused?: boolean;
  indicatorWidth?: number;
  indicatorHeight?: number;
  indicatorGap?: number;
  indicatorColor?: string;
  activeIndicatorColor?: string;
  indicatorStyle?: StyleProp<ViewStyle>;
  indicatorGroupPosition?: keyof typeof positions;
  indicatorGroupSideOffset?: number;
  indicatorContainerHeight?: number;
  indicatorContainerBackgroundColor?: string;
  onScrollEnd?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
}

/** Pictures that turn by themselves and can be swiped, with a dot for each. */
export function BannerCarousel<Picture extends { uri: string }>({
  bannerImages = [],
  onPress,
  bannerHeight = 250,
  scrollInterval = 2000,
  isPaused = false,
  indicatorWidth = 10,
  indicatorHeight = 6,
  indicatorGap = 6,
  indicatorColor = 'rgba(255,255,255,0.6)',
  activeIndicatorColor = '#fff',
  indicatorStyle,
  indicatorGroupPosition = 'right',
  indicatorGroupSideOffset = 10,
  indicatorContainerHeight = 32,
  indicatorContainerBackgroundColor = 'transparent',
  onScrollEnd,
}: BannerCarouselProps<Picture>) {
  const { isTop } = use(PageContext);
  const scroller = useRef<ScrollView>(null);
  // Later values of the prop are ignored, which keeps the pictures in line with the page count
  // given to `steps` below.
  const [pictures] = useState(bannerImages);
  const [markedPage] = useState(() => new Animated.Value(0)); // moves the dot without a new render
  // Made on the first render only, so a later change of `scrollInterval` has no effect.
  const [steps] = useState(
    () =>
      new CarouselSteps({
        pageCount: pictures.length,
        pageWidth,
        scrollInterval,
        markPage: page => markedPage.setValue(page),
      }),
  );

  const isRunning = isTop && !isPaused;
  useEffect(() => {
    // React has filled the ref by the time an effect runs; when `steps` is created it is still
    // null.
    steps.attach(scroller.current);
    if (isRunning) steps.startAutoScroll();
    // Runs on unmount and whenever `isRunning` changes, so the old run is stopped before a new one
    // can start.
    return steps.stop;
  }, [isRunning, steps]);

  // The margins come last, so `indicatorStyle` can change a dot's look but its `margin` or
  // `marginHorizontal` can't upset the spacing. Half the gap lies on each side of a dot.
  const dot = [
    { width: indicatorWidth, height: indicatorHeight, borderRadius: indicatorHeight },
    indicatorStyle,
    { margin: 0, padding: 0, marginHorizontal: indicatorGap / 2 },
  ];
  // The distance between the left edges of two neighbouring dots: 10 + 6 = 16 with the defaults.
  const step = indicatorWidth + indicatorGap;
  // The range names only pages 0 and 1, and "extend" carries the line on: with a step of 16, page
  // 3 lies at 48.
  const translateX = markedPage.interpolate({ inputRange: [0, 1], outputRange: [0, step], extrapolate: 'extend' });

  return (
    <View style={{ width: pageWidth, height: bannerHeight }}>
      <ScrollView
        ref={scroller}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={70}
        onScroll={({ nativeEvent }) => steps.onScroll(nativeEvent.contentOffset.x)}
        onTouchStart={steps.onTouchStart}
        onTouchEnd={steps.onTouchEnd}
        onTouchCancel={steps.onTouchCancel}
        onScrollBeginDrag={steps.onScrollBeginDrag}
        onScrollEndDrag={steps.onScrollEndDrag}
        onMomentumScrollEnd={event => {
          // A scroll may still run out after the carousel was paused or covered; `steps` isn't
          // told then, but the caller's `onScrollEnd` is.
          if (isRunning) steps.onMomentumScrollEnd();
          onScrollEnd?.(event);
        }}
      >
        {pictures.map((picture, index) => (
          <TouchableWithoutFeedback key={index} onPress={() => onPress?.(index, picture)} accessibilityRole="button">
            <View>
              <Image source={picture} style={{ width: pageWidth, height: bannerHeight }} resizeMode="stretch" />
            </View>
          </TouchableWithoutFeedback>
        ))}
      </ScrollView>
      <View
        pointerEvents="none"
        style={[
          styles.strip,
          {
            height: indicatorContainerHeight,
            paddingHorizontal: indicatorGroupSideOffset,
            justifyContent: positions[indicatorGroupPosition],
            backgroundColor: indicatorContainerBackgroundColor,
          },
        ]}
      >
        <View style={styles.dots}>
          {pictures.map((_, index) => (
            <View key={index} style={[dot, { backgroundColor: indicatorColor }]} />
          ))}
          <Animated.View
            style={[dot, styles.mark, { backgroundColor: activeIndicatorColor, transform: [{ translateX }] }]}
          />
        </View>
      </View>
    </View>
  );
}

/**
 * `mark` is taken out of the row and lies on the first dot, from where `translateX` moves it. As
 * it shares the `dot` style, margins included, it covers each dot exactly.
 */
const styles = StyleSheet.create({
  strip: { position: 'absolute', left: 0, bottom: -10, width: pageWidth, flexDirection: 'row', alignItems: 'center' },
  dots: { flexDirection: 'row' },
  mark: { position: 'absolute', left: 0 },
});
