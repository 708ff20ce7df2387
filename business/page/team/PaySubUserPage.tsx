/*
 * Lets the user choose a plan, a number of months and a payment method for one member's account,
 * and pay. `useMemberPayment` holds the choices, the loaded data and the steps of paying; this
 * page draws them and hands presses back through `choose` and `pay`. A web checkout appears as a
 * layer over the whole page for as long as the hook provides `checkout`. Paying from the balance
 * goes through the password pad instead, which calls the same `pay`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { fullYuan, plainYuan } from '@/app/format/money';
import { useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { AppWebView } from '@/common/components/media/AppWebView';
import { Page, ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { factRow, SettingRow } from '@/common/components/rows/SettingRow';
import { Spacer } from '@/common/components/rows/lines';
import { AgreementLine, AgreementLink } from '@/business/components/fields/AgreementLine';
import { PayPasswordDialog } from '@/business/components/payment/PayPasswordDialog';
import type { Id } from '@/business/domain/types/ids';
import { getH5UrlNoServer } from '@/business/domain/webAddresses';
import { MethodRow, MonthStepper, PlanCard, unchosen } from './PaymentChoices';
import { isMonthly, periodText } from './plans';
import { useMemberPayment, type PayMethod } from './useMemberPayment';

/**
 * A renewal brings `time`. Without it, or with 0, the period starts at the moment the page last
 * appeared.
 */
interface Props {
  /** The member's full account name. */
  user?: string;
  /**
   * The payment, the record of it and the search in the member list go by this id, whereas `user`
   * is just shown.
   */
  subUserId: Id;
  /** The end of the period that is renewed. */
  time?: number;
}

/**
 * The rows are drawn in this order. The first is also the method that `useMemberPayment` starts
 * with, though nothing ties the two together.
 */
const methods: PayMethod[] = ['alipay', 'wechat', 'toVik'];

/** Pays for a member's account, a new one or a renewal. */
export default function PaySubUserPage({ user = '', subUserId, time }: Props) {
  const userId = useStationId();
  const { pushTo } = useNavigation();
  const payment = useMemberPayment(subUserId, time);
  // Until the plans have loaded, `plan` is undefined: the amount is 0, the month row is missing
  // and the period reads as one year, since `isMonthly(undefined)` is false.
  const { plan, months, amount, isTicked, choose } = payment;
  const themeColor = ThemeColors.getThemeColor();

  // The address is asked for at the press, and the page with the terms opens once it has come.
  const readTerms = async () =>
    pushTo({ page: 'WebviewHelper', params: { uri: await getH5UrlNoServer({ type: 'subRechargeProtocol', userId }) } });

  // The button wraps `pay` so that no press event can arrive as its first argument: `pay` takes
  // that for the password from the pad and then skips the check for an unseen payment. The pad
  // gets `pay` itself, because what it completes is that argument. Its `key` changes with the
  // round, which mounts a fresh pad.
  return (
    <ScrollPage
      title="团队成员付费"
      footer={
        payment.checkout && (
          <View style={StyleSheet.absoluteFill}>
            <Page title="团队成员付费">
              <AppWebView hideNav source={payment.checkout} />
            </Page>
          </View>
        )
      }
    >
      <SettingGroup rows={[factRow(`团队成员账号：${user}`)]} />
      <View style={styles.plans}>
        {payment.plans.map((offered, planIndex) => (
          <PlanCard key={offered.id} plan={offered} isChosen={offered === plan} onPress={() => choose({ planIndex })} />
        ))}
      </View>
      <SettingGroup
        rows={[
          isMonthly(plan) && {
            title: '有效时长(月)',
            right: <MonthStepper months={months} onChange={count => choose({ months: count })} />,
          },
          factRow('有效期', periodText(payment.startTime, plan, months)),
          {
            title: '支付金额',
            right: (
              <Text style={styles.text}>
                <Text style={styles.amount}>{plainYuan(amount)}</Text>元
              </Text>
            ),
          },
        ]}
      />
      <Spacer />
      <SettingRow title="选择支付方式" right={null} />
      {methods.map(method => (
        <MethodRow
          key={method}
          method={method}
          balance={payment.balance}
          isChosen={method === payment.method}
          onPress={() => choose({ method })}
        />
      ))}
      <View style={styles.end}>
        <ThemeButton title="支付" titleStyle={styles.payTitle} onPress={() => payment.pay()} />
        <AgreementLine
          isTicked={isTicked}
          color={isTicked ? themeColor : unchosen}
          onToggle={() => choose({ isTicked: !isTicked })}
        >
          <AgreementLink title="付费说明" onPress={readTerms} />
        </AgreementLine>
      </View>
      <PayPasswordDialog
        key={payment.round}
        visible={payment.isPadOpen}
        title="输入支付密码"
        keepsDigits
        below={
          <Text style={styles.text}>
            余额支付<Text style={[styles.amount, { color: themeColor }]}>{fullYuan(amount)}</Text>元
          </Text>
        }
        onClose={payment.closePad}
        onComplete={payment.pay}
      />
    </ScrollPage>
  );
}

/**
 * `amount` is used in a text nested in `text`: it takes over the line height and replaces size,
 * weight and colour. In the pad the theme colour comes later in the style array and so wins over
 * the one given here.
 */
const styles = StyleSheet.create({
  plans: { flexDirection: 'row', gap: 10, paddingHorizontal: 10, paddingBottom: 15, backgroundColor: 'white' },
  text: { paddingRight: 5, fontSize: 14, lineHeight: 24, color: ThemeColors.contentColor },
  amount: { fontSize: 18, fontWeight: '700', color: '#FF4400' },
  end: { marginTop: 20, paddingHorizontal: 15 },
  payTitle: { color: 'white' },
});
