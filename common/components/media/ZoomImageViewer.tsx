/*
 * Shows a list of photos in a swipeable, zoomable gallery above a bar with the position and an
 * optional save button. The gallery is mounted only once its area has been measured, since each
 * photo is given that size in numbers. `shown` follows the swipes and feeds the counter, the save
 * button and `changePress`; a photo that fails to load deals with that by itself.
 */
import { useState } from 'react';
import { Image, Text, TouchableOpacity, View, type LayoutRectangle } from 'react-native';
import { Gallery } from 'react-native-zoom-toolkit';
import { iosBottom } from '@/common/base/screen';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { Icon } from './Icon';
import { withWhenRender } from '../page/withWhenRender';

interface ZoomImageViewerProps {
  images: readonly { url: string }[];
  enableImageZoom?: boolean;
  /** Position of the photo shown first. */
  imageIndex?: number;
  /** In place of a photo that can't be loaded; with an empty address the viewer's own picture. */
  failImage?: { url: string };
  /** Another photo was swiped in. */
  changePress?: (index: number) => void;
  clickPress?: () => void;
  /** The user wants to keep the shown photo. */
  onSave?: (url: string) => void;
}

/** Photos one at a time: pinch or double tap to look closer, swipe for the next. */
function Viewer({
  images,
  enableImageZoom = true,
  imageIndex = 0,
  failImage,
  changePress,
  clickPress,
  onSave,
}: ZoomImageViewerProps) {
  // A position outside the list falls back to the first photo: with 3 photos, 5 or -1 gives 0.
  const first = images[imageIndex] ? imageIndex : 0;
  // Takes the starting position on mounting only; a later change of `imageIndex` doesn't move the
  // gallery.
  const [shown, setShown] = useState(first);
  const [area, setArea] = useState<LayoutRectangle>();
  // Undefined for an empty list, in which case the save button is left out.
  const url = images[shown]?.url;
  return (
    <View style={styles.viewer}>
      <View style={styles.photos} onLayout={event => setArea(event.nativeEvent.layout)}>
        {area && (
          <Gallery
            data={[...images]}
            keyExtractor={(_, index) => String(index)}
            renderItem={image => <Photo url={image.url} failUrl={failImage?.url} area={area} />}
            initialIndex={first}
            zoomEnabled={enableImageZoom}
            onIndexChange={index => {
              // A report of the photo already on show must not reach the caller as a change.
              if (index === shown) return;
              setShown(index);
              changePress?.(index);
            }}
            onTap={() => clickPress?.()}
          />
        )}
      </View>
      <View style={styles.bar}>
        <Text style={styles.count}>{`${shown + 1}/${images.length}`}</Text>
        {onSave && Boolean(url) && (
          <TouchableOpacity style={styles.save} onPress={() => onSave(url!)} accessibilityRole="button">
            <Icon name="download" size={20} color={ThemeColors.titleColor} />
            <Text style={styles.saveText}>保存到相册</Text>
          </TouchableOpacity>
        )}
      </View>
    </View>
  );
}

function Photo({ url, failUrl, area }: { url: string; failUrl?: string; area: LayoutRectangle }) {
  // An empty address counts as failed from the start, so nothing waits for a loading error. The
  // state is set once per mounted photo and never goes back to false.
  const [hasFailed, setFailed] = useState(!url);
  // After a failure the caller's substitute takes over; without one the drawn picture and its text
  // appear, at the same size.
  const shown = hasFailed ? failUrl : url;
  const size = { width: area.width, height: area.height };
  if (shown) return <Image source={{ uri: shown }} style={size} resizeMode="contain" onError={() => setFailed(true)} />;
  return (
    <View style={[styles.failure, size]}>
      <Icon name="picture" size={60} color={ThemeColors.lightAssistColor} />
      <Text style={styles.failureText}>照片无法显示</Text>
    </View>
  );
}

export const ZoomImageViewer = withWhenRender(Viewer);

/**
 * The bar grows by `iosBottom` and pads by the same amount, so its content keeps a height of 48
 * above the bottom inset.
 */
const styles = PlatformStyleSheet.create({
  viewer: { flex: 1, backgroundColor: 'white' },
  photos: { flex: 1, overflow: 'hidden' },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 48 + iosBottom,
    paddingBottom: iosBottom,
    paddingHorizontal: 15,
  },
  count: { fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor, fontVariant: ['tabular-nums'] },
  save: { flexDirection: 'row', alignItems: 'center', gap: 5, height: 48 },
  saveText: { fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  failure: { alignItems: 'center', justifyContent: 'center', gap: 10 },
  failureText: { fontSize: 15, lineHeight: 22, color: ThemeColors.fontGray },
});
