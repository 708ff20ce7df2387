/*
 * Makes a button out of an icon alone by passing `NavRightButton` no title. `isBesideTitle`
 * chooses both sizes together: an icon of 20 in a width of 26, else one of 24 in a width of 44.
 */
import { StyleSheet } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import type { DrawingName } from '../media/drawings';
import { Icon } from '../media/Icon';
import { NavRightButton } from './NavBar';

interface Props {
  name: DrawingName;
  /**
   * Not drawn: it names the icon for screen readers.
   */
  label: string;
  color?: string;
  /** For `middleRight`. */
  isBesideTitle?: boolean;
  onPress: () => void;
}

/** An icon to press in the page's bar. */
export const NavIconButton = ({ name, label, color = ThemeColors.titleColor, isBesideTitle, onPress }: Props) => (
  <NavRightButton
    style={isBesideTitle ? styles.besideTitle : styles.atEnd}
    contentEl={<Icon name={name} size={isBesideTitle ? 20 : 24} color={color} aria-label={label} />}
    onPress={onPress}
  />
);

/**
 * These margins replace the right button's own 15.
 */
const styles = StyleSheet.create({
  atEnd: { width: 44, marginRight: 4 },
  besideTitle: { width: 26, marginRight: 0 },
});
