import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Path, type SvgProps } from 'react-native-svg';
import { findDrawing, type IconName } from './drawings';
import { withWhenRender } from '../page/withWhenRender';

export const IconSuites = [
  'Entypo',
  'FontAwesome',
  'Ionicons',
  'Octicons',
  'Zocial',
  'EvilIcons',
  'Foundation',
  'MaterialIcons',
  'SimpleLineIcons',
] as const;

export type IconSuite = (typeof IconSuites)[number];

export interface IconProps extends Omit<SvgProps, 'color' | 'style'> {
  /** The suite that a glyph's name comes from. Our own drawings need none. */
  suite?: IconSuite;
  name: IconName;
  size?: number;
  color?: string;
  /** Colour of the one detail that stands out; the icon's own colour when not given. */
  accentColor?: string;
  /** What shows through the holes of a solid icon. */
  groundColor?: string;
  style?: StyleProp<ViewStyle>;
}

function DrawnIcon({
  suite: _suite,
  name,
  size = 30,
  color = 'white',
  accentColor = color,
  groundColor = 'white',
  style,
  ...svgProps
}: IconProps) {
  const drawing = findDrawing(name);
  if (!drawing) return null;
  const { line, solid, cut, raised, accent } = drawing;
  return (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill="none"
      strokeWidth={1.8}
      strokeLinecap="round"
      strokeLinejoin="round"
      style={[styles.icon, style]}
      {...svgProps}
    >
      {line && <Path d={line} stroke={color} />}
      {solid && <Path d={solid} stroke={color} fill={color} />}
      {raised && <Path d={raised} stroke={groundColor} strokeWidth={1.4} fill={color} />}
      {cut && <Path d={cut} stroke={groundColor} />}
      {accent && <Path d={accent} stroke={accentColor} />}
    </Svg>
  );
}

/** Keeps its size beside long texts. */
const styles = StyleSheet.create({ icon: { flexShrink: 0 } });

/** One of the app's drawings, by its own name or by the name of a glyph of an icon suite. */
export const Icon = withWhenRender(DrawnIcon);
