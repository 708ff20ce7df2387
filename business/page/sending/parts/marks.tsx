/*
 * Draws the small lettered squares that tell parties and payment channels apart, and the row that
 * shows one party of an order. Both uses go through `Mark`, which takes letter and colour from a
 * single table, so a new kind of mark starts with an entry there.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { labelOf, onLineRefundStatus } from '@/business/domain/sendOrder/codes';
import type { Id } from '@/business/domain/types/ids';
import { PhoneText } from '@/common/components/rows/PhoneText';
import { look } from './look';

const marks = {
  sender: ['寄', '#2F2F33'],
  receiver: ['收', '#D9480F'],
  agreement: ['协', '#0062CC'],
  微信: ['微', '#0A7A1A'],
  支付宝: ['支', '#0062CC'],
  现金: ['现', '#8A5200'],
} as const;

/** One character on a coloured square. */
export function Mark({ of, size = 24 }: { of: keyof typeof marks; size?: number }) {
  // All measures follow from `size`: 24 gives a corner radius of 6 and a letter of 14 (13.92
  // rounded), 18 gives 4.5 and 10. Font scaling is off because a larger letter would outgrow its
  // fixed square.
  const [letter, backgroundColor] = marks[of];
  return (
    <View style={[styles.mark, { width: size, height: size, borderRadius: size / 4, backgroundColor }]}>
      <Text allowFontScaling={false} style={[styles.letter, { fontSize: Math.round(size * 0.58), lineHeight: size }]}>
        {letter}
      </Text>
    </View>
  );
}

export function ChannelMark({ online, size = 18 }: { online?: Id; size?: number }) {
  // The cast skips the type check: each label that `onLineRefundStatus` can yield needs a key in
  // `marks`, otherwise `Mark` has nothing to destructure. An empty label draws no mark.
  const channel = labelOf(onLineRefundStatus, online) as keyof typeof marks | '';
  return channel ? <Mark of={channel} size={size} /> : null;
}

interface PartyRowProps {
  party: 'sender' | 'receiver';
  name?: string;
  phone?: string;
  /** Its parts, from the province down. */
  address: (string | undefined)[];
  /** After the phone. */
  badge?: ReactNode;
}

/**
 * A long name is cut to one line and shrinks, and the phone and badge wrap below when the width
 * runs out. Undefined address parts vanish in the join.
 */
export const PartyRow = ({ party, name, phone, address, badge }: PartyRowProps) => (
  <View style={[look.row, styles.party]}>
    <Mark of={party} />
    <View style={styles.texts}>
      <View style={styles.who}>
        <Text numberOfLines={1} style={[look.strong, look.shrinks]}>
          {name}
        </Text>
        <PhoneText phone={phone} style={look.label} />
        {badge}
      </View>
      <Text numberOfLines={2} style={look.small}>
        {address.join('')}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  mark: { alignItems: 'center', justifyContent: 'center' },
  letter: { color: 'white', fontWeight: '700', includeFontPadding: false },
  party: { flexShrink: 1, flexGrow: 1, paddingVertical: 12 },
  texts: { flex: 1, gap: 3 },
  who: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10 },
});
