import { Fragment, useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { apiDeps } from '@/app/request/apiDeps';
import { useActions, useAppSelector } from '@/app/store/hooks';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Spacer } from '@/common/components/rows/lines';
import { NavBackButton, NavBar } from '@/common/components/page/NavBar';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { loginOut } from '@/business/domain/account/login';
import { initSettingAction } from '@/business/domain/setting/settingLoaders';
import { settingGroups } from './settingGroups';

/** The station's settings, each on a page of its own. */
export default function SettingPage() {
  const userId = useAppSelector(({ user }) => user.userInfo.userId) ?? '';
  const settingData = useAppSelector(({ setting }) => setting.settingData);
  const { pushTo } = useNavigation();
  const { load, signOut } = useActions({ load: initSettingAction, signOut: loginOut });
  const loadFirst = useEffectEvent(() => void load({ userId, stationId: userId }));
  useEffect(() => loadFirst(), []);

  const leave = () => {
    apiDeps.subName = '';
    void signOut({ pageName: 'LoginPage' });
  };
  return (
    <View style={styles.page}>
      <NavBar title="设置" left={<NavBackButton />} />
      <ScrollView contentContainerStyle={styles.content}>
        {settingGroups().map((rows, group) => (
          <Fragment key={group}>
            <Spacer />
            {rows.map(({ title, page, press, textOf }, index) => (
              <SettingRow
                key={title}
                title={title}
                value={textOf?.(settingData)}
                isLast={index === rows.length - 1}
                onPress={press ?? (() => void pushTo({ page }))}
              />
            ))}
          </Fragment>
        ))}
        <ThemeButton title="退出登录" style={styles.leave} titleStyle={styles.leaveTitle} onPress={leave} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor },
  content: { paddingBottom: 30 + iosBottom },
  leave: { marginTop: 30, marginHorizontal: 15 },
  leaveTitle: { color: 'white' },
});
