import { View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { TopTabMenu, topWidth, type TopTabMenuItem } from '@/common/components/page/TopTabMenu';
import { HorizontalLine } from '@/common/components/rows/lines';

interface TabsProps {
  tabs: readonly TopTabMenuItem[];
  selected: number;
  onPress: (index: number) => void;
}

/** White tabs that share the width of the screen. */
export function Tabs({ tabs, selected, onPress }: TabsProps) {
  const width = topWidth(tabs);
  return (
    <View>
      <TopTabMenu
        menuArray={tabs}
        selectIndex={selected}
        onPress={(_, index) => onPress(index)}
        menuWidth={width}
        menuStyle={{ width, backgroundColor: 'white' }}
        selectTextColor={ThemeColors.getThemeColor()}
        noSelectTextColor={ThemeColors.contentColor}
        selectColor={ThemeColors.getThemeColor()}
        noSelectColor="white"
      />
      <HorizontalLine bottom={0} left={0} right={0} />
    </View>
  );
}

interface ConfirmationProps {
  visible: boolean;
  text: string;
  color?: string;
  onClose: () => void;
  /** Called when the dialog has been closed. */
  onConfirm: () => void;
}

export function Confirmation({
  visible,
  text,
  color = ThemeColors.getThemeColor(),
  onClose,
  onConfirm,
}: ConfirmationProps) {
  const confirm = () => {
    onClose();
    onConfirm();
  };
  return (
    <AlertDialog
      visible={visible}
      hiddenTitle
      content={text}
      onCancel={onClose}
      button={[{ text: '取消' }, { text: '确定', textStyle: { color }, onPress: confirm }]}
    />
  );
}

/** A row of a `SettingGroup` that only tells something. */
export const factRow = (title: string, value = '') => ({ title, value, right: null });
