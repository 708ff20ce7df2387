import {
  createContext,
  memo,
  use,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
  type ReactNode,
  type RefObject,
} from 'react';
import { StyleSheet, View } from 'react-native';
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { dropComingTap } from '../dialogs/dropComingTap';

interface SwipeRowProps {
  /** What the row shows: another one closes it. */
  item: unknown;
  /** How far the row slides; negative, as it slides to the left. */
  rightOpenValue?: number;
  /** Renders the buttons under the row, at its right edge. */
  renderHidden?: () => ReactNode;
  children: ReactNode;
}

let openRow: SwipeableMethods | null = null;

/** The content goes past the swipeable, which is slow to render: a list that changes with each key stroke would lag. */
const RowContext = createContext<Pick<SwipeRowProps, 'renderHidden' | 'children'>>({ children: null });
const Content = () => use(RowContext).children;
const Hidden = () => use(RowContext).renderHidden?.();

interface SliderProps {
  row: RefObject<SwipeableMethods | null>;
  width: number;
  isUncovered: boolean;
  setUncovered: (isUncovered: boolean) => void;
}

const Slider = memo(function Slider({ row, width, isUncovered, setUncovered }: SliderProps) {
  return (
    <Swipeable
      ref={row}
      overshootRight={false}
      onSwipeableOpenStartDrag={() => {
        dropComingTap();
        setUncovered(true);
      }}
      onSwipeableClose={() => setUncovered(false)}
      onSwipeableWillOpen={() => {
        if (openRow !== row.current) openRow?.close();
        openRow = row.current;
      }}
      renderRightActions={() => <View style={[styles.hidden, { width }]}>{isUncovered && <Hidden />}</View>}
    >
      <Content />
    </Swipeable>
  );
});

/** A row that slides to the left to uncover buttons. One at a time stays open. */
export function SwipeRow({ item, rightOpenValue = 0, renderHidden, children }: SwipeRowProps) {
  const row = useRef<SwipeableMethods>(null);
  const [isUncovered, setUncovered] = useState(false);
  const hasSlid = useEffectEvent(() => isUncovered);
  useEffect(() => {
    const methods = row.current;
    return () => {
      if (hasSlid()) methods?.reset();
      if (openRow === methods) openRow = null;
    };
  }, [item]);

  if (!renderHidden || !rightOpenValue) return children;
  return (
    <RowContext value={{ renderHidden, children }}>
      <Slider row={row} width={-rightOpenValue} isUncovered={isUncovered} setUncovered={setUncovered} />
    </RowContext>
  );
}

const styles = StyleSheet.create({ hidden: { overflow: 'hidden' } });
