/*
 * Draws the station's card with its name, its two balances and the buttons for customer service.
 * The data comes in through props, and presses that open a page go out through one onPress. The
 * card itself keeps just the state of the eye, which hides the withdrawable amount. Whether a
 * sub-account is in use decides if that amount can be seen at all and if the balances can be
 * pressed.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { TargetArgs } from '@/app/navigation/targets';
import { callPhone } from '@/app/device/callPhone';
import { apiDeps } from '@/app/request/apiDeps';
import { hostURL } from '@/app/request/hosts';
import { ThemeColors } from '@/common/base/theme';
import type { IconName } from '@/common/components/media/drawings';
import { Icon } from '@/common/components/media/Icon';
import { FallbackImage } from '@/common/components/media/images';
import { VerticalLine } from '@/common/components/rows/lines';
import { TouchRow } from '@/common/components/rows/TouchRow';
import { settings } from '@/settings';
import { IconButton } from '@/common/components/inputs/IconButton';
import { getDefaultAvatar, stationAvatar } from '@/business/domain/editionPictures';
import type { Id } from '@/business/domain/types/ids';
import { getH5Url, staticPage } from '@/business/domain/webAddresses';
import { Tag } from './Tag';

interface Props {
  /** The station's pictures, one of which is its avatar. */
  url?: string | null;
  /**
   * May be missing; the name's line is then empty, and the button beside it still works.
   */
  stationName?: string;
  userName: string;
  /** What can be withdrawn, in yuan. */
  fundMoney: string;
  /** What services can be paid from, in yuan. */
  smsCount: string;
  /**
   * Needed for the address of the payment page.
   */
  userId: Id;
  /** 1: the station has the platform's mark of quality. */
  professional?: unknown;
  /**
   * Takes a page's name and, where the page needs them, its parameters, as in 'SmsRechargePage'
   * with a uri.
   */
  onPress: (...target: TargetArgs) => void;
}

interface HalfProps {
  /**
   * Ready to show, with its currency sign, or the asterisks that stand for a hidden amount.
   */
  amount: string;
  caption: string;
  /**
   * Stands beside the caption: the eye in one half, the recharge tag in the other.
   */
  mark: ReactNode;
  /**
   * Left out for a sub-account, which makes the half plain text without an action.
   */
  onPress?: () => void;
}

/**
 * The length counts the currency sign: ￥12345.67 has 9 characters and stays at size 24, ￥123456.78
 * has 10 and drops to 18. What is still too wide is shrunk to fit its one line.
 */
const Half = ({ amount, caption, mark, onPress }: HalfProps) => (
  <TouchRow style={styles.half} onPress={onPress}>
    <Text style={[styles.amount, amount.length > 9 && styles.longAmount]} numberOfLines={1} adjustsFontSizeToFit>
      {amount}
    </Text>
    <View style={styles.captionLine}>
      <Text style={styles.caption}>{caption}</Text>
      {mark}
    </View>
  </TouchRow>
);

interface HeadButtonProps {
  name: IconName;
  label: string;
  onPress: () => void;
}

/**
 * Reads the theme colour at each render, so a changed theme shows the next time the card is drawn.
 */
const HeadButton = ({ name, label, onPress }: HeadButtonProps) => (
  <IconButton name={name} accentColor={ThemeColors.getThemeColor()} onPress={onPress} label={label} />
);

/** The station's card: who it is, its money, and the way to customer service. */
export function MeHeaderCard({
  url,
  stationName,
  userName,
  fundMoney,
  smsCount,
  userId,
  professional,
  onPress,
}: Props) {
  // Kept in the component alone, so the amount is visible again after the card is mounted anew.
  const [isShow, setIsShow] = useState(true);
  // An empty or missing subName means that the owner is signed in.
  const isOwner = !apiDeps.subName;
  // Governs the withdrawable amount; the balance for services is shown regardless of the eye and
  // the account.
  const isSeen = isShow && isOwner;

  const recharge = async () => {
    // The address has to be there before the page opens, so a failure here opens nothing.
    const uri = await getH5Url({ url: staticPage('payment'), userId });
    onPress('SmsRechargePage', { uri });
  };
  // The large shop drawing comes first, so everything after it is painted on top. The eye lies
  // inside a half that can be pressed itself; the inner touchable takes the touch, so hiding the
  // amount doesn't open the fund page. Its hit area grows from 18 to 46 points with the slop of 14
  // on each side. The quality tag needs the number 1: the string '1' shows none.
  return (
    <View style={styles.card}>
      <Icon name="shop" size={96} color={ThemeColors.getThemeColor()} strokeWidth={0.5} style={styles.shop} />
      <View style={styles.headButtons}>
        <HeadButton
          name="service"
          label="在线客服"
          onPress={() => onPress('WebviewHelper', { uri: hostURL('newH5', '/Consulting') })}
        />
        <HeadButton
          name="call"
          label="客服电话"
          onPress={() => void callPhone({ num: settings.customerServicePhone })}
        />
      </View>
      <View style={styles.identity}>
        <FallbackImage style={styles.avatar} source={stationAvatar(url)} defaultSource={getDefaultAvatar()} />
        <View style={styles.names}>
          <View style={styles.line}>
            <Text style={styles.stationName} numberOfLines={1}>
              {stationName}
            </Text>
            <TouchableOpacity
              style={styles.code}
              hitSlop={10}
              onPress={() => onPress('ShopQrcodePage')}
              accessibilityRole="button"
              accessibilityLabel="店铺二维码"
            >
              <Icon name="queuingForPickup" size={18} color={ThemeColors.titleColor} />
            </TouchableOpacity>
          </View>
          <TouchableOpacity
            style={styles.line}
            hitSlop={10}
            onPress={() => onPress('ShopInfoPage')}
            accessibilityRole="button"
          >
            <Text style={styles.userName}>{userName}</Text>
            <Icon name="forward" size={16} color={ThemeColors.contentColor} />
          </TouchableOpacity>
        </View>
        {professional === 1 && <Tag text="专业驿站" />}
      </View>
      <View style={styles.money}>
        <Half
          amount={isSeen ? `￥${fundMoney}` : '****'}
          caption="可提现金额"
          mark={
            <TouchableOpacity
              hitSlop={14}
              onPress={() => setIsShow(!isShow)}
              accessibilityRole="button"
              accessibilityLabel={isShow ? '隐藏金额' : '显示金额'}
            >
              <Icon name={isShow ? 'eye' : 'eye-off'} size={18} color={ThemeColors.contentColor} />
            </TouchableOpacity>
          }
          onPress={isOwner ? () => onPress('FundAccountPage') : undefined}
        />
        <VerticalLine height={40} />
        <Half
          amount={`¥${smsCount}`}
          caption="可消费账户"
          mark={<Tag text="充值" />}
          onPress={isOwner ? () => void recharge() : undefined}
        />
      </View>
    </View>
  );
}

/**
 * The shop drawing starts at 44, right below the row of buttons, which is 44 high. A line is as
 * wide as its content up to the full width, so the empty space beside a short name isn't
 * pressable. The station's name may shrink, which cuts a long name short and keeps the button
 * after it in view.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: 15 },
  shop: { position: 'absolute', top: 44, right: 15, opacity: 0.2 },
  headButtons: { height: 44, flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center', marginRight: -10 },
  identity: { flexDirection: 'row', alignItems: 'center', gap: 15 },
  avatar: { width: 60, height: 60, borderRadius: 30, backgroundColor: 'white' },
  names: { flex: 1, gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', maxWidth: '100%' },
  stationName: { flexShrink: 1, fontSize: 18, lineHeight: 26, fontWeight: '700', color: ThemeColors.titleColor },
  code: { marginLeft: 10 },
  userName: { fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  money: {
    marginTop: 20,
    paddingVertical: 15,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 10,
    backgroundColor: 'white',
  },
  half: { flex: 1, alignItems: 'center', gap: 3, paddingHorizontal: 10 },
  amount: {
    fontSize: 24,
    lineHeight: 30,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
    color: ThemeColors.titleColor,
  },
  longAmount: { fontSize: 18 },
  captionLine: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  caption: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
});
