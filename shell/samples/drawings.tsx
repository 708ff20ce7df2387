/*
 * Lays out the icons, courier badges and empty-list drawings for comparison by eye. The icon grid
 * and the badge row are built from the tables the components export, so they follow those tables,
 * while the state and on-colour samples use short lists written here. The exported group puts the
 * full icon grid last.
 */
import { StyleSheet, Text, View } from 'react-native';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { CourierBadge, courierCodes } from '@/common/components/media/CourierBadge';
import { drawings as table, type DrawingName } from '@/common/components/media/drawings';
import { EmptyDrawing } from '@/common/components/lists/EmptyDrawing';
import { Icon } from '@/common/components/media/Icon';
import type { SampleGroup } from './sample';

/**
 * `Object.keys` is typed as plain strings, so the cast restores the names `Icon` accepts. It holds
 * as long as the table has no other keys.
 */
const names = Object.keys(table) as DrawingName[];

/**
 * Cells are 20% wide, so five fit in a row before wrapping. Long names are cut to one line, which
 * keeps the rows even.
 */
const AllIcons = () => (
  <View style={styles.grid}>
    {names.map(name => (
      <View key={name} style={styles.cell}>
        <Icon name={name} size={27} color="#333333" accentColor={ThemeColors.getThemeColor()} />
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
      </View>
    ))}
  </View>
);

/**
 * The icons get the panel's own background as `groundColor`, so change both together. `as const`
 * keeps the names as literals that `Icon` can check.
 */
const OnColour = () => (
  <View style={[styles.line, { backgroundColor: ThemeColors.getThemeColor() }]}>
    {(['in', 'out', 'send', 'scan', 'bell', 'search', 'clear'] as const).map(name => (
      <Icon key={name} name={name} size={26} groundColor={ThemeColors.getThemeColor()} />
    ))}
  </View>
);

/**
 * Each entry gives the key into `StateColors`, the icon name and the text. The literal types let
 * the compiler check the first two.
 */
const states = [
  ['success', 'ok', '成功'],
  ['warning', 'warn', '提醒'],
  ['failure', 'fail', '原因：手机号停机或空号,未关注公众号'],
  ['information', 'bell', '消息'],
] as const;

/**
 * The `warning` entry, for example, draws the `warn` icon and its text in
 * `StateColors.warning.text` on `StateColors.warning.tint`.
 */
const States = () => (
  <View style={styles.states}>
    {states.map(([state, icon, text]) => (
      <View key={state} style={[styles.state, { backgroundColor: StateColors[state].tint }]}>
        <Icon name={icon} size={16} color={StateColors[state].text} groundColor={StateColors[state].tint} />
        <Text style={[styles.stateText, { color: StateColors[state].text }]}>{text}</Text>
      </View>
    ))}
  </View>
);

/**
 * After the known codes come a code named `unknown` and one badge at size 44. These two stand
 * outside the mapped array, so they need no key.
 */
const Couriers = () => (
  <View style={styles.line}>
    {courierCodes.map(code => (
      <CourierBadge key={code} company={code} />
    ))}
    <CourierBadge company="unknown" />
    <CourierBadge company="zhongtong" size={44} />
  </View>
);

/**
 * The later style wins, so `empties` replaces the white background of `line`.
 */
const Empties = () => (
  <View style={[styles.line, styles.empties]}>
    <EmptyDrawing kind="parcels" />
    <EmptyDrawing kind="records" />
    <EmptyDrawing kind="offline" />
  </View>
);

export const drawings: SampleGroup = {
  title: '图标与图画',
  samples: [
    { title: '状态', View: States },
    { title: '快递公司', View: Couriers },
    { title: '空列表', View: Empties },
    { title: '主题色底上', View: OnColour },
    { title: '全部图标', View: AllIcons },
  ],
};

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', backgroundColor: 'white' },
  cell: { width: '20%', alignItems: 'center', paddingVertical: 10 },
  name: { fontSize: 10, color: ThemeColors.contentColor, marginTop: 3 },
  line: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, padding: 10, backgroundColor: 'white' },
  empties: { backgroundColor: 'transparent' },
  states: { gap: 10, padding: 10, backgroundColor: 'white' },
  state: { flexDirection: 'row', alignItems: 'center', gap: 5, padding: 10, borderRadius: 4 },
  stateText: { fontSize: 13, lineHeight: 18, flexShrink: 1 },
});
