import { ThemeColors } from '@/common/base/theme';
import { PageTabs } from './PageTabs';

interface Props {
  titles: readonly string[];
  /** For the badges, in the order of the titles. */
  counts?: readonly (number | string | undefined)[];
  selected: number;
  /** Also for the tab that is selected. */
  onSelect: (index: number) => void;
}

/** Tabs under a white bar, the selected one in the theme colour. */
export function WhiteTabs({ titles, counts, selected, onSelect }: Props) {
  return (
    <PageTabs
      tabs={titles.map((title, index) => ({ title, count: counts?.[index] }))}
      selected={selected}
      selectTextColor={ThemeColors.getThemeColor()}
      onPress={onSelect}
    />
  );
}
