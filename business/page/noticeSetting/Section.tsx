/*
 * Renders a spacer, a heading and a group of rows as one block, with the group's own gap turned
 * off.
 */
import { Spacer } from '@/common/components/rows/lines';
import { SectionTitle } from '@/common/components/rows/SectionTitle';
import { SettingGroup, type SettingGroupRow } from '@/common/components/rows/SettingGroup';

export function Section({ title, rows }: { title: string; rows: SettingGroupRow[] }) {
  return (
    <>
      <Spacer />
      <SectionTitle title={title} />
      <SettingGroup rows={rows} hasGap={false} />
    </>
  );
}
