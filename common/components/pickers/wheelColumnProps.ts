import type { StyleProp, TextStyle } from 'react-native';

export interface WheelColumnProps {
  texts: readonly string[];
  position: number;
  /** The wheel has come to rest on another text, or that text was tapped. */
  onTurn: (position: number) => void;
  width: number;
  rowHeight?: number;
  /** Rows in sight, an odd number. */
  rows?: number;
  textStyle?: StyleProp<TextStyle>;
  /** Over the text in the middle. */
  selectedStyle?: StyleProp<TextStyle>;
  /** Of the two lines around the middle. */
  lineColor?: string;
}
