import type { ReactNode } from 'react';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '../media/Icon';
import { SettingGroup } from '../rows/SettingGroup';
import { ScrollPage } from './Page';

export interface Choice {
  title: string;
  subTitle?: string;
}

interface ChoicePageProps<Code extends string> {
  title: string;
  /** By code; shown in the order of the codes. */
  choices: Partial<Record<Code, Choice>>;
  isChosen: (code: Code) => boolean;
  choose: (code: Code) => void;
  /** Under the rows. */
  children?: ReactNode;
}

/** The right end of a row that can be chosen. */
export const tickIf = (isChosen: boolean) =>
  isChosen && <Icon name="tick" size={20} color={ThemeColors.getThemeColor()} aria-label="已选" />;

/** One row for each value of a setting. */
export function ChoicePage<Code extends string>({ title, choices, isChosen, choose, children }: ChoicePageProps<Code>) {
  const rows = (Object.entries(choices) as [Code, Choice][]).map(([code, choice]) => ({
    ...choice,
    right: tickIf(isChosen(code)),
    onPress: () => choose(code),
  }));
  return (
    <ScrollPage title={title}>
      <SettingGroup rows={rows} />
      {children}
    </ScrollPage>
  );
}
