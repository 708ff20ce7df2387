import { useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { dropComingTap } from '../dialogs/dropComingTap';

interface SwipeRowProps {
  /** What the row shows: another one closes it. */
  item: unknown;
  /** How far the row slides; negative, as it slides to the left. */
  rightOpenValue?: number;
  /** Draws the buttons under the row, at its right edge. */
  renderHidden?: () => ReactNode;
  children: ReactNode;
}

let openRow: SwipeableMethods | null = null;

/** A row that slides to the left to uncover buttons. One at a time stays open. */
export function SwipeRow({ item, rightOpenValue = 0, renderHidden, children }: SwipeRowProps) {
  const row = useRef<SwipeableMethods>(null);
  const [isUncovered, setUncovered] = useState(false);
  useEffect(() => {
    const methods = row.current;
    return () => {
      methods?.reset();
      if (openRow === methods) openRow = null;
    };
  }, [item]);

  if (!renderHidden || !rightOpenValue) return children;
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
      renderRightActions={() => (
        <View style={[styles.hidden, { width: -rightOpenValue }]}>{isUncovered && renderHidden()}</View>
      )}
    >
      {children}
    </Swipeable>
  );
}

const styles = StyleSheet.create({ hidden: { overflow: 'hidden' } });
