import { ThemeColors } from '@/common/base/theme';
import { HorizontalLine } from '../rows/lines';
import { TopTabMenu, topWidth } from './TopTabMenu';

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
  const width = topWidth(titles);
  const themeColor = ThemeColors.getThemeColor();
  return (
    <>
      <TopTabMenu
        menuArray={titles.map((title, index) => ({ title, count: counts?.[index] }))}
        selectIndex={selected}
        onPress={(_, index) => onSelect(index)}
        menuWidth={width}
        menuStyle={{ width, backgroundColor: 'white' }}
        selectTextColor={themeColor}
        noSelectTextColor={ThemeColors.titleColor}
        selectColor={themeColor}
        noSelectColor="white"
      />
      <HorizontalLine />
    </>
  );
}
