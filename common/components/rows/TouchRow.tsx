import type { ReactNode } from 'react';
import { TouchableOpacity, View, type StyleProp, type ViewStyle } from 'react-native';

interface TouchRowProps {
  onPress?: () => void;
  onLongPress?: () => void;
  /** While pressed. */
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A row to press. With nothing to press it is a plain view, so that a field or switch in it doesn't count as disabled. */
export function TouchRow({ activeOpacity = 0.2, style, children, ...presses }: TouchRowProps) {
  if (!presses.onPress && !presses.onLongPress) return <View style={style}>{children}</View>;
  return (
    <TouchableOpacity style={style} activeOpacity={presses.onPress ? activeOpacity : 1} {...presses}>
      {children}
    </TouchableOpacity>
  );
}
