/*
 * Shows the sheet on which the operator sets an order's weight and freight, picks a way of payment
 * and collects. It keeps no amounts of its own: what it displays comes from `state`, and each
 * edit, choice or press goes to `collection`, which answers with a new state. Only the switch to
 * the explanation page is held here. Leaving a field runs that field's check, and the two buttons
 * submit the same data, differing only in whether the order is printed afterwards.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useSubmit } from '@/app/hooks/useSubmit';
import { isFromMiniProgram } from '@/business/domain/sendOrder/codes';
import type { PaymentWay } from '@/business/domain/types/sendOperations';
import { IconButton } from '@/common/components/inputs/IconButton';
import { appNameTitle, ThemeColors } from '@/common/base/theme';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { Icon } from '@/common/components/media/Icon';
import { afterCoupon } from '../amounts';
import { ActionButton } from '../parts/buttons';
import { amountColor, look, warningOrange } from '../parts/look';
import { Mark } from '../parts/marks';
import { SheetWithFields } from '../parts/SheetWithFields';
import type { CollectionField, CollectionState, FreightCollection } from './FreightCollection';

/**
 * The order matters: the sheet cuts this list from the front, so the push must stay first and the
 * WeChat scan second. A `warning` is drawn inside the note, so it needs a `note` to appear.
 */
const ways: { code: PaymentWay; mark: '微信' | '支付宝' | '现金'; name: string; note?: string; warning?: string }[] = [
  { code: 'pushCustomer', mark: '微信', name: '推送给客户微信支付', note: '小程序下单的客户可以收到公众号的支付通知' },
  { code: 'wechatScan', mark: '微信', name: '微信扫码支付' },
  { code: 'aliScan', mark: '支付宝', name: '支付宝扫码支付' },
  {
    code: 'cash',
    mark: '现金',
    name: '现金收款',
    note: '资金账户无订单收款记录，无法核对是否已收款，',
    warning: '请谨慎选择此收款方式',
  },
];

/**
 * The headings serve as React keys too, so they must differ. Their order here is the order on
 * screen.
 */
const explanations = {
  '1、推送给客户收款': `只有通过${appNameTitle()}小程序下的订单，才可使用该收款方式。门店确认收款方式、重量、运费后，客户才能在小程序上支付实际运费。`,
  '2、微信扫码收款': '客户在门店使用微信面对面扫付款码，支付实际运费。',
  '3、支付宝扫码收款': '客户在门店使用支付宝面对面扫付款码，支付实际运费。',
  '4、现金收款': '门店选择该支付方式后，即默认客户已使用现金支付运费。',
};

const Explanation = () => (
  <ScrollView contentContainerStyle={styles.explanation}>
    <Text style={look.value}>{appNameTitle()}APP的“收款”功能，用于门店向客户便捷收取寄件快递费用。</Text>
    {Object.entries(explanations).map(([heading, text]) => (
      <Text key={heading} style={look.value}>
        <Text style={styles.heading}>{heading}</Text>：{text}
      </Text>
    ))}
  </ScrollView>
);

/**
 * Rendered only while `paySelectViewShow` is true, so closing the sheet also drops `showPayDesc`,
 * and the next opening starts with the fields.
 */
export function CollectPaymentSheet({ state, collection }: { state: CollectionState; collection: FreightCollection }) {
  const [showPayDesc, setShowPayDesc] = useState(false);
  const submit = useSubmit(collection.submitPress);
  // This return has to stay below the hooks, which must run in the same order in each render. The
  // fields unmount meanwhile, but their text survives because it lives in the collection.
  if (showPayDesc) {
    const back = <IconButton name="back" label="返回收款" onPress={() => setShowPayDesc(false)} />;
    return (
      <SheetWithFields title="收款说明" left={back} onCancel={collection.closeSheet}>
        <Explanation />
      </SheetWithFields>
    );
  }

  const mayPush = isFromMiniProgram(state.order);
  const { couponMoney } = state.order;
  // The freight field holds the amount before the coupon, so the cash to take is worked out here:
  // a total of 12.30 with a coupon of 2.20 shows ¥10.10. It follows the total as it is typed. A
  // missing or zero coupon shows no amount.
  const cashDue = Number(couponMoney) ? ` ¥${afterCoupon(state.totalMoney, couponMoney)}` : '';
  // The first cut removes the push for orders from elsewhere, the second leaves one way while the
  // list is folded. That one is the way `open` has selected, so the choice is visible even then.
  const offered = ways.slice(mayPush ? 0 : 1).slice(0, state.showMorePayType ? undefined : 1);
  // A plain function and not a component: a component defined in here would be a new type in each
  // render, and the input would remount and lose its focus at each key.
  const field = (label: string, name: CollectionField, onBlur: () => void) => (
    <View style={[look.row, styles.line]}>
      <Text style={[look.label, look.fill]}>{label}</Text>
      <BaseTextInput
        style={styles.input}
        accessibilityLabel={label}
        value={state[name]}
        maxLength={6}
        keyboardType="decimal-pad"
        returnKeyType="done"
        clearButtonMode="never"
        onChangeText={text => collection.valChange(name, text)}
        onBlur={onBlur}
      />
    </View>
  );
  // Of the values given to `submit` only 'needPrint' has an effect. The way of payment is read
  // from the state, also when printing.
  return (
    <SheetWithFields title="收款" onCancel={collection.closeSheet}>
      {field('实际重量（KG）', 'payWeight', collection.valWeightCheck)}
      {field('实际运费（ ¥  ）', 'totalMoney', collection.valMoneyCheck)}
      <View style={[look.row, styles.band]}>
        <Text style={[look.small, look.fill]}>收款方式</Text>
        <IconButton
          name="info"
          size={18}
          color={ThemeColors.contentColor}
          label="收款说明"
          onPress={() => setShowPayDesc(true)}
        />
      </View>
      {offered.map(({ code, mark, name, note, warning }, place) => (
        <TouchableOpacity
          key={code}
          style={[look.row, styles.line]}
          onPress={() => collection.selectChange(code)}
          role="radio"
          aria-checked={code === state.payType}
        >
          <Mark of={mark} />
          <View style={look.fill}>
            <Text style={[look.label, mayPush && place > 0 && styles.lesser]}>
              {name}
              {code === 'cash' && cashDue}
            </Text>
            {!!note && (
              <Text style={look.small}>
                {note}
                <Text style={styles.warning}>{warning}</Text>
              </Text>
            )}
          </View>
          <Icon name="tick" size={20} color={code === state.payType ? amountColor : 'transparent'} />
        </TouchableOpacity>
      ))}
      {!state.showMorePayType && (
        <TouchableOpacity style={styles.more} onPress={collection.showMorePayTypePress} accessibilityRole="button">
          <Text style={look.small}>更多收款方式</Text>
          <Icon name="down" size={16} color={ThemeColors.contentColor} />
        </TouchableOpacity>
      )}
      <View style={[look.row, styles.line]}>
        <ActionButton title="收款并打印" onPress={() => submit('needPrint')} />
        <ActionButton title="仅收款" kind="filled" onPress={() => submit(state.payType)} />
      </View>
    </SheetWithFields>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 52, paddingHorizontal: 15, paddingVertical: 6 },
  input: {
    width: 130,
    height: 40,
    borderRadius: 20,
    fontSize: 18,
    textAlign: 'center',
    backgroundColor: ThemeColors.inputBgColor,
  },
  band: {
    height: 36,
    marginTop: 10,
    paddingLeft: 15,
    paddingRight: 6,
    backgroundColor: ThemeColors.defaultBackgroundColor,
  },
  lesser: { color: '#686868' },
  warning: { color: warningOrange },
  more: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 3, height: 44 },
  explanation: { gap: 15, paddingHorizontal: 20, paddingBottom: 15 },
  heading: { fontWeight: '700', color: '#F3BF3A' },
});
