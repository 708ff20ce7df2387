/*
 * Draws the table of past transfers: a head with the total of SMS moved out, a row of column
 * titles and a line for each entry. The column titles and the entries share Line, which keeps
 * their columns aligned. In the total a count that is missing or not numeric adds 0, so '30',
 * undefined and 20 give 50. The text for an empty list is held back until a log has come.
 */
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { sumBy } from 'es-toolkit/math';
import { dateFormatFunc } from '@/app/format/dates';
import { fullYuan } from '@/app/format/money';
import type { AdTransferLogEntry } from '@/business/domain/types/adIncome';
import { ThemeColors } from '@/common/base/theme';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';

/**
 * The second figure is in fen, while the text names yuan.
 */
export const worthText = (sms: number | string, fen: number | string) => `${sms}条(${fullYuan(fen)}元)`;

const Line = ({ sms, target, time }: Record<'sms' | 'target' | 'time', string>) => (
  <View style={styles.line}>
    <Text style={[styles.text, styles.sms]}>{sms}</Text>
    <Text style={[styles.text, styles.target]}>{target}</Text>
    <Text style={[styles.text, styles.time]}>{time}</Text>
  </View>
);

function Entry({ withdrawalType, withdrawalSmsCount: sms = 0, withdrawalAmount, withdrawalTime }: AdTransferLogEntry) {
  const time = dateFormatFunc(withdrawalTime);
  // The type is compared as a number here, although the withdrawal request sends it as text.
  // Whatever isn't 1 is shown as moved to the consumable balance, without its worth in money.
  if (withdrawalType === 1) return <Line sms={worthText(sms, withdrawalAmount)} target="可提现账户" time={time} />;
  return <Line sms={`${sms}条`} target="可消费金额" time={time} />;
}

/** `log` is undefined until it has come. */
export const TransferLog = ({ log }: { log?: AdTransferLogEntry[] }) => (
  <View style={styles.log}>
    <View style={[styles.line, styles.head]}>
      <Text style={styles.title}>转出记录</Text>
      <Text style={styles.text}>{`合计转出：${sumBy(log ?? [], row => Number(row.withdrawalSmsCount) || 0)}条`}</Text>
    </View>
    <Line sms="短信" target="转到" time="时间" />
    <FlatList
      data={log}
      renderItem={({ item }) => <Entry {...item} />}
      ListEmptyComponent={<ListEmptyComponent whenRender={log !== undefined} />}
    />
  </View>
);

/**
 * The columns share the width as 6, 4 and 7 parts of 17: of 340 points they get 120, 80 and 140.
 * `head` comes after `line` in the style array, so its height of 49 wins over 40.
 */
const styles = StyleSheet.create({
  log: { flex: 1, marginTop: 10, backgroundColor: 'white' },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 40,
    marginHorizontal: 10,
    borderBottomWidth: 0.6,
    borderBottomColor: ThemeColors.lineColor,
  },
  head: { height: 49, justifyContent: 'space-between' },
  title: { fontSize: 15, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
  text: { fontSize: 13, lineHeight: 18, fontVariant: ['tabular-nums'], color: ThemeColors.contentColor },
  sms: { flex: 6 },
  target: { flex: 4 },
  time: { flex: 7, textAlign: 'right' },
});
