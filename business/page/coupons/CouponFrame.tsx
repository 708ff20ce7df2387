/*
 * Gives the coupon pages their common frame: a scrolling page with a title, one foot button, and a
 * dialog with the rules for coupons. The pages pass their rows as children and build them from the
 * row and label exported here. Whether the dialog is open is the frame's only state, so the pages
 * needn't deal with it.
 */
import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { getScreenHeight, getScreenWidth } from '@/common/base/screen';
import { appNameTitle, ThemeColors } from '@/common/base/theme';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { FooterButton } from '@/common/components/page/FooterButton';
import { NavRightButton } from '@/common/components/page/NavBar';
import { ScrollPage } from '@/common/components/page/Page';
import { HorizontalLine, Spacer } from '@/common/components/rows/lines';

/** What stands between two "*" is highlighted. */
const rules = [
  `1、优惠券是驿站门店赠送给客户的优惠，并非${appNameTitle()}赠送，优惠券由门店 自行承担;`,
  '2、优惠券*仅限在活动有效期内领取*，过期无法使用;',
  '3、优惠券*仅限在券有效期内使用*，过期则无法使用;',
  '4、*一个订单只能使用一张优惠券*，优惠券不可合并使用;',
  '5、每个订单用券后，至少支付*0.01元*;',
  '6、每张优惠券在订单里*最高只能抵扣(订单金额-0.01元)*，超过订单金额不予返还，抵扣金额未用完下次也不能继续使用;',
  '7、使用优惠券的订单被取消后，优惠券将自动返还至使用账户，优惠券有效期不变;',
  '8、一个客户可多次领取同一张券，但要求使用完后才能领取第二次;',
  '9、*领券方式=关注店铺后领取*，一个用户只能*领取一张*;',
  '10、优惠券不找零不兑换;',
];

interface Props {
  title: string;
  action: string;
  /**
   * Called straight from the foot button. A page that wants a confirmation has to ask for it
   * itself, as the detail page does.
   */
  onAction: () => void;
  children: ReactNode;
}

/** A page about one activity: its rows, the rules, and one action at the foot. */
export function CouponFrame({ title, action, onAction, children }: Props) {
  const [showsRules, setShowsRules] = useState(false);
  // Made while rendering, so it takes the theme colour of the moment and not that at loading.
  const highlight = { color: ThemeColors.getThemeColor() };
  // Splitting at "*" puts highlighted text at the odd indexes. Rule 9 has two pairs and gives five
  // pieces, of which 1 and 3 are coloured. The stars must come in pairs, or the rest of a rule is
  // highlighted. Each rule is its own key, so no two may be equal. The dialog has no buttons and
  // closes through `onCancel`.
  return (
    <ScrollPage
      title={title}
      right={<NavRightButton title="规则说明" onPress={() => setShowsRules(true)} />}
      footer={<FooterButton title={action} onPress={onAction} />}
    >
      <Spacer />
      {children}
      <CommonDialog
        visible={showsRules}
        title="规则说明"
        buttons={[]}
        style={styles.dialog}
        onCancel={() => setShowsRules(false)}
      >
        <ScrollView style={styles.rules} contentContainerStyle={styles.rulesContent}>
          {rules.map(rule => (
            <Text key={rule} style={styles.rule}>
              {rule.split('*').map((piece, index) => (
                <Text key={index} style={index % 2 === 1 && highlight}>
                  {piece}
                </Text>
              ))}
            </Text>
          ))}
        </ScrollView>
      </CommonDialog>
    </ScrollPage>
  );
}

/** A row of labels and their values or boxes. */
export const FieldRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    {children}
    <HorizontalLine bottom={0} left={10} right={10} />
  </View>
);

/**
 * Takes a single string, so callers join a label and its number in a template first.
 */
export const FieldLabel = ({ children }: { children: string }) => <Text style={styles.label}>{children}</Text>;

/**
 * The screen is measured once, when the module loads: the dialog gets 80% of its width, and the
 * rules scroll within 40% of its height.
 */
const styles = StyleSheet.create({
  dialog: { width: getScreenWidth() * 0.8 },
  rules: { height: getScreenHeight() * 0.4 },
  rulesContent: { gap: 10, padding: 20 },
  rule: { fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    height: 49,
    paddingLeft: 10,
    paddingRight: 15,
    backgroundColor: 'white',
  },
  label: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
});
