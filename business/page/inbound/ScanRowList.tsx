import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { RowList } from '@/common/components/lists/RowList';
import { SwipeButton, swipeButtonWidth } from '@/common/components/lists/SwipeButton';
import { SwipeRow } from '@/common/components/lists/SwipeRow';
import { ScanResultItem } from './ScanResultItem';
import type { ScanResultItem as ScannedParcel } from './scanList';

interface RowActions {
  /** `how` is "left" from the button under the row, which deletes at once; a long press asks first. */
  deleteItemPress: (row: ScannedParcel, how?: 'left') => void;
  /** Without it rows can only be deleted. */
  editPress?: (row: ScannedParcel) => void;
}

const keyOf = (row: ScannedParcel) => row.barcode + row.inputPhone + row.inputName;

/** The parcels of a batch. Rows slide to the left to uncover their buttons. */
export function ScanRowList({ rows, ...actions }: RowActions & { rows: readonly ScannedParcel[] }) {
  return (
    <RowList
      data={rows}
      keyExtractor={keyOf}
      renderItem={({ item }) => <ScanRow item={item} {...actions} />}
      ListEmptyComponent={<ListEmptyComponent title="暂无相关数据~" kind="parcels" />}
    />
  );
}

/** It knows nothing of its position, so that a new row above it doesn't make it render. */
function ScanRow({ item, deleteItemPress, editPress }: RowActions & { item: ScannedParcel }) {
  const expressCompanyList = useAppSelector(({ express }) => express.expressCompanyList);
  return (
    <SwipeRow
      item={item}
      rightOpenValue={editPress ? -2 * swipeButtonWidth : -swipeButtonWidth}
      renderHidden={() => (
        <View style={styles.buttons}>
          {editPress && (
            <SwipeButton title="编辑" color={ThemeColors.getThemeColor()} onPress={() => editPress(item)} />
          )}
          <SwipeButton title="删除" onPress={() => deleteItemPress(item, 'left')} />
        </View>
      )}
    >
      <ScanResultItem
        item={item}
        expressCompanyList={expressCompanyList}
        deleteItemPress={() => deleteItemPress(item)}
      />
    </SwipeRow>
  );
}

const styles = StyleSheet.create({ buttons: { flex: 1, flexDirection: 'row' } });
