/*
 * Places cells absolutely in a grid and lets one be dragged after a long press. The shared list of
 * keys is what links the cells: the dragged one rewrites it while it crosses places, and the
 * others see their index change and glide there. The parent hears of the new order through onOrder
 * when the finger is lifted, not during the drag. Keys passed in by the parent are written back
 * into the shared list when they differ from the last ones.
 */
import { useEffect, type ReactNode } from 'react';
import { View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, {
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

const holdTime = 200;
const moveTime = 400;
const dropTime = 200;

interface GridProps {
  columns: number;
  cellWidth: number;
  cellHeight: number;
}

interface Props extends GridProps {
  /** Each with a key of its own, in their order. */
  cells: { key: string; content: ReactNode }[];
  /** The keys as they stand after a drag. */
  onOrder: (keys: string[]) => void;
}

/** Cells that change places when one is held and dragged. */
export function DragGrid({ cells, onOrder, ...grid }: Props) {
  const keys = cells.map(({ key }) => key);
  const order = useSharedValue(keys);
  // The keys are a new array at each render, but their text is equal while they are. So a render
  // in the middle of a drag doesn't reset the order being made.
  const text = JSON.stringify(keys);
  useEffect(() => order.set(JSON.parse(text) as string[]), [order, text]);
  return (
    <View style={{ height: Math.ceil(cells.length / grid.columns) * grid.cellHeight }}>
      {cells.map(({ key, content }, index) => (
        <Cell key={key} id={key} firstIndex={index} order={order} onOrder={onOrder} {...grid}>
          {content}
        </Cell>
      ))}
    </View>
  );
}

interface CellProps extends GridProps, Pick<Props, 'onOrder'> {
  id: string;
  /**
   * Counts only for the place at mounting; later moves come from the shared order.
   */
  firstIndex: number;
  /** Changes while a cell is dragged; all cells follow it. */
  order: SharedValue<string[]>;
  children: ReactNode;
}

function Cell({ id, firstIndex, order, onOrder, columns, cellWidth, cellHeight, children }: CellProps) {
  // With 4 columns and a height of 80, index 5 is column 1 of row 1: x is one cell width, y is 80.
  const placeOf = (index: number) => {
    'worklet';
    return { x: (index % columns) * cellWidth, y: Math.floor(index / columns) * cellHeight };
  };
  const first = placeOf(firstIndex);
  const x = useSharedValue(first.x);
  const y = useSharedValue(first.y);
  const start = useSharedValue(first);
  const isDragged = useSharedValue(false);

  const moveTo = (index: number, duration: number) => {
    'worklet';
    const place = placeOf(index);
    x.set(withTiming(place.x, { duration }));
    y.set(withTiming(place.y, { duration }));
  };
  useAnimatedReaction(
    () => order.get().indexOf(id),
    (index, before) => {
      // On the first run there is no earlier index and the cell already stands right. A key gone
      // from the order gives -1, and the dragged cell must follow the finger instead.
      if (before !== null && index !== before && index >= 0 && !isDragged.get()) moveTo(index, moveTime);
    },
  );

  const drag = usePanGesture({
    activateAfterLongPress: holdTime,
    onActivate: () => {
      // Translations count from the start of the gesture, so the place at that moment is kept,
      // even if the cell was still gliding.
      start.set({ x: x.get(), y: y.get() });
      isDragged.set(true);
    },
    onUpdate: ({ translationX, translationY }) => {
      const left = start.get().x + translationX;
      const top = start.get().y + translationY;
      x.set(left);
      y.set(top);
      // Rounding makes the cell change places once it is half over the next one. With cells of 100
      // by 80 in 4 columns, left 160 and top 70 give column 2, row 1, so index 6; with only 6 keys
      // that is cut to 5.
      const column = Math.min(columns - 1, Math.max(0, Math.round(left / cellWidth)));
      const row = Math.max(0, Math.round(top / cellHeight));
      const keys = order.get();
      const target = Math.min(keys.length - 1, row * columns + column);
      if (keys[target] === id) return;
      const others = keys.filter(key => key !== id);
      // The key is taken out before it is put in: a moved to index 2 in a, b, c, d gives b, c, a,
      // d.
      order.set([...others.slice(0, target), id, ...others.slice(target)]);
    },
    onFinalize: () => {
      // Finalizing also follows a touch that never became a drag, and that must not report an
      // order.
      if (!isDragged.get()) return;
      isDragged.set(false);
      moveTo(order.get().indexOf(id), dropTime);
      // Gesture callbacks run on the UI thread, whereas onOrder belongs to the React side and has
      // to be scheduled there.
      scheduleOnRN(onOrder, order.get());
    },
  });

  const style = useAnimatedStyle(() => ({
    position: 'absolute',
    width: cellWidth,
    height: cellHeight,
    zIndex: isDragged.get() ? 1 : 0,
    borderRadius: 10,
    backgroundColor: isDragged.get() ? '#f2f2f2' : 'transparent',
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: isDragged.get() ? 1.1 : 1 }],
  }));
  return (
    <GestureDetector gesture={drag}>
      <Animated.View style={style}>{children}</Animated.View>
    </GestureDetector>
  );
}
