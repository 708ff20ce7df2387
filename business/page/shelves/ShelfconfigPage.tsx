/*
 * Shows the shelves as editable rows and offers to add, remove and save them. The list and its
 * operations come from `useShelfList`, and this page keeps only the state of the add dialog.
 * Edits, removals and additions change the list in memory, and the save button sends it.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSubmit } from '@/app/hooks/useSubmit';
import { AppAlert } from '@/common/base/toast';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { DialogField } from '@/common/components/dialogs/DialogField';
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
  // Kept as text. The field accepts digits without a leading zero: "12" passes, while "0" and "1a"
  // are ignored and the old text stays. Empty is allowed so that the field can be cleared.
  const [shelfNum, setShelfNum] = useState('');
  // The dialog closes only after the new rows are in the list. If `add` throws, it stays open with
  // the number still typed.
  const confirmAdd = useSubmit(async () => {
    await add(shelfNum);
    setAdding(false);
  });
  // Works by row key, since codes can be edited and a new shelf has no id. The removal stays local
  // until the list is saved.
  const askToRemove = (key: number) =>
    AppAlert.alert('', '确定删除该项?', [{ text: '确定', onPress: () => remove(key) }, { text: '取消' }]);

  // Without loaded rows the add button reloads instead of opening the dialog. Otherwise `add`
  // would build a list of nothing but the new shelves, and saving would send that as the whole.
  // The empty view stands in both for a list not yet loaded and for one without rows.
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
        {!rows?.length && <EmptyRecords records={{ hasFailed, reply: rows }} emptyKind="records" onRetry={reload} />}
      </KeyboardAwareScroll>
      <ThemeButton title="保存" style={styles.save} titleStyle={styles.white} onPress={save} />
      <AlertDialog
        visible={isAdding}
        title="新增货架"
        onCancel={() => setAdding(false)}
        button={[{ text: '取消' }, { text: '确定', onPress: confirmAdd }]}
        contentEl={
          <DialogField
            before="新增数量(个)"
            value={shelfNum}
            accessibilityLabel="新增数量"
            keyboardType="numeric"
            onChangeText={text => /^([1-9]\d*)?$/.test(text) && setShelfNum(text)}
          />
        }
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  save: { marginHorizontal: 15, marginVertical: 10 },
  white: { color: 'white' },
});
