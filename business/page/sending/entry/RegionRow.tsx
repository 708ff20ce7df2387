/*
 * Shows a region as one row and opens a wheel picker when pressed. It holds no region itself: the
 * text comes from `region`, and a confirmed choice goes to `onPick`, so the row changes only once
 * the parent passes the new value back.
 */
import { useRef } from 'react';
import { Keyboard, StyleSheet, Text } from 'react-native';
import { cityJson, getCityJson } from '@/business/domain/region/regionCache';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { look } from '../parts/look';
import { CreateExpressOrderInfoRowView as Row } from './cells';
import type { PersonData } from './parties';

type Region = Pick<PersonData, 'province' | 'city' | 'area'>;

interface Props {
  region: Region;
  /** The names joined, the built-in list and the wheels at their start, as on the page that corrects an order. */
  isPlain?: boolean;
  onPick: (region: Region) => void;
}

export function RegionRow({ region, isPlain, onPick }: Props) {
  const picker = useRef<PickerPanelHandle>(null);
  // Province, city, area is also the order in which `onConfirm` takes the picked names apart, so
  // the two must stay alike.
  const names = [region.province, region.city, region.area];
  const isEmpty = names.every(name => !name);
  // With the city missing, A, '' and C read "A-缺失-C", or "AC" when plain. If all three are
  // missing, the row shows its prompt instead.
  const text = isPlain ? names.join('') : names.map(name => name || '缺失').join('-');
  const open = () => {
    Keyboard.dismiss();
    picker.current?.show(isPlain ? undefined : names);
  };
  return (
    <>
      <Row onPress={open}>
        <Text
          style={[look.label, look.fill, isEmpty ? styles.empty : !isPlain && names.includes('') && styles.lacking]}
        >
          {isEmpty ? '所在地区' : text}
        </Text>
      </Row>
      <PickerPanel
        ref={picker}
        pickerType="region"
        pickerData={isPlain ? cityJson : getCityJson()}
        androidNeedModal
        onConfirm={([province = '', city = '', area = '']) => onPick({ province, city, area })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  empty: { color: ThemeColors.fontGray },
  lacking: { color: StateColors.failure.text },
});
