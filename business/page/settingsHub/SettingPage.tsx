/*
 * Draws the settings menu from the groups in settingGroups, with a button for signing out beneath.
 * Opening the page asks for the settings, while the texts beside the titles are read from the
 * store, so they follow whatever it holds. A row either runs its own action or opens its page.
 */
import { StyleSheet } from 'react-native';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { apiDeps } from '@/app/request/apiDeps';
import { useActions, useAppSelector, useStationId } from '@/app/store/hooks';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { loginOut } from '@/business/domain/account/login';
import { initSettingAction } from '@/business/domain/setting/settingLoaders';
import { settingGroups } from './settingGroups';

/** The station's settings, each on a page of its own. */
export default function SettingPage() {
  const userId = useStationId();
  const settingData = useAppSelector(({ setting }) => setting.settingData);
  const { pushTo } = useNavigation();
  const { load, signOut } = useActions({ load: initSettingAction, signOut: loginOut });
  useLoad(() => load({ userId, stationId: userId }));

  // The name is held in a shared object outside the store, so it is reset by hand, before the
  // sign-out starts.
  const leave = useSubmit(() => {
    apiDeps.subName = '';
    return signOut({ pageName: 'LoginPage' });
  });
  // The groups are built anew on each render, so a row that depends on the time is judged again
  // each time. A row's own press takes precedence over its page, and one without textOf shows no
  // value.
  return (
    <ScrollPage title="设置">
      {settingGroups().map((rows, group) => (
        <SettingGroup
          key={group}
          rows={rows.map(({ title, page, press, textOf }) => ({
            title,
            value: textOf?.(settingData),
            onPress: press ?? (() => page && void pushTo({ page })),
          }))}
        />
      ))}
      <ThemeButton title="退出登录" style={styles.leave} titleStyle={styles.leaveTitle} onPress={leave} />
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  leave: { marginTop: 30, marginBottom: 10, marginHorizontal: 15 },
  leaveTitle: { color: 'white' },
});
