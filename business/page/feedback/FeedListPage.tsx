/*
 * Lists the station's feedback page by page and leads to the detail page and the form. Each time
 * the page appears it reopens the list and, alongside, tells the server that the replies have been
 * viewed. Rows pass their complete record to the detail page, so that page needs no request of its
 * own.
 */
import { StyleSheet, Text, View } from 'react-native';
import { dateFormatFunc } from '@/app/format/dates';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import type { FeedbackRecord } from '@/business/domain/types/feedback';
import { ThemeColors } from '@/common/base/theme';
import { RecordList } from '@/common/components/lists/RecordList';
import { usePagedRecords } from '@/common/components/lists/usePagedRecords';
import { Icon } from '@/common/components/media/Icon';
import { FooterButton } from '@/common/components/page/FooterButton';
import { Page } from '@/common/components/page/Page';
import { TouchRow } from '@/common/components/rows/TouchRow';
import { queryFeedbackListAction, viewReplyAction } from '@/business/domain/feedbackApi';

/**
 * Given both to the paging hook and to the request. The two must agree, since the hook can only
 * judge the returned rows against the size it was told.
 */
const pageSize = 10;
/**
 * Shared by the paging hook and the rendered list, so both identify a record in the same way.
 * React keys are strings, so the id is converted.
 */
const keyOf = ({ id }: FeedbackRecord) => String(id);

/** What the station has written. Whoever opens it has seen all replies. */
export default function FeedListPage() {
  const stationId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  const records = usePagedRecords({
    pageSize,
    keyOf,
    // The query passed to records.open comes back here for the requested page and is merged with
    // currPage, which is a string in this API while pageSize is a number. An answer without data
    // counts as an empty page.
    fetchPage: async (currPage: string, query: { stationId: typeof stationId }) => ({
      rows: (await ask(queryFeedbackListAction, { ...query, currPage, pageSize }))?.data ?? [],
    }),
  });
  // Both requests start together, and neither waits for the other; the combined promise rejects if
  // one of them does. Reloading on each appearance lets feedback just written on the form page
  // show up after returning.
  useLoad(() => Promise.all([records.open({ stationId }), ask(viewReplyAction, { stationId })]), {
    onEachAppear: true,
  });

  return (
    <Page title="意见反馈">
      <RecordList
        records={records}
        keyExtractor={keyOf}
        emptyTitle="暂无数据~"
        renderRow={({ item: feedDetail }) => (
          <FeedbackRow
            row={feedDetail}
            onPress={() => void pushTo({ page: 'FeedDetailPage', params: { feedDetail } })}
          />
        )}
      />
      <FooterButton title="我有意见" onPress={() => void pushTo({ page: 'FeedBackPage' })} />
    </Page>
  );
}

/**
 * The reply line appears only if replyContent is non-empty; the double negation keeps an empty
 * string from being rendered as a child outside a Text. The line has no handler of its own,
 * because a tap anywhere on the row opens the detail page.
 */
function FeedbackRow({ row, onPress }: { row: FeedbackRecord; onPress: () => void }) {
  // Read during rendering instead of in the static styles, so the reply line uses the colour that
  // applies at that moment.
  const color = ThemeColors.getThemeColor();
  return (
    <TouchRow style={styles.row} onPress={onPress}>
      <View style={styles.line}>
        <Text style={styles.small}>单号：{row.id}</Text>
        <Text style={styles.small}>{dateFormatFunc(row.createTime, 'YYYY-MM-DD HH:mm')}</Text>
      </View>
      <Text style={styles.content} numberOfLines={2}>
        意见内容：{row.content}
      </Text>
      {!!row.replyContent && (
        <View style={styles.line}>
          <Text style={[styles.content, { color }]}>查看回复</Text>
          <Icon name="chevron-forward" size={18} color={color} />
        </View>
      )}
    </TouchRow>
  );
}

const styles = StyleSheet.create({
  row: { gap: 6, marginTop: 10, padding: 10, backgroundColor: 'white' },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  small: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  content: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
});
