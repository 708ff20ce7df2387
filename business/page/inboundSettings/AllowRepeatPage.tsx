import { useActions, useAppSelector } from '@/app/store/hooks';
import { ChoicePage } from '@/common/components/page/ChoicePage';
import { changeUserPacketnumRepeatAction } from '@/business/domain/setting/settingSavers';
import { allowRepeatMode } from './modes';

/** Whether two parcels of a day may have the same number. */
export default function AllowRepeatPage() {
  const userId = useAppSelector(({ user }) => user.userInfo.userId) ?? '';
  const current = useAppSelector(({ setting }) => setting.rkSettingData.packetnumRepeat);
  const { saveTo } = useActions({ saveTo: changeUserPacketnumRepeatAction });
  return (
    <ChoicePage
      title="允许包裹编号重复"
      choices={allowRepeatMode}
      isChosen={code => code === String(current)}
      choose={packetnumRepeat => void saveTo({ packetnumRepeat, userId })}
    />
  );
}
