/*
 * Draws one order as a card, with its waybill number, source and time on top, then the way from
 * sender to receiver, the money and the buttons. The card keeps no state: opening, ticking and the
 * action buttons hand the row back to the caller, and only copying the number is started here. The
 * order's standing decides the note beside the money, while rowRules supplies the buttons and the
 * courier.
 */
import { Pressable, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { dateFormatFunc } from '@/app/format/dates';
import type { SendOrderRow } from '@/business/domain/types/sendOperations';
import { useAppSelector } from '@/app/store/hooks';
import { getBrandLogo } from '@/business/domain/companyLogo';
import { labelOf, orderSourceName, orderStatus, standingOf } from '@/business/domain/sendOrder/codes';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { Icon, type IconProps } from '@/common/components/media/Icon';
import { PhoneText } from '@/common/components/rows/PhoneText';
import { copy } from '../orderActions';
import { ActionButton, CopyButton, type ButtonKind } from '../parts/buttons';
import { look, warningOrange } from '../parts/look';
import { ChannelMark } from '../parts/marks';
import { buttonsOf, companyOf, filterText, type RowButton } from './rowRules';

const sourceIcons: Partial<Record<string, IconProps['name']>> = { 1: 'phone', 2: 'chat', 3: 'truck', 4: 'computer' };
/**
 * A state without a colour here gets no connector at all, so its label and arrow are missing as
 * well.
 */
const stateColors: Partial<Record<string, string>> = {
  2: StateColors.success.text,
  3: '#858585',
  5: StateColors.warning.text,
  6: StateColors.information.text,
};
/**
 * Typed over every RowButton, so a new title doesn't compile until it has a kind.
 */
const kinds: Record<RowButton, ButtonKind> = {
  收款: 'themed',
  收款并打印: 'themed',
  打印: 'themed',
  预打印: 'bordered',
  再次打印: 'bordered',
  查物流: 'plain',
  删除: 'plain',
};

interface Props {
  row: SendOrderRow;
  /** Undefined outside batch mode. */
  isSelected?: boolean;
  onTick: (row: SendOrderRow) => void;
  onOpen: (row: SendOrderRow) => void;
  onButton: (title: RowButton, row: SendOrderRow) => void;
}

/**
 * In batch mode isSelected is true or false, and false still draws an empty checkbox; only
 * undefined removes it.
 */
export function OrderRow({ row, isSelected, onTick, onOpen, onButton }: Props) {
  const companies = useAppSelector(state => state.express.expressCompanyList);
  // At most one note stands beside the money. A paid order shows its channel, even when cancelled,
  // unless it also counts as awaiting or unconfirmed; a cancelled unpaid one shows 未支付. Otherwise
  // 待付款 goes before 待确认 when both hold.
  const { isCancelled, isPaid, isUnconfirmed, awaitsPayment } = standingOf(row);
  // Codes are turned into text for the lookup; a missing one becomes "undefined", which finds
  // neither icon nor colour.
  const [source, color] = [sourceIcons[String(row.orderSource)], stateColors[String(row.orderState)]];
  // The card itself isn't one accessible element, so that a screen reader can reach the controls
  // inside it. Without a waybill number, a placeholder says that it comes with printing, and the
  // copy button is left out. A sender's phone may hold several numbers with blanks between them,
  // and each gets its own line. The button 收款 is plain when it comes first and themed in any later
  // place.
  return (
    <Pressable testID="order" accessible={false} style={styles.card} onPress={() => onOpen(row)}>
      <View style={look.row}>
        {isSelected !== undefined && (
          <TouchableOpacity
            style={styles.tick}
            onPress={() => onTick(row)}
            role="checkbox"
            aria-checked={isSelected}
            aria-label="选择"
          >
            <Icon
              name={isSelected ? 'ok-line' : 'off'}
              size={22}
              color={isSelected ? 'red' : ThemeColors.lightAssistColor}
            />
          </TouchableOpacity>
        )}
        <CourierBadge size={24} company={getBrandLogo(companyOf(row, companies)?.acPinyin)} />
        <Text numberOfLines={1} style={[row.expressNum ? look.value : look.small, look.shrinks]}>
          {row.expressNum || '打印时获取单号'}
        </Text>
        {!!row.expressNum && <CopyButton label="复制运单号" onPress={() => copy(row.expressNum)} />}
        <View style={look.fill} />
        {source && (
          <Icon
            name={source}
            size={16}
            color={ThemeColors.contentColor}
            aria-label={labelOf(orderSourceName, row.orderSource)}
          />
        )}
        <Text style={look.small}>{dateFormatFunc(row.time, 'HH:mm')}</Text>
      </View>
      <View style={styles.way}>
        <View style={styles.end}>
          <Text numberOfLines={1} style={styles.place}>
            {filterText(row.sendPlace, '市')}
          </Text>
          <Text numberOfLines={1} style={look.small}>
            {row.sendName}
          </Text>
          {row.sendPhone?.split(' ').map((phone, place) => (
            <PhoneText key={place} phone={phone} style={look.small} />
          ))}
        </View>
        {!!color && (
          <View style={styles.connector}>
            <Text style={[look.small, look.centred, { color }]}>{labelOf(orderStatus, row.orderState)}</Text>
            <View style={[styles.line, { backgroundColor: color }]} />
            <Icon name="forward" size={16} color={color} style={styles.arrow} />
          </View>
        )}
        <View style={[styles.end, styles.aboveMoney]}>
          <Text numberOfLines={2} style={styles.place}>
            {filterText(row.receiveProvince, '省') + filterText(row.receivePlace, '市')}
          </Text>
          <Text numberOfLines={1} style={look.small}>
            {row.receiveName}
          </Text>
        </View>
      </View>
      <View style={styles.money}>
        <Text style={look.strong}>¥{row.money}</Text>
        {isPaid && <ChannelMark online={row.online} />}
        {!isPaid && isCancelled && <Text style={[look.small, styles.unpaid]}>(未支付)</Text>}
        {!isCancelled && (awaitsPayment || isUnconfirmed) && (
          <Text style={[look.small, styles.open]}>{awaitsPayment ? '(待付款)' : '(待确认)'}</Text>
        )}
      </View>
      <View style={[look.row, styles.buttons]}>
        {buttonsOf(row).map((title, place) => (
          <ActionButton
            key={title}
            isSmall
            title={title}
            kind={title === '收款' && !place ? 'plain' : kinds[title]}
            onPress={() => onButton(title, row)}
          />
        ))}
      </View>
    </Pressable>
  );
}

/**
 * Some of these numbers depend on each other. The tick's padding of 11 around an icon of 22 gives
 * a touch area of 44, and the equal negative margin keeps the layout as if it weren't there. The
 * arrow moves up by 8.6, half its size of 16 plus half the line's 1.2, which centres it on the
 * line. The money is pulled up by 22 into the space that aboveMoney keeps free below the receiver,
 * so change those two together.
 */
const styles = StyleSheet.create({
  card: { marginBottom: 10, padding: 10, gap: 8, backgroundColor: 'white' },
  tick: { padding: 11, margin: -11 },
  way: { flexDirection: 'row', gap: 10 },
  aboveMoney: { paddingBottom: 18 },
  end: { flex: 1, alignItems: 'center' },
  place: { fontSize: 18, lineHeight: 26, textAlign: 'center', fontWeight: '700', color: ThemeColors.titleColor },
  connector: { width: 58 },
  line: { height: 1.2, marginTop: 1 },
  arrow: { alignSelf: 'flex-end', marginTop: -8.6, marginRight: -6 },
  money: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', gap: 5, marginTop: -22 },
  open: { color: warningOrange },
  unpaid: { color: '#858585' },
  buttons: { justifyContent: 'flex-end' },
});
