/*
 * Draws one of three line pictures on a canvas of 120 by 96 units. The paths are painted in order,
 * each over the ones before: a ground line, the solid shape, a shaded part if the kind has one,
 * and an accent in the theme's colour.
 */
import Svg, { Path } from 'react-native-svg';
import { ThemeColors } from '@/common/base/theme';

export type EmptyKind = 'parcels' | 'records' | 'offline';

const white = '#fff';
/**
 * `satisfies` demands an entry for each kind but keeps the exact shape of each, which lets the
 * `in` check below narrow the type to the entry with a shaded part.
 */
const drawings = {
  parcels: {
    solid: 'M32 42h56v42a4 4 0 0 1-4 4H36a4 4 0 0 1-4-4zM32 42 18 34l9-13 13 7M88 42l14-8-9-13-13 7',
    shaded: 'M32 42l8-14h40l8 14z',
    accent: 'M41 66h17v12H41zM45 70h9M45 74h5',
  },
  records: {
    solid: 'M36 14h40a4 4 0 0 1 4 4v70H32V18a4 4 0 0 1 4-4zM42 30h28M42 42h28M42 54h14',
    accent: 'M63 62a13 13 0 1 0 26 0a13 13 0 1 0-26 0zM86 72l9 9',
  },
  offline: {
    solid: 'M40 66a15 15 0 0 1-1-30 22 22 0 0 1 42-4 17 17 0 0 1 1 34z',
    accent: 'M54 42l12 12M66 42 54 54',
  },
} satisfies Record<EmptyKind, { solid: string; shaded?: string; accent: string }>;

/** The picture of an empty list: no parcels, no records found, or no network. */
export function EmptyDrawing({ kind = 'records' }: { kind?: EmptyKind }) {
  const { solid, accent, ...rest } = drawings[kind];
  return (
    <Svg
      width={120}
      height={96}
      viewBox="0 0 120 96"
      fill={white}
      stroke="#b5b5b5"
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      <Path d="M14 88h92" stroke="#dcdcdc" />
      <Path d={solid} />
      {'shaded' in rest && <Path d={rest.shaded} fill="#e9e9e9" />}
      <Path d={accent} stroke={ThemeColors.getThemeColor()} />
    </Svg>
  );
}
