/*
 * Renders an order as stacked blocks: the station, state and parties, goods, photo, waybill and
 * money, then order number and times. Data flows one way, from the partial order given as a prop
 * through code tables and formatters into labelled rows; only the station's name and phone come
 * from the store. The one piece of local state decides whether the list of times has replaced the
 * button that asks for it. Nothing here changes the order: presses copy a number, start a call or
 * open the photo page.
 */
import { useState, type ReactNode } from 'react';
import { Image, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { callPhone } from '@/app/device/callPhone';
import { dateFormatFunc } from '@/app/format/dates';
import { useNavigation } from '@/app/navigation/hooks';
import type { SendOrder } from '@/business/domain/types/sendOperations';
import { useAppSelector } from '@/app/store/hooks';
import {
  labelOf,
  orderSourceName,
  orderStatus,
  orderType,
  realNameStatus,
  standingOf,
  waybillTag,
} from '@/business/domain/sendOrder/codes';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { HorizontalLine } from '@/common/components/rows/lines';
import { sumYuan } from '../amounts';
import { copy } from '../orderActions';
import { CopyButton } from '../parts/buttons';
import { look, warningOrange } from '../parts/look';
import { Mark } from '../parts/marks';
import { OrderParties } from '../parts/OrderParties';
import { paymentWord } from './detailTexts';

/**
 * The keys are fields of the order and the values their labels. Object.entries walks them in this
 * order, so moving a line here moves the row on the page.
 */
const times = {
  time: '下单时间',
  sendTime: '发货时间',
  printTime: '打印时间',
  payTime: '支付时间',
  cancelTime: '取消时间',
  confirmPriceTime: '收款时间',
  updateTime: '修改订单时间',
} as const;

/**
 * The value is nested in the same Text as its name, so a long value wraps beneath the name as
 * running text. What is passed as `after` stands outside that Text and keeps its own place in the
 * row, which is why the copy buttons go there.
 */
const Fact = ({ name = '', after, children }: { name?: string; after?: ReactNode; children?: ReactNode }) => (
  <View style={look.row}>
    <Text style={[look.value, look.shrinks]}>
      <Text style={styles.name}>{name}：</Text>
      {children}
    </Text>
    {after}
  </View>
);

/**
 * Meant to be nested in the Text of a Fact, so the amount flows inline with the unit and words
 * around it and differs only in style.
 */
const Amount = ({ children }: { children?: ReactNode }) => <Text style={look.amount}>{children}</Text>;

/**
 * Mixes two sources: name and phone belong to the signed-in user's station, while the address is
 * joined from the order's own fields. Address parts that are undefined or null vanish in the join,
 * so a partial order still gives a readable line.
 */
function StationBlock({ order }: { order: Partial<SendOrder> }) {
  const { stationName, userPhone = '' } = useAppSelector(state => state.user.userInfo);
  return (
    <View style={look.block}>
      <Text style={look.strong}>{stationName}</Text>
      <Text numberOfLines={2} style={look.small}>
        {[order.stationProvince, order.stationPlace, order.stationArea, order.stationDetailPlace].join('')}
      </Text>
      <TouchableOpacity
        style={look.row}
        hitSlop={10}
        onPress={() => void callPhone({ num: userPhone })}
        accessibilityRole="button"
      >
        <Text style={look.small}>门店电话：{userPhone}</Text>
        <Icon name="call" size={16} color={ThemeColors.getThemeColor()} />
      </TouchableOpacity>
    </View>
  );
}

/** All that the detail page tells of an order. */
export function OrderFacts({ order }: { order: Partial<SendOrder> }) {
  const { pushTo } = useNavigation();
  // Nothing sets this back to false, so once opened the times stay until the component unmounts.
  const [showsTimes, setShowsTimes] = useState(false);
  const { hasNoNumber, isUnconfirmed } = standingOf(order);
  // String() lets the number 1 and the text '1' both count. With a coupon, `money` is the amount
  // left after it: for money 8 and couponMoney 2 the discount row reads -2元 and the paid row 8元,
  // while the total is built by sumYuan from both. Without one, the total is `money` itself and
  // the discount row is left out.
  const hasCoupon = String(order.useCoupon) === '1';
  // Looked up from `status`, which is a different field from the `orderState` used for the order's
  // state. A falsy label leaves out the whole badge instead of drawing an empty frame.
  const realName = labelOf(realNameStatus, order.status);
  const realNameColor = order.status === 1 ? '#09BD00' : warningOrange;
  return (
    <>
      <StationBlock order={order} />
      <View style={look.rows}>
        <View style={[look.row, styles.state]}>
          <Text style={[look.label, look.fill]}>
            订单状态：
            <Text style={[look.strong, hasNoNumber ? look.themed : styles.settled]}>
              {labelOf(orderStatus, order.orderState)}
            </Text>
          </Text>
          {!!realName && (
            <Text style={[styles.badge, { color: realNameColor, borderColor: realNameColor }]}>{realName}</Text>
          )}
        </View>
        <HorizontalLine />
        <OrderParties
          order={order}
          senderBadge={String(order.isAgreementCustomer) === '1' && <Mark of="agreement" size={18} />}
        />
      </View>
      <View style={look.block}>
        <Fact name="物品类型">{labelOf(orderType, order.orderType)}</Fact>
        <Fact name="重量">{order.weight}kg</Fact>
        <Fact name="备注">{order.note || '无'}</Fact>
      </View>
      {!!order.takePhotos && (
        <TouchableOpacity
          style={[look.block, look.row]}
          onPress={() => void pushTo({ page: 'PicInfoPage', params: { urls: { picUrlAll: order.takePhotos } } })}
          accessibilityRole="button"
        >
          <Text style={[look.label, look.fill]}>拍照留存</Text>
          <Image style={styles.photo} source={{ uri: order.takePhotos }} />
        </TouchableOpacity>
      )}
      <View style={look.block}>
        <Fact
          name={order.expressName}
          after={!!order.expressNum && <CopyButton label="复制运单号" onPress={() => copy(order.expressNum)} />}
        >
          {order.expressNum || '打印时获取单号'}
          {waybillTag(order)}
        </Fact>
        <Fact name={isUnconfirmed ? '预估总运费' : '总运费'}>
          <Amount>{hasCoupon ? sumYuan(order.money, order.couponMoney) : order.money}</Amount>元
        </Fact>
        {hasCoupon && (
          <Fact name="优惠金额">
            <Amount>-{order.couponMoney}元</Amount>
          </Fact>
        )}
        <Fact name="实付金额">
          <Amount>
            {order.money}元({paymentWord(order)})
          </Amount>
        </Fact>
        <Fact name="使用门店实名信息">{String(order.isUsedStationName) === '1' ? '是' : '否'}</Fact>
      </View>
      <View style={look.block}>
        <Fact name="订单号" after={<CopyButton label="复制订单号" onPress={() => copy(order.orderNum)} />}>
          {order.orderNum}
        </Fact>
        <Fact name="订单来源">{labelOf(orderSourceName, order.orderSource)}</Fact>
        {showsTimes ? (
          Object.entries(times).map(([field, name]) => {
            // Formatted to the minute. A falsy result drops the row, so a step that has no time to
            // show leaves no empty label behind.
            const time = dateFormatFunc(order[field as keyof typeof times], 'YYYY-MM-DD HH:mm');
            return time ? (
              <Fact key={field} name={name}>
                {time}
              </Fact>
            ) : null;
          })
        ) : (
          <TouchableOpacity style={styles.more} onPress={() => setShowsTimes(true)} accessibilityRole="button">
            <Text style={look.small}>查看更多</Text>
            <Icon name="down" size={16} color={ThemeColors.contentColor} />
          </TouchableOpacity>
        )}
      </View>
    </>
  );
}

/**
 * The badge's numbers belong together: a line height of 20 plus a border of 1 above and below
 * makes it 22 high, and the radius of 11 is half of that, which rounds the ends fully. Change one
 * and the others must follow.
 */
const styles = StyleSheet.create({
  name: { color: ThemeColors.contentColor },
  state: { height: 49 },
  settled: { color: ThemeColors.fontGray },
  badge: { paddingHorizontal: 8, fontSize: 12, lineHeight: 20, borderWidth: 1, borderRadius: 11 },
  photo: { width: 56, height: 56, borderRadius: 4 },
  more: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 3, height: 44, marginBottom: -15 },
});
