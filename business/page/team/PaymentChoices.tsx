/*
 * Draws the options of the payment page: plan cards, the month stepper and the rows of payment
 * methods. They keep no state: each gets the current choice as props and reports a press, and the
 * page passes that on to `useMemberPayment`. Cards and rows present themselves to screen readers
 * as radio buttons.
 */
import { Image, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { plainYuan } from '@/app/format/money';
import { badgeColor, ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { IconButton } from '@/common/components/inputs/IconButton';
import { Icon } from '@/common/components/media/Icon';
import { payoutLabel, ProviderLogo } from '@/business/components/payment/providers';
import { getDefaultAvatar } from '@/business/domain/editionPictures';
import type { SubUserPayMeal } from '@/business/domain/types/funds';
import { isMonthly } from './plans';
import type { PayMethod } from './useMemberPayment';

/**
 * Shared by borders, ticks, the shaded step and the page's agreement line, so that what isn't
 * chosen looks alike.
 */
export const unchosen = '#DCDCDC';

/**
 * An option doesn't know its siblings. That one of them is marked at a time rests on the parent
 * comparing them all with a single value.
 */
interface Choice {
  isChosen: boolean;
  onPress: () => void;
}

/**
 * A plan that isn't monthly is labelled and priced by the year. `purchaseOf` and `periodText` make
 * the same split through `isMonthly`, which keeps label, amount and period in step.
 */
export function PlanCard({ plan, isChosen, onPress }: Choice & { plan: SubUserPayMeal }) {
  // When chosen, this colour goes to the border too; otherwise the border keeps its grey and the
  // texts take the title colour.
  const color = isChosen ? ThemeColors.getThemeColor() : ThemeColors.titleColor;
  return (
    <TouchableOpacity
      style={[styles.plan, isChosen && [styles.chosenPlan, { borderColor: color }]]}
      onPress={onPress}
      role="radio"
      aria-checked={isChosen}
    >
      <Text style={[styles.planTitle, { color }]}>{isMonthly(plan) ? '按月付费' : '包年'}</Text>
      <Text
        style={[styles.text, { color }]}
      >{`${plainYuan(plan.serviceCharge)}元/${isMonthly(plan) ? '月' : '年'}`}</Text>
      {plan.id === 2 && (
        <View style={styles.badge}>
          <Icon name="star" size={14} />
        </View>
      )}
    </TouchableOpacity>
  );
}

export function MonthStepper({ months, onChange }: { months: number; onChange: (months: number) => void }) {
  // One month is the least. From 2 a press reports 1; at 1 the button looks shaded but still
  // answers, so that the toast can explain the limit.
  const fewer = () => (months > 1 ? onChange(months - 1) : Toast.showShortCenter('有效时长最少1个月'));
  return (
    <View style={styles.stepper}>
      <IconButton
        name="minus"
        size={18}
        style={[styles.step, months === 1 && styles.shaded]}
        hitSlop={6}
        onPress={fewer}
        label="减少"
      />
      <Text style={[styles.text, styles.months]}>{months}</Text>
      <IconButton
        name="plus"
        size={18}
        style={styles.step}
        hitSlop={6}
        onPress={() => onChange(months + 1)}
        label="增加"
      />
    </View>
  );
}

/**
 * Shows the balance just for `toVik`. An empty balance doesn't block the row; `openPad` turns it
 * down when the user goes on to pay.
 */
export function MethodRow({ method, balance, isChosen, onPress }: Choice & { method: PayMethod; balance: number }) {
  // Built at each render because `payoutLabel` is a call, whose answer would otherwise be fixed
  // when the module loads. A method added to `PayMethod` needs a title here.
  const titles = { alipay: payoutLabel(), wechat: '微信', toVik: '余额支付' };
  return (
    <TouchableOpacity style={styles.method} onPress={onPress} role="radio" aria-checked={isChosen}>
      {method === 'toVik' ? (
        <Image source={getDefaultAvatar()} style={styles.avatar} />
      ) : (
        <ProviderLogo provider={method} />
      )}
      <View style={styles.methodTexts}>
        <Text style={styles.text}>{titles[method]}</Text>
        {method === 'toVik' && <Text style={styles.balance}>{plainYuan(balance)}元</Text>}
      </View>
      <Icon name="ok" size={22} color={isChosen ? '#FF4400' : unchosen} />
    </TouchableOpacity>
  );
}

/**
 * The border is equally wide for chosen and other plans, so choosing one moves nothing. `overflow`
 * clips the badge to the card's round corner. In `months`, the least width and digits of equal
 * width keep the step buttons in place as the count changes.
 */
const styles = StyleSheet.create({
  text: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  plan: {
    flex: 1,
    alignItems: 'center',
    gap: 3,
    paddingVertical: 15,
    borderWidth: 1.5,
    borderRadius: 10,
    borderColor: unchosen,
    overflow: 'hidden',
  },
  chosenPlan: { backgroundColor: '#FFEEE6' },
  planTitle: { fontSize: 16, lineHeight: 22, fontWeight: '700' },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderBottomLeftRadius: 8,
    backgroundColor: badgeColor,
  },
  stepper: { flexDirection: 'row', alignItems: 'center' },
  step: {
    width: 32,
    height: 32,
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
  },
  shaded: { backgroundColor: unchosen },
  months: { minWidth: 44, textAlign: 'center', fontVariant: ['tabular-nums'] },
  method: {
    minHeight: 54,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 10,
    backgroundColor: 'white',
  },
  methodTexts: { flex: 1 },
  avatar: { width: 27, height: 27, borderRadius: 14 },
  balance: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
});
