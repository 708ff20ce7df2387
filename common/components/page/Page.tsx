import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { KeyboardAwareScroll } from './KeyboardAwareScroll';
import { NavBackButton, NavBar, type NavBarProps } from './NavBar';

export interface PageProps extends Omit<NavBarProps, 'style'> {
  /** The colour behind the content, where it isn't the usual grey. */
  ground?: string;
  barStyle?: NavBarProps['style'];
  /** In place of the whole bar: a search bar, or one that keeps its own state. */
  bar?: ReactNode;
  /** In place of going back one page. */
  onBackPressed?: () => void;
  /** Keeps the content clear of the system's bar. Not for pages whose list or bottom bar does that itself. */
  hasBottomInset?: boolean;
  children?: ReactNode;
}

/** The frame of a page: its ground, and the bar with the back button. */
export function Page({ ground, bar, barStyle, onBackPressed, hasBottomInset, children, ...navBar }: PageProps) {
  return (
    <View style={[styles.page, ground !== undefined && { backgroundColor: ground }, hasBottomInset && styles.inset]}>
      {bar ?? <NavBar left={<NavBackButton onBackPressed={onBackPressed} />} style={barStyle} {...navBar} />}
      {children}
    </View>
  );
}

interface ScrollPageProps extends PageProps {
  contentStyle?: StyleProp<ViewStyle>;
  /** What doesn't scroll: a bottom bar, dialogs. */
  footer?: ReactNode;
}

export function ScrollPage({ contentStyle, footer, children, ...page }: ScrollPageProps) {
  return (
    <Page {...page}>
      <KeyboardAwareScroll contentContainerStyle={[styles.content, contentStyle]} keyboardShouldPersistTaps="handled">
        {children}
      </KeyboardAwareScroll>
      {footer}
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor },
  inset: { paddingBottom: iosBottom },
  content: { paddingBottom: 20 + iosBottom },
});
