import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { badgeColor, ThemeColors } from '@/common/base/theme';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { SwipeRefreshList } from '@/common/components/lists/SwipeRefreshList';
import { ScanResultItem } from './ScanResultItem';
import type { ScanResultItem as ScannedParcel } from './scanList';

interface ScanRowListProps {
  rows: readonly ScannedParcel[];
  /** `how` is "left" from the button under the row, which deletes at once; a long press asks first. */
  deleteItemPress: (row: ScannedParcel, how?: 'left') => void;
  /** Without it rows can only be deleted. */
  editPress?: (row: ScannedParcel) => void;
  keyExtractor?: (row: ScannedParcel) => string;
}

const buttonWidth = 70;

/** The parcels of a batch. Rows slide to the left to uncover their buttons. */
export function ScanRowList({
  rows,
  deleteItemPress,
  editPress,
  keyExtractor = row => row.barcode + row.inputPhone + row.inputName,
}: ScanRowListProps) {
  const expressCompanyList = useAppSelector(({ express }) => express.expressCompanyList);
  return (
    <SwipeRefreshList
      dataSource={rows}
      page="1"
      resolve
      keyExtractor={keyExtractor}
      rightOpenValue={editPress ? -2 * buttonWidth : -buttonWidth}
      renderItem={({ item }) => (
        <ScanResultItem
          item={item}
          expressCompanyList={expressCompanyList}
          deleteItemPress={() => deleteItemPress(item)}
        />
      )}
      renderHiddenItem={({ item }) => (
        <View style={styles.buttons}>
          {editPress && <RowButton title="编辑" color={ThemeColors.getThemeColor()} onPress={() => editPress(item)} />}
          <RowButton title="删除" color={badgeColor} onPress={() => deleteItemPress(item, 'left')} />
        </View>
      )}
      ListEmptyComponent={<ListEmptyComponent title="暂无相关数据~" kind="parcels" />}
    />
  );
}

function RowButton({ title, color, onPress }: { title: string; color: string; onPress: () => void }) {
  return (
    <TouchableOpacity style={[styles.button, { backgroundColor: color }]} onPress={onPress} accessibilityRole="button">
      <Text style={styles.buttonText}>{title}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  buttons: { flex: 1, flexDirection: 'row' },
  button: { width: buttonWidth, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: 'white' },
});
