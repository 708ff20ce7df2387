/*
 * Shows the functions in three sections and switches them between opening and editing. The lists
 * and the edit state come from useMenuEditor, and the sections are worked out from them at each
 * render, so the page keeps no copy of its own. While editing, a badge calls addReduce and a
 * finished drag calls reorder; otherwise a tap opens the function.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { getScreenWidth } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { ScrollPage } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';
import { NavRightButton } from '@/common/components/page/NavBar';
import { menuLabel } from '@/business/components/menu/menuEntry';
import { DragGrid } from './DragGrid';
import { cellHeight, MenuCell } from './MenuCell';
import { assistantsLeft, shownEntries, toolsLeft, type HomeMenuEntry } from './menuChoice';
import { useMenuEditor } from './useMenuEditor';
import { useOpenFunction } from './useOpenFunction';

const columns = 4;
/**
 * Dragging needs a width in pixels, whereas the plain grid uses a percentage. It is measured once
 * at loading: a screen 400 wide gives cells of 100.
 */
const cellWidth = getScreenWidth() / columns;

interface SectionProps {
  title: string;
  right?: ReactNode;
  children: ReactNode;
}

const Section = ({ title, right, children }: SectionProps) => (
  <>
    <Spacer />
    <View style={styles.section}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        {right}
      </View>
      {children}
    </View>
  </>
);

/** Everything the app offers, and the choice of what stands on the home screen. */
export default function MoreFunctionPage() {
  const { homeMenuList, moreMenuList, editMenu, edit, addReduce, reorder, confirmData } = useMenuEditor();
  const itemPress = useOpenFunction();

  // Serves the lower two sections in both modes, and the home section only outside editing. That
  // is why its badge can be 'add' without asking which section it is in.
  const grid = (entries: HomeMenuEntry[]) => (
    <View style={styles.grid}>
      {entries.map(entry => (
        <View key={menuLabel(entry)} style={styles.place}>
          <MenuCell
            entry={entry}
            badge={editMenu ? 'add' : undefined}
            onPress={() => (editMenu ? addReduce({ type: 'add', item: entry }) : void itemPress(entry))}
          />
        </View>
      ))}
    </View>
  );
  // The label is both React's key and the key DragGrid hands back to reorder, so two entries on
  // the home screen must not share a label. The badge is fixed to 'reduce' because these cells are
  // shown only while editing.
  const home = shownEntries(homeMenuList);
  const cells = home.map(entry => ({
    key: menuLabel(entry),
    content: <MenuCell entry={entry} badge="reduce" onPress={() => addReduce({ type: 'reduce', item: entry })} />,
  }));
  // Once editing has begun the button gives way to a hint, so edit can't be pressed a second time.
  const homeRight = editMenu ? (
    <Text style={styles.hint}>按住拖动调整顺序</Text>
  ) : (
    <TouchableOpacity hitSlop={12} onPress={edit} accessibilityRole="button">
      <Text style={styles.edit}>编辑</Text>
    </TouchableOpacity>
  );
  // The switch mounts a fresh DragGrid each time, so its cells start from the order of the home
  // list at that moment.
  const homeMenuListView = editMenu ? (
    <DragGrid cells={cells} columns={columns} cellWidth={cellWidth} cellHeight={cellHeight} onOrder={reorder} />
  ) : (
    grid(home)
  );
  // Both lists depend on homeMenuList, so they are worked out anew after an entry is added to or
  // removed from it.
  const outPutGoodsView = grid(toolsLeft(homeMenuList));
  const moreMenuListView = grid(assistantsLeft(homeMenuList, moreMenuList));
  // On this page confirmData hangs on the 完成 button alone; neither a drag nor a badge calls it.
  return (
    <ScrollPage
      title="更多应用"

      right={<NavRightButton whenRender={editMenu} title="完成" titleStyle={styles.done} onPress={confirmData} />}
    >
      <Section title="首页" right={homeRight}>
        {homeMenuListView}
      </Section>
      <Section title="收件">{outPutGoodsView}</Section>
      <Section title="助手">{moreMenuListView}</Section>
    </ScrollPage>
  );
}

/**
 * A place takes 100 / 4 = 25% of the row, so the fifth entry wraps to the next line, in step with
 * the columns of the drag grid.
 */
const styles = StyleSheet.create({
  section: { paddingBottom: 10, backgroundColor: 'white' },
  head: {
    height: 44,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
  hint: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  edit: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  done: { fontWeight: '700', color: ThemeColors.getThemeColor() },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  place: { width: `${100 / columns}%` },
});
