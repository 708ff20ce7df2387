import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { NavBackButton, NavBar } from '@/common/components/page/NavBar';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { SettingRow } from '@/common/components/rows/SettingRow';
import {
  getRetentionConfigApi,
  setRetentionConfigApi,
  type RetentionConfigEntry,
} from '@/business/domain/setting/configApi';
import type { Id } from '@/business/domain/types/ids';

const days = ['1天', '2天', '3天', '4天', '5天', '6天', '7天'];

/** After how many days each company's parcels count as retained. */
export default function HoldupDateSettingPage() {
  const userId = useAppSelector(({ user }) => user.userInfo.userId) ?? '';
  const [entries, setEntries] = useState<RetentionConfigEntry[]>([]);
  const [companyId, setCompanyId] = useState<Id>('');
  const picker = useRef<PickerPanelHandle>(null);

  // A failure has been shown; the rows keep what the server said last.
  const load = () =>
    getRetentionConfigApi({ userId }).then(
      list => setEntries(Array.isArray(list) ? list : []),
      () => {},
    );
  const loadFirst = useEffectEvent(load);
  useEffect(() => void loadFirst(), []);

  const choose = (entry: RetentionConfigEntry) => {
    setCompanyId(entry.companyId);
    picker.current?.show([`${entry.retentionDay}天`]);
  };
  const save = async ([chosen = '']: string[]) => {
    await setRetentionConfigApi({ userId, companyId, retentionDay: chosen.charAt(0) });
    Toast.showShortBottom('设置成功~');
    await load();
  };
  return (
    <View style={styles.page}>
      <NavBar title="滞留件时间设置" left={<NavBackButton />} />
      <FlatList
        data={entries}
        initialNumToRender={20}
        keyExtractor={entry => String(entry.companyId)}
        contentContainerStyle={styles.content}
        ListHeaderComponent={
          <Text style={styles.note}>每个快递类型设置一个时间，入库后超过该时间未出库，包裹将自动变为超时滞留件。</Text>
        }
        renderItem={({ item, index }) => (
          <SettingRow
            title={item.companyName}
            value={`${item.retentionDay}天`}
            isLast={index === entries.length - 1}
            onPress={() => choose(item)}
          />
        )}
      />
      <PickerPanel
        ref={picker}
        pickerData={days}
        pickerTitleText="选择滞留时间"
        androidNeedModal
        onConfirm={chosen => void save(chosen).catch(() => {})}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor },
  content: { paddingBottom: 20 + iosBottom },
  note: {
    padding: 10,
    fontSize: 13,
    lineHeight: 18,
    marginBottom: 10,
    color: ThemeColors.getThemeColor(),
    backgroundColor: '#fffaf5',
  },
});
