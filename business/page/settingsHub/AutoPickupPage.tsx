import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { Spacer } from '@/common/components/rows/lines';
import { NavBackButton, NavBar } from '@/common/components/page/NavBar';
import { ThemeSwitch } from '@/common/components/inputs/ThemeSwitch';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { getOpenAutoSignApi, openAutoSignApi, type AutoSignEntry } from '@/business/domain/setting/configApi';
import type { Id } from '@/business/domain/types/ids';
import { AutoSignSwitches } from './autoSignSwitches';

function useAutoSign(stationId: Id) {
  const [entries, setEntries] = useState<AutoSignEntry[]>();
  const [switches] = useState(
    () =>
      new AutoSignSwitches(
        {
          query: () => getOpenAutoSignApi({ stationId }),
          async send(companyId, status) {
            const reply = await openAutoSignApi({ stationId, status, companyId, _options: { withRaw: true } });
            if (reply) Toast.showShortCenter('设置成功');
            return Boolean(reply);
          },
        },
        setEntries,
      ),
  );
  useEffect(() => void switches.load(), [switches]);
  return { entries, change: (companyId: Id, isOn: boolean) => void switches.change(companyId, isOn ? '1' : '0') };
}

/** Whose parcels are signed for automatically. */
export default function AutoPickupPage() {
  const stationId = useAppSelector(({ user }) => user.userInfo.userId) ?? '';
  const { entries, change } = useAutoSign(stationId);
  return (
    <View style={styles.page}>
      <NavBar title="自动签收" left={<NavBackButton />} />
      <FlatList
        data={entries}
        initialNumToRender={20}
        keyExtractor={({ companyId }) => String(companyId)}
        ListHeaderComponent={Spacer}
        contentContainerStyle={styles.content}
        ListEmptyComponent={entries && <Text style={styles.empty}>暂无相关数据~</Text>}
        renderItem={({ item: { companyId, companyName, desc, openAutoSign }, index }) => (
          <SettingRow
            title={companyName}
            subTitle={desc}
            right={
              <ThemeSwitch
                value={String(openAutoSign) === '1'}
                onValueChange={isOn => change(companyId, isOn)}
                accessibilityLabel={companyName}
              />
            }
            isLast={index + 1 === entries?.length}
          />
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor },
  content: { paddingBottom: 20 + iosBottom },
  empty: { marginTop: 72, fontSize: 15, lineHeight: 22, textAlign: 'center', color: ThemeColors.fontGray },
});
