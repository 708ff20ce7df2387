/*
 * Draws the hub of the send business: two large entries, today's figures, three counters that open
 * the order list with filters set, and the grid of hubMenu. The numbers come from three separate
 * loads, and each falls back to zero while its data is missing. The "new" marks come from storage
 * by user and key; opening a marked entry stores its key, and the next appearance of the page
 * reads the marks again.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import type { Target } from '@/app/navigation/targets';
import { getStatisticsActionName } from '@/business/domain/sendOrder/sendApi';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import { useStationId } from '@/app/store/hooks';
import {
  getOnlineExpressUnPrintNumApi,
  getTodaySendStatisticsAction,
} from '@/business/domain/sendOrder/onlineExpressApi';
import type { Id } from '@/business/domain/types/ids';
import { ThemeColors } from '@/common/base/theme';
import { CountBadge } from '@/common/components/media/CountBadge';
import { Icon } from '@/common/components/media/Icon';
import { ScrollPage } from '@/common/components/page/Page';
import { HorizontalLine } from '@/common/components/rows/lines';
import { TouchRow } from '@/common/components/rows/TouchRow';
import { look } from '../parts/look';
import { useSendService } from '../useSendService';
import { hubMenu, type HubEntry } from './hubMenu';

/**
 * The figure is both the field read from the statistics and the React key. The filters travel as
 * route parameters to the order list, where an empty string selects "all" and printStatus "no"
 * selects the tab of unprinted orders; without it the tab of all orders is chosen. The code "0" is
 * a non-empty string, so it survives the list's check for a missing value.
 */
const counters = [
  { figure: 'notVerifyPay', label: '未确认收款', filters: { paymentState: '0', orderSource: '2' } },
  { figure: 'notPay', label: '未付款', filters: { paymentState: '1', orderSource: '' } },
  { figure: 'payNotPrint', label: '已付款未打印', filters: { paymentState: '2', orderSource: '', printStatus: 'no' } },
] as const;

/**
 * The number takes the theme colour only when it can be tapped and is above zero, so today's
 * figures, which have no onPress, stay plain. The default "0" stands in for undefined alone.
 */
const Figure = ({ value = '0', label, onPress }: { value?: Id; label: string; onPress?: () => void }) => (
  <TouchRow style={styles.figure} onPress={onPress}>
    <Text numberOfLines={1} style={[styles.number, onPress && Number(value) > 0 && look.themed]}>
      {value}
    </Text>
    <Text style={look.small}>{label}</Text>
  </TouchRow>
);

/**
 * The badge is left out at 0, shows the number itself from 1 to 99, and reads "99+" from 100 on.
 */
function MainEntry({
  name,
  icon,
  count = 0,
  onPress,
}: Pick<HubEntry, 'name' | 'icon'> & { count?: number; onPress: () => void }) {
  return (
    <TouchableOpacity style={styles.figure} onPress={onPress} accessibilityRole="button" accessibilityLabel={name}>
      <View style={styles.disc}>
        <Icon name={icon} size={28} />
        {count > 0 && <CountBadge text={count > 99 ? '99+' : count} hasRing style={styles.count} />}
      </View>
      <Text style={look.strong}>{name}</Text>
    </TouchableOpacity>
  );
}

/** The way into the send business. */
export default function OrderPage() {
  const ask = useAsk();
  const send = useSendService();
  const userId = useStationId();
  const { pushTo } = useNavigation();
  // Shared by the loads of today's figures and of the unprinted count; the request for the
  // counters goes without these options.
  const quietly = { stationId: userId, _options: { shouldHandleError: false } };
  const waiting = useLoad(() => send(getStatisticsActionName)).data;
  const today = useLoad(() => ask(getTodaySendStatisticsAction, quietly)).data;
  const unprinted = useLoad(() => getOnlineExpressUnPrintNumApi(quietly)).data;
  // The result runs parallel to hubMenu, since Promise.all keeps the order, and the grid looks a
  // mark up by its place. An entry without a key gives false; one with a key gives true as long as
  // nothing is stored under it.
  const { data: marks } = useLoad(
    () =>
      Promise.all(
        hubMenu.map(async ({ markKey: key }) => key !== undefined && !(await getDeSerializer({ userId, key }))),
      ),
    { onEachAppear: true },
  );

  // The key is stored before the page changes, so the mark is already gone when the user comes
  // back; if storing fails, the navigation doesn't happen either. A string names a page without
  // parameters, while a function builds its target from the user id and may take time to do so.
  const open = async ({ opens, markKey }: HubEntry) => {
    if (markKey) await setSerializer({ userId, key: markKey, value: markKey });
    await pushTo(typeof opens === 'string' ? ({ page: opens } as Target) : await opens(userId));
  };

  // The counters pass needChangeSortList because the list ignores the other parameters without it.
  // Until the marks are loaded, no entry shows one.
  return (
    <ScrollPage title="寄件业务" contentStyle={styles.page}>
      <View style={[styles.card, styles.line]}>
        <MainEntry
          name="寄快递"
          icon="send"
          onPress={() => void pushTo({ page: 'CreateOrderPage', params: { type: 'create' } })}
        />
        <MainEntry
          name="寄件订单"
          icon="list"
          count={Number(unprinted?.unPrintNum ?? 0)}
          onPress={() => void pushTo({ page: 'SendExpressOrderListPage' })}
        />
      </View>
      <View style={styles.card}>
        <View style={styles.line}>
          <Figure value={today?.sendNum} label="今日已打印" />
          <Figure value={today?.noSendNum} label="今日未打印" />
          <Figure value={`¥${today?.money ?? '0'}`} label="今日收款" />
        </View>
        <HorizontalLine style={styles.rule} />
        <View style={styles.line}>
          {counters.map(({ figure, label, filters }) => (
            <Figure
              key={figure}
              value={waiting?.[figure]}
              label={label}
              onPress={() =>
                void pushTo({ page: 'SendExpressOrderListPage', params: { needChangeSortList: true, ...filters } })
              }
            />
          ))}
        </View>
      </View>
      <View style={[styles.card, styles.line]}>
        {hubMenu.map((entry, place) => (
          <TouchableOpacity
            key={entry.name}
            style={styles.entry}
            onPress={() => void open(entry)}
            accessibilityRole="button"
            accessibilityLabel={entry.name}
          >
            <Icon
              name={entry.icon}
              size={27}
              color={ThemeColors.titleColor}
              accentColor={ThemeColors.getThemeColor()}
            />
            <Text style={look.small}>{entry.name}</Text>
            {marks?.[place] && <CountBadge text="新" style={styles.mark} />}
          </TouchableOpacity>
        ))}
      </View>
    </ScrollPage>
  );
}

/**
 * Entries are a quarter wide and wrap, so the 13 of the menu fill three rows and begin a fourth;
 * horizontal padding on the card would narrow them all. The disc's radius is half its side of 54,
 * which makes it a circle.
 */
const styles = StyleSheet.create({
  page: { paddingHorizontal: 15 },
  card: { marginTop: 10, paddingVertical: 5, borderRadius: 10, backgroundColor: 'white' },
  line: { flexDirection: 'row', flexWrap: 'wrap' },
  rule: { marginHorizontal: 15 },
  figure: { flex: 1, alignItems: 'center', gap: 3, paddingVertical: 14 },
  number: {
    fontSize: 22,
    lineHeight: 30,
    fontWeight: '700',
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
  },
  disc: {
    width: 54,
    height: 54,
    marginBottom: 5,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 27,
    backgroundColor: ThemeColors.getThemeColor(),
  },
  count: { top: -3, left: 38 },
  entry: { width: '25%', alignItems: 'center', gap: 6, paddingVertical: 14 },
  mark: { top: 6, left: '60%' },
});
