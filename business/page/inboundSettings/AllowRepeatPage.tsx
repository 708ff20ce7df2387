/*
 * Lets the user choose whether parcel numbers may repeat, and sends the choice to the station's
 * settings. The mark follows the setting in the store, so it moves only when the store's value
 * changes.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { ChoicePage } from '@/common/components/page/ChoicePage';
import { changeUserPacketnumRepeatAction } from '@/business/domain/setting/settingSavers';
import { allowRepeatMode } from './modes';

/** Whether two parcels of a day may have the same number. */
export default function AllowRepeatPage() {
  const userId = useStationId();
  const current = useAppSelector(({ setting }) => setting.rkSettingData.packetnumRepeat);
  const ask = useAsk();
  // Only the choice and the station's id are sent; nothing is kept in the page itself.
  const choose = useSubmit((packetnumRepeat: string) =>
    ask(changeUserPacketnumRepeatAction, { packetnumRepeat, userId }),
  );
  return (
    <ChoicePage
      title="允许包裹编号重复"
      choices={allowRepeatMode}
      isChosen={code => code === String(current)}
      choose={choose}
    />
  );
}
