/*
 * Picks the footer's text and arrow from the load status alone; it keeps no state and loads
 * nothing itself.
 */
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Icon } from '../media/Icon';

interface LoadMoreFooterProps {
  /** "loading", "resolved", or else "normal". */
  loadStatus?: string;
  style?: StyleProp<ViewStyle>;
  loadingTitle?: string;
  resolvedTitle?: string;
  normalTitle?: string;
  hideResolvedTitle?: boolean;
}

/** The line under the rows that tells whether more will come. */
export function LoadMoreFooterView({
  loadStatus,
  style,
  loadingTitle,
  resolvedTitle,
  normalTitle,
  hideResolvedTitle = false,
}: LoadMoreFooterProps) {
  // A status that is neither of these two, undefined included, counts as normal and gets the
  // arrow.
  const isLoading = loadStatus === 'loading';
  const isResolved = loadStatus === 'resolved';
  // A given title wins over `hideResolvedTitle`. With an empty text the row still takes up its
  // height of 40, so the end of the list doesn't jump.
  const resolvedText = resolvedTitle || (hideResolvedTitle ? '' : '没有更多数据');
  // An empty title falls back to the default text, as `||` is used and not `??`.
  const text = isLoading ? loadingTitle || '正在加载数据' : isResolved ? resolvedText : normalTitle || '上拉加载数据';
  return (
    <View style={[styles.row, style]}>
      <Icon whenRender={!isLoading && !isResolved} name="pull_top" size={16} color={grey} style={styles.arrow} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const grey = 'rgb(169,169,169)';

const styles = StyleSheet.create({
  row: { height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, lineHeight: 20, color: grey, includeFontPadding: false },
  arrow: { marginRight: 10 },
});
