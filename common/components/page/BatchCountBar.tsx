import { StyleSheet, View } from 'react-native';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { TextButton } from '../inputs/ThemeButton';
import { Icon } from '../media/Icon';
import { BatchBar } from './BatchBar';

interface Props {
  selectedCount: number;
  listCount: number;
  onToggleAll: () => void;
  title: string;
  /** The button's ground, where it isn't the theme colour. It can be pressed all the same. */
  color?: string;
  onPress: () => void;
}

/** A batch bar that says "已选" until every row is selected. It stands under its list, not over it. */
export function BatchCountBar({ selectedCount, listCount, onToggleAll, title, color, onPress }: Props) {
  const isAll = selectedCount === listCount;
  const themeColor = ThemeColors.getThemeColor();
  return (
    <View style={styles.room}>
      <BatchBar
        isBatch
        allSelected={isAll}
        allSelectedOnPress={onToggleAll}
        mark={<Icon name={isAll ? 'ok' : 'off'} size={20} color={isAll ? themeColor : ThemeColors.lightAssistColor} />}
        label={isAll ? '全选' : '已选'}
        labelStyle={styles.label}
        countText={`（${selectedCount}/${listCount}）`}
        buttonEl={
          <TextButton
            title={title}
            style={[styles.action, { backgroundColor: color ?? themeColor }]}
            titleStyle={styles.title}
            onPress={onPress}
          />
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  room: { height: 48 + iosBottom },
  label: { marginLeft: 5 },
  action: { width: 136, height: 48, borderWidth: 0, borderRadius: 0 },
  title: { fontSize: 16, fontWeight: '700' },
});
