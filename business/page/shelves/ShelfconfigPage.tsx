import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSubmit } from '@/app/hooks/useSubmit';
import { ThemeColors } from '@/common/base/theme';
import { AppAlert } from '@/common/base/toast';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { KeyboardAwareScroll } from '@/common/components/page/KeyboardAwareScroll';
import { NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';
import { ShelfHead, ShelfRow } from './ShelfRow';
import { useShelfList } from './useShelfList';

/** The station's shelves: their codes, layers and companies. */
export default function ShelfconfigPage() {
  const { rows, hasFailed, reload, change, remove, add, save } = useShelfList();
  const [isAdding, setAdding] = useState(false);
  const [shelfNum, setShelfNum] = useState('');
  const confirmAdd = useSubmit(async () => {
    await add(shelfNum);
    setAdding(false);
  });
  const askToRemove = (key: number) =>
    AppAlert.alert('', '确定删除该项?', [{ text: '确定', onPress: () => remove(key) }, { text: '取消' }]);

  return (
    <Page
      title="货架配置"
      hasBottomInset
      right={<NavRightButton title="新增" onPress={() => (rows ? setAdding(true) : void reload())} />}
    >
      <ShelfHead />
      <Spacer />
      <KeyboardAwareScroll keyboardShouldPersistTaps="handled">
        {rows?.map(({ key, shelf }) => (
          <ShelfRow
            key={key}
            shelf={shelf}
            onChange={fields => change(key, fields)}
            onLongPress={() => askToRemove(key)}
          />
        ))}
        {!rows?.length && <EmptyRecords records={{ hasFailed, reply: rows }} emptyKind="records" />}
      </KeyboardAwareScroll>
      <ThemeButton title="保存" style={styles.save} titleStyle={styles.white} onPress={save} />
      <CommonDialog
        visible={isAdding}
        title="新增货架"
        onCancel={() => setAdding(false)}
        buttons={[{ text: '取消' }, { text: '确定', onPress: confirmAdd }]}
      >
        <View style={styles.count}>
          <Text style={styles.label}>新增数量(个)</Text>
          <BaseTextInput
            style={styles.field}
            value={shelfNum}
            accessibilityLabel="新增数量"
            keyboardType="numeric"
            onChangeText={text => /^([1-9]\d*)?$/.test(text) && setShelfNum(text)}
          />
        </View>
      </CommonDialog>
    </Page>
  );
}

const styles = StyleSheet.create({
  save: { marginHorizontal: 15, marginVertical: 10 },
  white: { color: 'white' },
  count: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 10, padding: 20 },
  label: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  field: {
    flex: 1,
    minWidth: 0,
    height: 44,
    paddingHorizontal: 10,
    borderRadius: 4,
    fontSize: 16,
    backgroundColor: ThemeColors.inputBgColor,
  },
});
