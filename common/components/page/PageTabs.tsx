/*
 * Gives `TopTabMenu` the fixed look that list pages share. It keeps no selection of its own:
 * `selected` comes from the owner, and a press only reports an index back. The cast on the wrapped
 * component keeps it generic, so the type of a caller's tabs is still inferred.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { TopTabMenu, topWidth, type TopTabMenuItem } from './TopTabMenu';
import { withWhenRender, type WhenRenderProps } from './withWhenRender';

interface PageTabsProps<Tab extends TopTabMenuItem> {
  tabs: readonly Tab[];
  /**
   * An index into `tabs`.
   */
  selected: number;
  /** Of the selected title, where it isn't the usual dark. */
  selectTextColor?: string;
  onPress: (index: number) => void;
}

function Tabs<Tab extends TopTabMenuItem>({
  tabs,
  selected,
  selectTextColor = ThemeColors.titleColor,
  onPress,
}: PageTabsProps<Tab>) {
  // One width, derived from the tabs, goes to both the menu and the style of its tabs, so the two
  // must stay equal.
  const width = topWidth(tabs);
  return (
    <TopTabMenu
      menuArray={tabs}
      selectIndex={selected}
      menuWidth={width}
      menuStyle={[styles.tab, { width }]}
      selectTextColor={selectTextColor}
      noSelectTextColor={ThemeColors.titleColor}
      selectColor={ThemeColors.getThemeColor()}
      noSelectColor="transparent"
      onPress={(_, index) => onPress(index)}
    />
  );
}

/** The white tabs of most list pages, closed by a hairline. */
export const PageTabs = withWhenRender(Tabs) as <Tab extends TopTabMenuItem>(
  props: PageTabsProps<Tab> & WhenRenderProps,
) => ReactNode;

const styles = StyleSheet.create({
  tab: { backgroundColor: 'white', borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: '#d9d9d9' },
});
