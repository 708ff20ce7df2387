/*
 * Shows a bottom sheet with three columns, whose choice stays a draft inside `Picker` until it is
 * confirmed. A tap in a column replaces the draft, which the head shows as text such as A7-2 and
 * which decides the layers on offer. Confirming hands the draft to the parent, cancelling hands
 * over nothing, and neither hides the sheet: that is up to `modalVisible`.
 */
import { useRef, useState } from 'react';
import { Pressable, ScrollView, Text, View } from 'react-native';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { PlainModal } from '@/common/components/dialogs/PlainModal';
import type { RkSettingData } from '@/app/store/settingRecords';
import type { ShelfInfo } from '@/business/domain/types/shelf';
import { labelTypeNames } from '@/business/domain/shelf/labelTypes';
import { choiceOf, choiceWithShelf, layersOf } from '@/business/domain/shelf/shelfChoice';

interface PickerProps {
  /** Label type, shelf code and layer. */
  selectPickerValue?: string[];
  shelfInfoList?: ShelfInfo[];
  /**
   * Gets label type, shelf code and layer in this order, all as strings, as in A, 7, 2. Without a
   * shelf the code is empty and the layer is 0.
   */
  onConfirm: (value: string[]) => void;
  onCancel: () => void;
}

interface ShelfLayerPickerModalProps extends PickerProps {
  modalVisible: boolean;
  rkSettingData?: RkSettingData;
}

/** A sheet to choose label type, shelf and layer. It starts from the given value each time it opens; its page closes it. */
export function ShelfLayerPickerModal({ modalVisible, rkSettingData: _, ...picker }: ShelfLayerPickerModalProps) {
  // The state in `Picker` reads the given value only when it mounts, so the key mounts it anew
  // when that value changes. The key is the joined text, such as A,1,3: a new array with the same
  // contents keeps the draft.
  return (
    <PlainModal visible={modalVisible} style={styles.backdrop}>
      <Picker key={picker.selectPickerValue?.join()} {...picker} />
    </PlainModal>
  );
}

function Picker({ selectPickerValue, shelfInfoList = [], onConfirm, onCancel }: PickerProps) {
  const [choice, setChoice] = useState(() => choiceOf(selectPickerValue));
  const { labelType, shelf, layer } = choice;
  // A label type may come as its whole name. The first character is enough for the head and for
  // finding its row.
  const letter = labelType.charAt(0);
  // Shelf codes are compared as strings because the list may hold numbers. The shelf as key of
  // `Layers` mounts that column anew for another shelf, so it scrolls to its own chosen layer
  // instead of keeping the old offset.
  return (
    <View style={styles.panel}>
      <View style={styles.head}>
        <HeadButton title="取消" onPress={onCancel} />
        <Text style={styles.choice}>{`${letter}${shelf}-${layer}`}</Text>
        <HeadButton title="确定" isMain onPress={() => onConfirm([labelType, shelf, layer])} />
      </View>
      <View style={styles.columns}>
        <Column
          titles={labelTypeNames}
          chosen={labelTypeNames.findIndex(name => name.startsWith(letter))}
          onChoose={index => setChoice({ ...choice, labelType: labelTypeNames[index]?.charAt(0) ?? letter })}
        />
        <Column
          titles={shelfInfoList.map(({ shelfCode }) => `${shelfCode}号货架`)}
          chosen={shelfInfoList.findIndex(({ shelfCode }) => String(shelfCode) === shelf)}
          onChoose={index => {
            const picked = shelfInfoList[index];
            // A new shelf sets the layer too, as the old one may not exist there: from layer 3 of
            // shelf 1, a tap on shelf 7 leads to its layer 1.
            if (picked) setChoice(choiceWithShelf(choice, picked));
          }}
        />
        <Layers
          key={shelf}
          layers={layersOf(shelfInfoList, shelf)}
          layer={layer}
          onChoose={next => setChoice({ ...choice, layer: next })}
        />
      </View>
    </View>
  );
}

/**
 * Translates between the layer's text, which the choice holds, and the row index, which `Column`
 * works with.
 */
function Layers({ layers, layer, onChoose }: { layers: string[]; layer: string; onChoose: (layer: string) => void }) {
  return (
    <Column
      titles={layers.map(number => `${number}层`)}
      chosen={layers.indexOf(layer)}
      onChoose={index => onChoose(layers[index] ?? layer)}
    />
  );
}

/**
 * The columns get 240 - 49 = 191, which is four rows of 40 and 31 over. Those 31 are the padding
 * below the rows, so the furthest scroll offset is a whole number of rows.
 */
const panelHeight = 240;
const headHeight = 49;
/**
 * Must be the rows' real height, since the scroll offset is reckoned from it.
 */
const rowHeight = 40;

function Column({
  titles,
  chosen,
  onChoose,
}: {
  /**
   * Also the keys of the rows, so no title may occur twice.
   */
  titles: readonly string[];
  /**
   * -1 when no row matches: then none is marked and the list starts at its top.
   */
  chosen: number;
  onChoose: (index: number) => void;
}) {
  const list = useRef<ScrollView>(null);
  // Leaves one row visible above the chosen one: index 5 scrolls to 4 × 40 = 160, while 0 and -1
  // stay at 0. It runs on layout and not on each choice, so a tap doesn't shift the list.
  const showChosen = () => list.current?.scrollTo({ y: Math.max(0, chosen - 1) * rowHeight, animated: false });
  return (
    <ScrollView
      ref={list}
      style={styles.column}
      contentContainerStyle={styles.rows}
      showsVerticalScrollIndicator={false}
      onLayout={showChosen}
    >
      {titles.map((title, index) => (
        <Pressable
          key={title}
          accessibilityState={{ selected: index === chosen }}
          style={styles.row}
          onPress={() => onChoose(index)}
        >
          <Text style={[styles.title, index === chosen && styles.chosen]}>{title}</Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

function HeadButton({ title, isMain, onPress }: { title: string; isMain?: boolean; onPress: () => void }) {
  return (
    <Pressable accessibilityRole="button" style={styles.button} onPress={onPress}>
      <Text style={[styles.buttonTitle, isMain && styles.chosen]}>{title}</Text>
    </Pressable>
  );
}

const styles = PlatformStyleSheet.create({
  backdrop: { justifyContent: 'flex-end', backgroundColor: 'rgba(49,49,49,0.8)' },
  panel: { height: panelHeight, backgroundColor: 'white' },
  head: {
    height: headHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: PlatformStyleSheet.hairlineWidth,
    borderBottomColor: ThemeColors.lineColor,
  },
  button: { height: headHeight, paddingHorizontal: 15, justifyContent: 'center' },
  buttonTitle: { fontSize: 16, color: ThemeColors.fontBlack },
  choice: { fontSize: 20, fontWeight: 'bold', fontVariant: ['tabular-nums'], color: ThemeColors.fontBlack },
  columns: { flex: 1, flexDirection: 'row' },
  column: { flex: 1 },
  /** A column that is scrolled to its end stays in line with the others. */
  rows: { paddingBottom: (panelHeight - headHeight) % rowHeight },
  row: {
    height: rowHeight,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: PlatformStyleSheet.hairlineWidth,
    borderBottomColor: ThemeColors.lineColor,
  },
  title: { fontSize: 15, color: 'black' },
  chosen: { fontWeight: 'bold', color: ThemeColors.getThemeColor() },
});
