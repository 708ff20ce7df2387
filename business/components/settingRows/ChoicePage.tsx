/*
 * Draws a settings page with a row for each choice and a tick on the chosen ones. It keeps no
 * state: every render asks `isChosen` for each row, and a tap only passes the row's code to
 * `choose`. The tick moves once the parent renders again with another answer.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { iosBottom } from '../../../common/base/screen';
import { ThemeColors } from '../../../common/base/theme';
import { Icon } from '../../../common/components/Icon';
import { Spacer } from '../../../common/components/lines';
import { NavBackButton, NavBar } from '../../../common/components/NavBar';
import { SettingRow } from './SettingRow';

export interface Choice {
  title: string;
  subTitle?: string;
}

interface ChoicePageProps<Code extends string> {
  title: string;
  /** By code; shown in the order of the codes. */
  choices: Partial<Record<Code, Choice>>;
  /**
   * Asked for each row by itself, so several rows or none can bear the tick.
   */
  isChosen: (code: Code) => boolean;
  choose: (code: Code) => void;
  /** Under the rows. */
  children?: ReactNode;
}

/** One row for each value of a setting. */
export function ChoicePage<Code extends string>({ title, choices, isChosen, choose, children }: ChoicePageProps<Code>) {
  // Whole-number codes come first, ascending, then the others as they were written: keys b, 2, 1
  // give 1, 2, b.
  const rows = Object.entries(choices) as [Code, Choice][];
  return (
    <View style={styles.page}>
      <NavBar title={title} left={<NavBackButton />} />
      <ScrollView contentContainerStyle={styles.content}>
        <Spacer />
        {rows.map(([code, choice], index) => (
          <SettingRow
            key={code}
            {...choice}
            right={isChosen(code) && <Icon name="tick" size={20} color={ThemeColors.getThemeColor()} />}
            isLast={index === rows.length - 1}
            onPress={() => choose(code)}
          />
        ))}
        {children}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor },
  content: { paddingBottom: 20 + iosBottom },
});
