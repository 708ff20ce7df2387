/*
 * Shows the search field, the scanner button and the menu of search types, all driven by the
 * counter's state. Typing only changes the text and perhaps the type; a query starts on submit.
 * Whether the type menu is open is the one thing kept here, as nothing outside needs it.
 */
import { useState } from 'react';
import { Text, TouchableOpacity, View } from 'react-native';
import { useScanText } from '@/app/device/useScanText';
import { useAppSelector } from '@/app/store/hooks';
import { navBarStyle } from '@/common/base/screen';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { DropDownMenu } from '@/common/components/pickers/DropDownMenu';
import { Icon } from '@/common/components/media/Icon';
import { IconButton } from '@/common/components/inputs/IconButton';
import { numberSearchProps } from '@/common/components/inputs/numberInput';
import { selectType, selectTypeNormal } from '@/business/domain/parcel/searchType';
import type { CounterState, PickupCounter } from './PickupCounter';

/**
 * Takes just two fields of the state, with their types tied to CounterState, so a renamed field
 * there fails to compile here.
 */
interface CounterSearchProps extends Pick<CounterState, 'combinedNo' | 'searchTitle'> {
  counter: PickupCounter;
  /** The field has the focus when the page opens. */
  startsTyping: boolean;
}

export function CounterSearch({ counter, combinedNo, searchTitle, startsTyping }: CounterSearchProps) {
  // Only the value 1 brings the professional list; 0 and a user without the field both get the
  // normal one.
  const isProfessional = useAppSelector(({ user }) => user.userInfo.professional === 1);
  // Titles and choice must use this same list, because the menu reports no more than a position.
  const types = isProfessional ? selectType : selectTypeNormal;
  const [showTypes, setShowTypes] = useState(false);
  // The page searches when it comes back from the scanner.
  const scan = useScanText('HomePickupGoodsPage', text => counter.type(text));
  return (
    <View style={styles.bar}>
      <View style={styles.field}>
        <ClearableInput
          style={styles.input}
          inputStyle={styles.text}
          inputProps={{
            value: combinedNo,
            autoFocus: startsTyping,
            placeholder: '包裹编号/手机尾号/运单号',
            placeholderColor: ThemeColors.fontGray,
            ...numberSearchProps(),
            onChangeText: counter.type,
            // The promise is dropped on purpose of the handler's type: the result arrives through
            // the counter's state, not through this call.
            onSubmitEditing: () => void counter.getFilterData(),
          }}
        />
        <IconButton name="scan" size={20} style={styles.scan} onPress={scan} label="扫描" />
      </View>
      <TouchableOpacity style={styles.type} onPress={() => setShowTypes(true)} accessibilityRole="button">
        <Text style={styles.typeText}>{searchTitle}</Text>
        <Icon name="triangle-down" size={18} color={ThemeColors.titleColor} />
      </TouchableOpacity>
      <DropDownMenu
        visible={showTypes}
        position="right"
        style={{ marginTop: navBarStyle().height + 44 }}
        titles={types.map(({ name }) => name)}
        onCancel={() => setShowTypes(false)}
        onTouchedItemIndex={place => {
          // Closed first, so the menu is gone while the chosen type is still being worked on.
          setShowTypes(false);
          const type = types[place];
          // A position outside the list gives undefined, and then nothing is chosen.
          if (type) void counter.chooseType(type);
        }}
      />
    </View>
  );
}

const styles = PlatformStyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: 5,
    paddingBottom: 5,
    paddingLeft: 10,
    backgroundColor: 'white',
  },
  field: {
    flex: 1,
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 10,
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
  },
  input: { flex: 1, height: 40 },
  text: { height: 40, fontSize: 16 },
  scan: { width: 40, height: 40 },
  type: { height: 44, flexDirection: 'row', alignItems: 'center', paddingLeft: 10, paddingRight: 7 },
  typeText: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor, includeFontPadding: false },
});
