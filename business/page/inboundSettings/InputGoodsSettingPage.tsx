import { Fragment, useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { useActions, useAppSelector } from '@/app/store/hooks';
import { callableNotLoading } from '@/app/store/middleware';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Spacer } from '@/common/components/rows/lines';
import { NavBackButton, NavBar } from '@/common/components/page/NavBar';
import { ThemeSwitch } from '@/common/components/inputs/ThemeSwitch';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { loadDeviceSettingsAction } from '@/business/domain/setting/deviceSettings';
import { initRkAction } from '@/business/domain/setting/settingLoaders';
import type { Id } from '@/business/domain/types/ids';
import { changeSwitch, inboundSwitches, pageRows } from './inboundRows';

const load = (userId: Id) => [
  initRkAction({ userId, stationId: String(userId) }),
  callableNotLoading(loadDeviceSettingsAction(userId, ['deliveryType', 'substituteSms', 'matchLocalMobile'])),
];

/** How parcels are taken in: what holds now, and the ways to change it. */
export default function InputGoodsSettingPage() {
  const { userId = '', proxyId } = useAppSelector(({ user }) => user.userInfo);
  const rkSettingData = useAppSelector(({ setting }) => setting.rkSettingData);
  const { pushTo } = useNavigation();
  const { loadTo, changeTo } = useActions({ loadTo: load, changeTo: changeSwitch });
  const loadFirst = useEffectEvent(() => void loadTo(userId));
  useEffect(() => loadFirst(), []);
  return (
    <View style={styles.page}>
      <NavBar title="入库设置" left={<NavBackButton />} />
      <ScrollView contentContainerStyle={styles.content}>
        {pageRows(proxyId).map((rows, group) => (
          <Fragment key={group}>
            <Spacer />
            {rows.map(({ title, page, textOf }, index) => (
              <SettingRow
                key={page}
                title={title}
                value={textOf?.(rkSettingData)}
                isLast={index === rows.length - 1}
                onPress={() => void pushTo({ page })}
              />
            ))}
          </Fragment>
        ))}
        <Spacer />
        {inboundSwitches.map(({ field, title, help }) => (
          <Fragment key={field}>
            <SettingRow
              title={title}
              right={
                <ThemeSwitch
                  value={rkSettingData[field] === '1'}
                  onValueChange={isOn => void changeTo(field, userId, isOn ? '1' : '0')}
                  accessibilityLabel={title}
                />
              }
              isLast
            />
            <Text style={styles.help}>{help}</Text>
          </Fragment>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor },
  content: { paddingBottom: 20 + iosBottom },
  help: {
    paddingHorizontal: 10,
    paddingTop: 5,
    paddingBottom: 10,
    fontSize: 13,
    lineHeight: 18,
    color: ThemeColors.contentColor,
  },
});
