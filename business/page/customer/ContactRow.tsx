/*
 * Draws one contact as a pressable row, and supplies the red or black list mark that other views
 * use too. The row works out which marks a contact carries before drawing them, since their number
 * sets the room that the mark column has to keep. With isMobileOnly just the phone number is
 * shown.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { HorizontalLine } from '@/common/components/rows/lines';
import { PhoneText } from '@/common/components/rows/PhoneText';
import { BlackListMark, RedListMark } from '@/business/components/parcel/RedListMark';
import { recipientStatus } from '@/business/domain/codes';
import type { Contact } from '@/business/domain/contactBook/contactBook';

/**
 * Number lets a status that arrives as a text match its code. A missing status becomes NaN, which
 * equals nothing, so no mark is drawn.
 */
export function StatusMark({ status }: { status?: number }) {
  if (Number(status) === recipientStatus.red) return <RedListMark />;
  return Number(status) === recipientStatus.black ? <BlackListMark /> : null;
}

interface ContactRowProps {
  contact: Contact;
  isMobileOnly?: boolean;
  onPress: () => void;
}

export function ContactRow({ contact, isMobileOnly, onPress }: ContactRowProps) {
  const { recipientName, recipientMobile, authentication, isAgreementCustomer, status } = contact;
  const mobile = <PhoneText phone={recipientMobile} style={styles.mobile} />;
  // Accepts 1 as well as '1', and takes a missing value as no.
  const isVerified = Number(authentication) === 1;
  const hasAgreement = Number(isAgreementCustomer) === 1;
  // Has to name the same statuses that StatusMark draws, or a mark would appear without having
  // room kept for it.
  const isListed = [recipientStatus.red, recipientStatus.black].some(known => known === Number(status));
  // Counts the flags that are true: a verified contact on the red list gives 2.
  const count = [isVerified, hasAgreement, isListed].filter(Boolean).length;
  // The marks' least width is 35 for one, 70 for two, and 80 instead of 105 for three. A contact
  // without marks has a least width of 0, so a long name can take over the whole column.
  return (
    <Pressable testID="contact" style={({ pressed }) => [styles.row, pressed && styles.pressed]} onPress={onPress}>
      {isMobileOnly ? (
        mobile
      ) : (
        <>
          <Text numberOfLines={1} style={[styles.name, !recipientName && styles.unnamed]}>
            {recipientName || '未命名'}
          </Text>
          {mobile}
          <View style={[styles.marks, { minWidth: Math.min(count * markWidth, marksWidth) }]}>
            {isVerified && <Text style={[styles.badge, styles.verified]}>实名</Text>}
            {hasAgreement && <Text style={[styles.badge, styles.agreed]}>协</Text>}
            <StatusMark status={status} />
          </View>
          <Icon name="chevron-forward" size={20} color={ThemeColors.fontGray} />
        </>
      )}
      <HorizontalLine bottom={0} left={10} right={0} />
    </Pressable>
  );
}

/**
 * These stand below the component that uses them, which works because they are read at render
 * time, after the module has run. The cap is also the column's flexBasis, so the least width can't
 * exceed it.
 */
const markWidth = 35;
const marksWidth = 80;

/**
 * With a shrink factor of 100 against 1, the mark column gives way long before the name does, and
 * the phone doesn't shrink at all.
 */
const styles = StyleSheet.create({
  row: {
    height: 56,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    backgroundColor: 'white',
  },
  pressed: { backgroundColor: ThemeColors.defaultBackgroundColor },
  name: { flexGrow: 1, flexShrink: 1, fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  unnamed: { color: ThemeColors.fontGray },
  mobile: { flexShrink: 0, fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  // The phones stand in one column, until a long name needs the room of marks that aren't there.
  marks: { flexBasis: marksWidth, flexShrink: 100, flexDirection: 'row', alignItems: 'center', gap: 5 },
  badge: { paddingHorizontal: 4, borderRadius: 2, fontSize: 11, lineHeight: 16, fontWeight: '700' },
  verified: { color: StateColors.success.text, backgroundColor: StateColors.success.tint },
  agreed: { color: StateColors.information.text, backgroundColor: StateColors.information.tint },
});
