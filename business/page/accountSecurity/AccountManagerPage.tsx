/*
 * Shows the rows for an account's passwords and its team, each of which leads to another page. One
 * load serves both values that the rows display: it puts the team count into state on its way and
 * returns the pay password flag as its data. Two of the password rows open the same page and
 * differ only in the title they pass.
 */
import { useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { isSetPayPwdAction } from '@/business/domain/account/balanceApi';
import { getSubUserCountApi } from '@/business/domain/account/teamApi';

/** The way to the account's passwords and its team. */
export default function AccountManagerPage() {
  const userId = useStationId();
  const { pushTo } = useNavigation();
  const ask = useAsk();
  const [subUserCount, setSubUserCount] = useState('');

  const load = async () => {
    // The requests run one after the other, so a rejection here also leaves the flag unasked.
    const team = await getSubUserCountApi({ userId });
    // A missing team or count shows as "0个"; before the first answer the row's value is the empty
    // string.
    setSubUserCount(`${team?.subUserCount ?? 0}个`);
    return (await ask(isSetPayPwdAction, { userId }))?.isSetPayPwd;
  };
  // The flag is compared below as a number: 1 and '1' both show 已设置, while undefined becomes NaN
  // and shows nothing.
  const { data: isSetPayPwd } = useLoad(load, { onEachAppear: true });
  // Returns a handler instead of navigating at once. The title has to match a case of
  // ModifyInfoPage letter for letter, or that page comes up without a form.
  const modify = (title: string) => () => void pushTo({ page: 'ModifyInfoPage', params: { title } });

  return (
    <ScrollPage title="账号管理">
      <SettingGroup
        rows={[
          {
            title: '登录密码',
            onPress: () => void pushTo({ page: 'LoginVerityPage', params: { type: 'modifyPassword' } }),
          },
          { title: '支付密码', value: Number(isSetPayPwd) === 1 ? '已设置' : '', onPress: modify('设置支付密码') },
          { title: '超级密码', onPress: modify('设置超级密码') },
        ]}
      />
      <SettingGroup
        rows={[
          { title: '团队成员', value: subUserCount, onPress: () => void pushTo({ page: 'GroupMemberMangerPage' }) },
        ]}
      />
    </ScrollPage>
  );
}
