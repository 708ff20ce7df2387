/*
 * Shows the print modes as a choice page, marks the one in the store and saves a newly picked one
 * through useSubmit.
 */
import { useSubmit } from '@/app/hooks/useSubmit';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { ChoicePage } from '@/common/components/page/ChoicePage';
import { changeUserPrintLabelAction } from '@/business/domain/setting/settingSavers';
import { printLabelMode } from './printModes';

/** When pick-up labels are printed: at inbound, never, or ahead. */
export default function UserPrintLabelPage() {
  // The station's id is what the saver gets as userId.
  const userId = useStationId();
  // Made a string to match the string codes; an unset mode becomes 'undefined' and marks none.
  const current = useAppSelector(({ setting }) => String(setting.rkSettingData.printLabel));
  const { change } = useActions({ change: changeUserPrintLabelAction });
  const changeUserPrintLabel = useSubmit((printLabel: string) => change({ printLabel, userId }));
  return (
    <ChoicePage
      title="打印方式"
      choices={printLabelMode}
      isChosen={code => code === current}
      choose={changeUserPrintLabel}
    />
  );
}
