/*
 * Draws one shelf with its count and a button that starts a check, and below it the shelf's layers
 * when it is expanded. Which shelf is expanded is decided by the owner, through `isExpanded` and
 * `toggle`. Each button passes a place to `start`: the shelf with an empty layer, or the layer's
 * own record.
 */
import { Pressable, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import type { Id } from '@/business/domain/types/ids';
import type { ShelfStockCount } from '@/business/domain/types/stockCheck';

/**
 * The `shelfCode` that stands for the whole stock. In the row it changes only the wording; `start`
 * gets the code as it is.
 */
export const allShelves = 'ALL';

/** The whole stock, a shelf or a layer, as its row tells it. */
export interface Place {
  shelfCode: string;
  /** Empty but for a layer. */
  layersNum: Id;
  /**
   * The count that the row shows, passed along with the place.
   */
  count: number;
}

interface ShelfRowProps {
  shelf: ShelfStockCount;
  isExpanded: boolean;
  toggle: () => void;
  start: (place: Place) => void;
}

export function ShelfRow({ shelf, isExpanded, toggle, start }: ShelfRowProps) {
  // The same name means two things: on a shelf `layersNum` is the list of its layers, on a layer
  // it is the layer's number. Renaming the list to `layers` keeps them apart. A shelf without the
  // field has no layers.
  const { shelfCode = '', count = 0, layersNum: layers = [] } = shelf;
  const isAll = shelfCode === allShelves;
  const color = ThemeColors.getThemeColor();
  // A press on the row toggles only when there are layers, and the arrow is drawn on the same
  // condition. `accessible={false}` keeps the row from becoming a single element for screen
  // readers, which would hide the button inside it. Shelf '12' with 5 parcels reads 12号货架（5件）, and
  // its layer 3 with 2 parcels reads 12号货架-3层（2件）.
  return (
    <View style={styles.shelf}>
      <Pressable style={styles.row} accessible={false} onPress={() => layers.length && toggle()} testID="shelf">
        <Text style={styles.title}>{`${isAll ? '全库存盘点' : `${shelfCode}号货架`}（${count}件）`}</Text>
        <TouchableOpacity
          style={[styles.button, { borderColor: color }]}
          hitSlop={6}
          onPress={() => start({ shelfCode, layersNum: '', count })}
          accessibilityRole="button"
        >
          <Text style={[styles.action, { color }]}>{isAll ? '全库存盘点' : '盘点'}</Text>
        </TouchableOpacity>
        <View style={styles.chevron}>
          <Icon
            whenRender={layers.length > 0}
            name={isExpanded ? 'up' : 'down'}
            size={18}
            color={ThemeColors.contentColor}
          />
        </View>
      </Pressable>
      {isExpanded &&
        layers.map(layer => (
          <View key={layer.layersNum} style={[styles.row, styles.layer]}>
            <Text
              style={styles.layerTitle}
            >{`${layer.shelfCode ?? shelfCode}号货架-${layer.layersNum ?? ''}层（${layer.count ?? 0}件）`}</Text>
            <TouchableOpacity hitSlop={12} onPress={() => start(layer)} accessibilityRole="button">
              <Text style={[styles.action, { color }]}>盘点该层</Text>
            </TouchableOpacity>
          </View>
        ))}
    </View>
  );
}

/**
 * The chevron's box keeps its width of 40 even when no arrow is drawn, so the buttons line up over
 * all shelves. The layer's right padding is the same 40, which puts its action under the right
 * edge of the shelf's button. Change the two together.
 */
const styles = StyleSheet.create({
  shelf: { marginTop: 10, backgroundColor: 'white' },
  row: { height: 56, flexDirection: 'row', alignItems: 'center', paddingLeft: 10 },
  title: { flex: 1, fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  button: { height: 34, paddingHorizontal: 15, borderWidth: 1, borderRadius: 4, justifyContent: 'center' },
  action: { fontSize: 16, lineHeight: 22, fontWeight: '700' },
  chevron: { width: 40, alignItems: 'center' },
  layer: {
    height: 49,
    marginLeft: 10,
    paddingRight: 40,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: ThemeColors.lineColor,
  },
  layerTitle: { flex: 1, fontSize: 15, lineHeight: 22, color: ThemeColors.contentColor },
});
