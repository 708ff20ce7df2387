/*
 * Draws a half-transparent box with a spinner over the page while loads run, and keeps touches
 * from reaching what lies below. The default export reads the loading state from the store and
 * hands it to `LoadingView`, which draws nothing unless a load runs. A press on the cancel text
 * goes back to the store as `cancelLoading`, and the changed state then redraws or removes the
 * overlay.
 */
import {
  ActivityIndicator,
  StyleSheet,
  Text,
  TouchableOpacity,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { cancelLoading } from '@/app/store/loading';
import { useActions, useAppSelector } from '@/app/store/hooks';
import { useTakesTouches } from './useTakesTouches';

/**
 * `style` is laid over the overlay's own styles, so it can replace any of them.
 */
interface Props {
  showLoadingText?: string;
  isCanCancel?: boolean;
  onCancelLoading?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Takes every touch while work is under way. */
export const LoadingView = ({ isLoading, ...props }: Props & { isLoading: boolean }) =>
  isLoading ? <Overlay {...props} /> : null;

/**
 * The cancel line hangs on the text: with `isCanCancel` but no text, only the spinner shows and
 * nothing can be pressed.
 */
function Overlay({ showLoadingText, isCanCancel = false, onCancelLoading, style }: Props) {
  // When this is false the whole overlay lets touches through, its cancel line included, though it
  // stays visible.
  const takesTouches = useTakesTouches();
  const text = showLoadingText ? <Text style={styles.text}>{showLoadingText}</Text> : null;
  return (
    // Phones leave out a view that draws nothing, and the touches would reach the page.
    <View
      style={[styles.screen, !takesTouches && styles.passing, style]}
      collapsable={false}
      accessibilityLiveRegion="polite"
    >
      <View style={styles.box}>
        <ActivityIndicator size="large" color="white" style={styles.spinner} />
        {text && isCanCancel ? (
          <TouchableOpacity onPress={onCancelLoading}>
            {text}
            <Text style={[styles.text, styles.cancel]}>点击取消</Text>
          </TouchableOpacity>
        ) : (
          text
        )}
      </View>
    </View>
  );
}

/** The one overlay of the app, driven by the count of running loads. */
export default function ConnectedLoadingView() {
  // Loads are counted, so the overlay stays until the last one ends. While `enableLoading` is
  // false they run on unseen, and it appears as soon as that turns true again.
  const { loadingQueue, enableLoading, showLoadingText, isCanCancel } = useAppSelector(state => state.loading);
  const { cancelLoadingTo } = useActions({ cancelLoadingTo: cancelLoading });
  return (
    <LoadingView
      isLoading={loadingQueue > 0 && enableLoading}
      showLoadingText={showLoadingText}
      isCanCancel={isCanCancel}
      onCancelLoading={() => void cancelLoadingTo()}
    />
  );
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  passing: { pointerEvents: 'none' },
  box: { alignItems: 'center', padding: 20, borderRadius: 10, backgroundColor: 'rgba(99, 99, 99, 0.7)' },
  spinner: { width: 50, height: 50 },
  text: { width: 120, marginTop: 15, fontSize: 16, lineHeight: 22, textAlign: 'center', color: 'white' },
  cancel: { marginTop: 5, fontSize: 12, lineHeight: 17 },
});
