/*
 * Shows the account's balance, payout binding and related sums, and is the starting point for
 * withdrawing, binding and viewing the history. One request supplies all figures and is repeated
 * on each appearance, so returning from another page brings them up to date. Whether a payout
 * account is bound is derived from that answer and steers the button, the link, the wording and
 * the footer. The loaded account is also handed to the check for unanswered withdrawals.
 */
import { StyleSheet, Text, View } from 'react-native';
import { plainYuan } from '@/app/format/money';
import { formatPhone } from '@/app/format/phones';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';
import { iosBottom } from '@/common/base/screen';
import { StateColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { Icon } from '@/common/components/media/Icon';
import { NavRightButton } from '@/common/components/page/NavBar';
import { ScrollPage } from '@/common/components/page/Page';
import { HorizontalLine } from '@/common/components/rows/lines';
import { settings } from '@/settings';
import { payoutLabel, ProviderLogo } from '@/business/components/payment/providers';
import { myAccountBalanceAction } from '@/business/domain/account/balanceApi';
import { getH5Url, staticPage } from '@/business/domain/webAddresses';
import { fundStyles } from './styles';
import { TextLink } from './TextLink';
import { useUnansweredWithdrawal } from './useUnansweredWithdrawal';

/**
 * Prints the value as given, so callers do the formatting. A plain number is accepted too, which
 * the sum in withdrawal uses with 0 as its fallback.
 */
const Figure = ({ title, yuan }: { title: string; yuan: string | number }) => (
  <View style={styles.figure}>
    <Text style={fundStyles.caption}>{title}</Text>
    <Text style={fundStyles.text}>
      <Text style={styles.number}>{yuan}</Text>元
    </Text>
  </View>
);

/**
 * Appears as the footer only when an account is bound, since its text is about replacing one.
 */
const ServiceBar = () => (
  <View style={styles.service}>
    <Text style={fundStyles.caption}>如需更换提现{payoutLabel()}，可拨打</Text>
    <Text style={fundStyles.caption}>客服电话：{settings.customerServicePhoneText}</Text>
  </View>
);

/** The balance that the owner can withdraw, and where it goes. */
export default function FundAccountPage() {
  // Two of these steer the lower block: agreementProtocol must be exactly 1 for the subsidy line
  // to appear, and within it reachStandard 0 shows the trial revenue. Another value, or none,
  // shows the deposit.
  const { userId = '', agreementProtocol, reachStandard } = useAppSelector(({ user }) => user.userInfo);
  const { pushTo, popTo } = useNavigation();
  const ask = useAsk();
  const unanswered = useUnansweredWithdrawal();
  const load = async () => {
    // An empty answer becomes an empty object, so the lines below and the rendering can read its
    // fields without further checks.
    const account = (await ask(myAccountBalanceAction, { userId })) ?? {};
    // Started but not awaited: the balance is displayed without waiting for this lookup. It needs
    // the fresh account, so it has to follow the request.
    void unanswered.findIn(account);
    return account;
  };
  // Until the first answer arrives, the default object makes the page render in its unbound form.
  const { data: accountInfo = {} } = useLoad(load, { onEachAppear: true });
  // A missing bankCardInfo and an empty object both count as not bound, so testing for presence
  // alone wouldn't be enough. {} has 0 keys and gives false; { bankCard } has 1 and gives true.
  const isBound = Object.keys(accountInfo.bankCardInfo ?? {}).length > 0;

  // The address must be resolved first, as it is built for this user. Going back inside the web
  // page is routed to popTo, which leaves the history.
  const openHistory = async () => {
    const uri = await getH5Url({ url: staticPage('history'), userId });
    await pushTo({ page: 'WebviewHelper', params: { uri, onBackPress: () => void popTo() } });
  };
  // Without a bound account the tap only explains what is missing. Otherwise the account as last
  // loaded goes along as a parameter, and the withdrawal page works from that copy of the figures.
  const withdraw = () =>
    isBound
      ? pushTo({ page: 'BalanceWithDrawPage', params: { accountInfo } })
      : Toast.showShortCenter('你还没有绑定提现账号，请先绑定');
  // One page serves both cases; the code tells it whether to replace the bound account ("2") or to
  // bind the first one ("0").
  const bind = () => pushTo({ page: 'BindFundAccountPage', params: { isReplace: isBound ? '2' : '0' } });

  return (
    <ScrollPage
      title="可提现账户"
      right={<NavRightButton title="收支记录" onPress={openHistory} />}
      footer={isBound && <ServiceBar />}
    >
      <View style={fundStyles.block}>
        <View style={[fundStyles.line, styles.balance]}>
          <View style={fundStyles.grow}>
            <Text style={fundStyles.caption}>我的余额（元）</Text>
            <Text style={fundStyles.amount}>{plainYuan(accountInfo.money)}</Text>
          </View>
          <ThemeButton title="提现" style={styles.withdraw} titleStyle={fundStyles.buttonTitle} onPress={withdraw} />
        </View>
        <HorizontalLine />
        <View style={[fundStyles.line, styles.account]}>
          {isBound ? <ProviderLogo /> : <Icon name="bulb" size={22} color={StateColors.warning.text} />}
          <Text style={[fundStyles.text, fundStyles.grow]}>
            {isBound
              ? `提现到${payoutLabel()}: ${formatPhone(accountInfo.bankCardInfo?.bankCard)}`
              : `账号余额可提现到${payoutLabel()}`}
          </Text>
          <TextLink title={isBound ? '更换 》' : '立即绑定 》'} onPress={bind} />
        </View>
      </View>
      <View style={fundStyles.block}>
        <Text style={fundStyles.text}>账户信息</Text>
        <HorizontalLine />
        <View style={fundStyles.line}>
          <Figure title="冻结金额" yuan={plainYuan(accountInfo.frozenAmount)} />
          <Figure title="提现中" yuan={accountInfo.withdrawalsMoney ?? 0} />
        </View>
        {agreementProtocol === 1 && (
          <View style={fundStyles.line}>
            <Figure
              title={`已补贴总额(${accountInfo.openSubsidy === 0 ? '停止补贴' : '补贴中'})`}
              yuan={plainYuan(accountInfo.stationSubsidizedMoney)}
            />
            {reachStandard === 0 ? (
              <Figure title="试营业营收" yuan={plainYuan(accountInfo.trialrunMoney)} />
            ) : (
              <Figure title="保证金" yuan={plainYuan(accountInfo.securityDeposit)} />
            )}
          </View>
        )}
      </View>
    </ScrollPage>
  );
}

/**
 * Tabular figures give digits equal width, so the sums don't shift sideways when they change. The
 * footer adds iosBottom to its padding of 20 to stay clear of the screen's lower edge.
 */
const styles = StyleSheet.create({
  balance: { paddingVertical: 10 },
  withdraw: { width: 90 },
  account: { minHeight: 27, marginTop: 5 },
  figure: { flex: 1, gap: 3, paddingVertical: 5 },
  number: { fontSize: 20, lineHeight: 26, fontWeight: '700', fontVariant: ['tabular-nums'] },
  service: { alignItems: 'center', gap: 3, paddingTop: 10, paddingBottom: 20 + iosBottom },
});
