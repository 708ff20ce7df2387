/*
 * Shows contacts that match what is being typed, as a panel over the order form. The list, its
 * visibility and the party concerned live in the form's suggestions store, to which this component
 * subscribes, so it draws anew on a change there without the form passing anything down. Tapping a
 * contact hands it to the form and then closes the panel.
 */
import { useSyncExternalStore } from 'react';
import { Keyboard, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { IconButton } from '@/common/components/inputs/IconButton';
import type { Contact } from '@/business/domain/contactBook/contactBook';
import { keepsFocus } from '@/common/components/inputs/fieldText';
import { RowList } from '@/common/components/lists/RowList';
import { HorizontalLine } from '@/common/components/rows/lines';
import { look } from '../parts/look';
import { PartyRow } from '../parts/marks';
import type { OrderForm } from './OrderForm';
import { partyOf, type Party } from './parties';

/**
 * Province 浙江, city 杭州, area 西湖 and address 1号 give 浙江-杭州-西湖-1号. The dash before the address comes
 * with the area, so without city and area the result is 浙江1号. The sum is evaluated before `||`, so
 * the fallback appears only when all parts are empty.
 */
const addressLine = ({ provinceName = '', cityName, areaName, address = '' }: Contact) =>
  provinceName + (cityName ? `-${cityName}` : '') + (areaName ? `-${areaName}-` : '') + address || '未设置地址';

/** Lies over the form, from `tops` of the party that is being typed. */
export function CommonContactListView({ form, tops }: { form: OrderForm; tops: Record<Party, number> }) {
  const { suggestions } = form;
  // Both functions are passed detached from their object, so they must work without `this`. React
  // also needs getState to return the same object until something changes, or it would render
  // without end.
  const { customerList, showCommonContactList, party } = useSyncExternalStore(
    suggestions.subscribe,
    suggestions.getState,
  );
  if (!showCommonContactList || !customerList.length) return null;

  // The panel stays for another 100 ms after the press, and only then are the suggestions emptied
  // and the keyboard dismissed.
  const close = () =>
    setTimeout(() => {
      suggestions.empty();
      Keyboard.dismiss();
    }, 100);
  // The phone is the first non-empty one of three fields, since contacts may carry it under
  // different names.
  const renderContact = ({ item }: { item: Contact & { phone?: string; tel?: string } }) => (
    <TouchableOpacity
      style={styles.row}
      accessibilityRole="button"
      onPress={() => {
        form.commonContactOnPress(item);
        close();
      }}
    >
      <HorizontalLine />
      <PartyRow
        party={partyOf(item)}
        name={item.recipientName || '未命名'}
        phone={item.phone || item.tel || item.recipientMobile}
        address={[addressLine(item)]}
      />
    </TouchableOpacity>
  );
  // Only the top depends on the party; with the bottom fixed at 0 the panel fills the rest of its
  // container and the list scrolls inside.
  return (
    <View {...keepsFocus} testID="suggestions" style={[styles.panel, { top: tops[party] }]}>
      <View style={[look.row, styles.head]}>
        <Text style={[look.small, look.fill]}>常用联系人</Text>
        <IconButton name="close" size={18} label="关闭" onPress={close} />
      </View>
      {/* Without keys of their own the rows keep their cells from one key stroke to the next. */}
      <RowList data={customerList} renderItem={renderContact} keyboardShouldPersistTaps="always" />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    left: 30,
    right: 30,
    bottom: 0,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    backgroundColor: 'white',
    boxShadow: '0 1px 6px rgba(0,0,0,0.2)',
  },
  head: { paddingLeft: 12 },
  row: { paddingHorizontal: 12 },
});
