/*
 * Tells the user that a withdrawal has been submitted, using the parameters it was opened with and
 * no request of its own. The expected payout time is chosen from the service charge alone; account
 * and sums follow as rows of `Fact`. The button leads to the home page.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useReturnTo } from '@/app/navigation/useReturnTo';
import { StateColors } from '@/common/base/theme';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { Icon } from '@/common/components/media/Icon';
import { ScrollPage } from '@/common/components/page/Page';
import { HorizontalLine } from '@/common/components/rows/lines';
import { payoutLabel } from '@/business/components/payment/providers';
import { fundStyles } from './styles';

interface Props {
  /** Both in yuan. */
  amount: number;
  serviceCharge: number;
  /** Masked already. */
  bankCard: string;
}

/**
 * One row, with the title on the left and the value on the right. A note stands below the value in
 * smaller type; a missing or empty one takes no room.
 */
const Fact = ({ title, value, note }: { title: string; value: string; note?: string }) => (
  <View style={fundStyles.line}>
    <Text style={fundStyles.text}>{title}</Text>
    <View style={styles.value}>
      <Text style={[fundStyles.text, styles.wraps]}>{value}</Text>
      {note ? <Text style={fundStyles.caption}>{note}</Text> : null}
    </View>
  </View>
);

/**
 * A charge of 0 promises payment on the 15th of next month, any other charge within 7 working
 * days. With `amount` 100 and `serviceCharge` 0.6 the rows read 'T+7个工作日到账', '100元' and
 * '收取服务费0.6元'. The comparison is strict, so the charge has to be a number: the text '0' would
 * count as a charge.
 */
export default function WithdrawalSuccessPage({ amount, serviceCharge, bankCard }: Props) {
  const returnTo = useReturnTo();
  return (
    <ScrollPage title="提现成功">
      <View style={[fundStyles.block, styles.result]}>
        <Icon name="ok" size={64} color={StateColors.success.text} />
        <Text style={[fundStyles.text, styles.resultText]}>提现申请已提交</Text>
      </View>
      <View style={fundStyles.block}>
        <Fact
          title="预计到账时间"
          value={serviceCharge === 0 ? '次月15号打款' : 'T+7个工作日到账'}
          note="(遇到节假日顺延)"
        />
        <HorizontalLine />
        <Fact title="提现账户" value={`${payoutLabel()}(${bankCard})`} />
        <HorizontalLine />
        <Fact title="提现金额" value={`${amount}元`} note={`收取服务费${serviceCharge}元`} />
      </View>
      <ThemeButton
        title="完成"
        style={fundStyles.button}
        titleStyle={fundStyles.buttonTitle}
        onPress={() => returnTo('HomePage')}
      />
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  result: { alignItems: 'center', paddingVertical: 30 },
  resultText: { fontSize: 18, lineHeight: 26, fontWeight: '700' },
  value: { flex: 1, minHeight: 36, alignItems: 'flex-end', justifyContent: 'center' },
  wraps: { maxWidth: '100%', textAlign: 'right' },
});
