/*
 * Shows four notice counts side by side, each a button that opens the list behind its number. The
 * table ties a count's name to its label and, for three of them, to the type that the notice list
 * page opens with. The counts come from the parent, so this view only reads them and navigates.
 */
import { Fragment } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { card } from './card';
import type { HomeCounts } from './useHomeCounts';

/**
 * `as const` keeps the names literal, so that `counts[name]` is checked against the type of the
 * counts. The last entry has no `type` at all, which is why the press handler asks with `in`
 * before reading it.
 */
const counters = [
  { name: 'parcelDelayNoticeCount', label: '定时通知', type: 0 },
  { name: 'noticeSendingCount', label: '通知中', type: 1 },
  { name: 'noticeFailCount', label: '通知失败', type: 2 },
  { name: 'parcelRetentionCount', label: '超时滞留' },
] as const;

export function NoticeCounters({ counts }: { counts: HomeCounts }) {
  const { pushTo } = useNavigation();
  // The comparison with undefined matters, because the first counter has type 0: a plain truth
  // test would send it to the page for held-up goods.
  const open = (type: number | undefined) =>
    void pushTo(
      type === undefined
        ? { page: 'HoldupGoodsPage', params: { parcelRetentionCount: counts.parcelRetentionCount } }
        : { page: 'HomeNoticeListPage', params: { type } },
    );
  return (
    <View style={[card, styles.bar]}>
      {counters.map(({ name, label, ...list }, index) => {
        // The number turns to the failure colour only from 1 up. An empty text converts to 0 and a
        // missing count to NaN, and neither is greater than 0.
        const needsAction = name === 'noticeFailCount' && Number(counts[name]) > 0;
        return (
          <Fragment key={name}>
            {index > 0 && <View style={styles.line} />}
            <TouchableOpacity
              style={styles.counter}
              onPress={() => open('type' in list ? list.type : undefined)}
              accessibilityRole="button"
            >
              <Text style={[styles.number, needsAction && styles.failed]}>{counts[name]}</Text>
              <Text style={styles.label}>{label}</Text>
            </TouchableOpacity>
          </Fragment>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', height: 65 },
  line: { width: StyleSheet.hairlineWidth, height: 42, backgroundColor: '#d9d9d9' },
  counter: { flex: 1, height: 65, alignItems: 'center', justifyContent: 'center' },
  number: {
    fontSize: 18,
    lineHeight: 24,
    fontWeight: '700',
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
    includeFontPadding: false,
  },
  failed: { color: StateColors.failure.text },
  label: { fontSize: 12, lineHeight: 17, color: ThemeColors.contentColor, includeFontPadding: false },
});
