/*
 * Gives two controlled ways to choose what gets a shelf barcode: one layer through a pair of
 * wheels, or whole shelves through ticks. Neither keeps the choice itself; it comes in through
 * props and goes back through callbacks. In OneLayer the layer depends on the shelf, so each path
 * that touches the shelf reports an empty layer, and the layer wheel stays shut until a shelf is
 * there.
 */
import { useRef } from 'react';
import { Pressable, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { Icon } from '@/common/components/media/Icon';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { Tick } from '@/business/components/parcel/ParcelListItem';
import { layersOf } from '@/business/domain/shelf/shelfChoice';
import type { ShelfInfo } from '@/business/domain/types/shelf';

/**
 * An empty string stands for not chosen yet. A layer has meaning only together with its shelf.
 */
export interface ShelfLayer {
  shelf: string;
  layer: string;
}

interface OneLayerProps extends ShelfLayer {
  shelves: ShelfInfo[];
  onChange: (choice: ShelfLayer) => void;
}

/** Chooses a shelf, then one of its layers. */
export function OneLayer({ shelves, shelf, layer, onChange }: OneLayerProps) {
  // The wheels open through their handles, so whether they are open isn't part of this component's
  // state.
  const shelfWheel = useRef<PickerPanelHandle>(null);
  const layerWheel = useRef<PickerPanelHandle>(null);
  // The layer is cleared as soon as the shelf wheel is opened, not on confirming, so closing the
  // wheel without a choice still leaves the layer empty.
  const pickShelf = () => {
    onChange({ shelf, layer: '' });
    shelfWheel.current?.show();
  };
  // Without a shelf there are no layers to offer, so a hint takes the place of the wheel.
  const pickLayer = () => (shelf ? layerWheel.current?.show() : Toast.showShortCenter('请先选择货架号～'));
  // Confirming a shelf resets the layer even if the same shelf is picked again, as another shelf
  // may not have that layer. An empty confirmation becomes an empty string and so counts as not
  // chosen.
  return (
    <View style={styles.choosers}>
      <Chooser title="选择货架" value={shelf} onPress={pickShelf} />
      <Chooser title="选择货架层" value={layer} onPress={pickLayer} />
      <PickerPanel
        ref={shelfWheel}
        pickerTitleText="货架号"
        pickerData={shelves.map(({ shelfCode }) => String(shelfCode))}
        selectedValue={[shelf]}
        onConfirm={([chosen = '']) => onChange({ shelf: chosen, layer: '' })}
      />
      <PickerPanel
        ref={layerWheel}
        pickerTitleText="货架层"
        pickerData={layersOf(shelves, shelf)}
        selectedValue={[layer]}
        onConfirm={([chosen = '']) => onChange({ shelf, layer: chosen })}
      />
    </View>
  );
}

/**
 * An empty value shows the placeholder in a paler colour.
 */
const Chooser = ({ title, value, onPress }: { title: string; value: string; onPress: () => void }) => (
  <View style={styles.chooser}>
    <Text style={styles.caption}>{title}</Text>
    <TouchableOpacity style={styles.field} onPress={onPress} accessibilityRole="button" accessibilityLabel={title}>
      <Text style={[styles.value, !value && styles.none]}>{value || '请选择'}</Text>
      <Icon name="triangle-down" size={20} color={ThemeColors.darkAssistColor} />
    </TouchableOpacity>
  </View>
);

/**
 * Whole records are passed, not codes, because the page's selection compares the records
 * themselves.
 */
interface WholeShelvesProps {
  shelves: ShelfInfo[];
  isSelected: (shelf: ShelfInfo) => boolean;
  onToggle: (shelf: ShelfInfo) => void;
}

/**
 * Only the box reacts to a press, not the text beside it, so the box carries the title as its
 * accessible name.
 */
export const WholeShelves = ({ shelves, isSelected, onToggle }: WholeShelvesProps) => (
  <View style={styles.grid}>
    {shelves.map(shelf => {
      // A shelf without a layer count reads as having 0 layers, for example '3号货架-共0层'.
      const title = `${shelf.shelfCode}号货架-共${shelf.layersNum ?? 0}层`;
      return (
        <View key={shelf.shelfCode} style={styles.shelf}>
          <Pressable
            style={styles.box}
            onPress={() => onToggle(shelf)}
            role="checkbox"
            aria-checked={isSelected(shelf)}
            aria-label={title}
          >
            <Tick isSelected={isSelected(shelf)} />
          </Pressable>
          <Text style={styles.shelfTitle}>{title}</Text>
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  choosers: { flexDirection: 'row', gap: 10, padding: 10 },
  chooser: { flex: 1, gap: 5 },
  caption: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  field: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 10,
    paddingRight: 5,
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
  },
  value: { flex: 1, fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  none: { color: ThemeColors.fontGray },
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingVertical: 5 },
  shelf: { width: '50%', flexDirection: 'row', alignItems: 'center' },
  box: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  shelfTitle: { flex: 1, fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
});
