/*
 * Sums up uploads at three levels: today's counts, the total for the chosen filters, and one row
 * for each day in the reply. The figures come in through the props, and the filter menu is fed by
 * the same statistics object, so nothing is loaded or kept here. Each of today's counts and each
 * day row opens a page of records, with the day passed along as text.
 */
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import dayjs from 'dayjs';
import { useNavigation } from '@/app/navigation/hooks';
import type { CoMatchTodayCounts } from '@/business/domain/types/coMatch';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { ListCell } from '@/common/components/rows/ListCell';
import { Spacer } from '@/common/components/rows/lines';
import { look } from '../look';
import { dayText } from './codes';
import { CoMatchFilterMenu } from './CoMatchFilterMenu';
import type { useStatistics } from './useStatistics';

interface Props {
  /**
   * Undefined until the counts have arrived; the counts then show as 0.
   */
  today?: CoMatchTodayCounts;
  statistics: ReturnType<typeof useStatistics>;
}

/** Today's counts above the table of days. */
export function StatisticsTab({ today = {}, statistics }: Props) {
  // Without data the totals are 0 and there are no days, so the total row is drawn from the start,
  // without its dividing line.
  const { arrivalTotalNum = 0, dispatchTotalNum = 0, dailyData = [] } = statistics.data ?? {};
  const { pushTo } = useNavigation();
  // Leaves the mailType key out when none is given, and the day page then shows all kinds. The day
  // rows use it that way, while today's counts name the kind.
  const openDay = (date: string, mailType?: 'arr' | 'disp') =>
    void pushTo({ page: 'CoMatchExtraDataPage', params: { date, ...(mailType && { mailType }) } });
  // Goes to the page for sending records again, not to the day page, whose parameter doesn't take
  // 'abnormal'.
  const openFailed = () =>
    void pushTo({ page: 'CoMatchAbnormalPage', params: { date: dayText(), mailType: 'abnormal' } });
  // The total row stands outside the scroll view, so it stays in sight while the days move.
  // statDate is shown as month and day but passed on through dayText, in the form the requests
  // use.
  return (
    <>
      <View style={styles.counts}>
        <Count title="今日到件" count={today.arrivalNum} onPress={() => openDay(dayText(), 'arr')} />
        <Count title="今日派件" count={today.dispatchNum} onPress={() => openDay(dayText(), 'disp')} />
        <Count title="异常件" count={today.abnormalNum} color="#FF5E24" onPress={openFailed} />
      </View>
      <Spacer />
      <CoMatchFilterMenu filters={statistics.filters} />
      <ListCell
        leftEl={<Figures title="总计" arrived={arrivalTotalNum} dispatched={dispatchTotalNum} isTotal />}
        rightEl={<View style={styles.noChevron} />}
        hiddenLine={!dailyData.length}
      />
      <ScrollView style={look.fill} contentContainerStyle={styles.days}>
        {dailyData.map(({ statDate, arrCount, dispCount }) => (
          <ListCell
            key={statDate}
            leftEl={<Figures title={dayjs(statDate).format('MM-DD')} arrived={arrCount} dispatched={dispCount} />}
            onPress={() => openDay(dayText(statDate))}
          />
        ))}
      </ScrollView>
    </>
  );
}

interface CountProps {
  title: string;
  /**
   * Optional because today's reply may be missing or lack a count; Count turns undefined into 0.
   */
  count?: number;
  color?: string;
  onPress: () => void;
}

/**
 * The colour applies to the number only, which is how the failed count stands out from the other
 * two.
 */
const Count = ({ title, count = 0, color = ThemeColors.titleColor, onPress }: CountProps) => (
  <TouchableOpacity style={styles.count} onPress={onPress} role="button">
    <Text style={[styles.number, { color }]}>{count}</Text>
    <Text style={look.note}>{title}</Text>
  </TouchableOpacity>
);

interface FiguresProps {
  title: string;
  arrived: number;
  dispatched: number;
  isTotal?: boolean;
}

/**
 * Used by both the total row and the day rows: three columns of equal share, so the figures line
 * up beneath each other.
 */
function Figures({ title, arrived, dispatched, isTotal }: FiguresProps) {
  // When isTotal is unset the second entry is undefined, which React Native skips in a style
  // array.
  const figure = [look.label, isTotal && styles.total];
  return (
    <View style={[look.line, look.fill]}>
      <Text style={[figure, look.fill]}>{title}</Text>
      <Text style={[look.value, look.fill]}>
        到件 <Text style={figure}>{arrived}</Text>
      </Text>
      <Text style={[look.value, look.fill]}>
        派件 <Text style={figure}>{dispatched}</Text>
      </Text>
    </View>
  );
}

/**
 * tabular-nums gives all digits the same width, so a number doesn't shift as its digits change.
 */
const styles = StyleSheet.create({
  counts: { flexDirection: 'row', backgroundColor: 'white' },
  count: { flex: 1, alignItems: 'center', gap: 3, paddingVertical: 20 },
  number: { fontSize: 24, lineHeight: 30, fontWeight: '700', fontVariant: ['tabular-nums'] },
  total: { fontWeight: '700' },
  noChevron: { width: 20 },
  days: { paddingBottom: iosBottom },
});
