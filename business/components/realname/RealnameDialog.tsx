import { useNavigation } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import { ThemeColors } from '@/common/base/theme';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';

/** Bars a page to an operator whose name isn't verified. It goes only with its page, or under the one that verifies. */
export function RealnameDialog({ visible }: { visible: boolean }) {
  const { pushTo } = useNavigation();
  const closePage = useClosePage();
  return (
    <AlertDialog
      visible={visible}
      title="温馨提示"
      content="请完成实名认证"
      button={[
        { text: '取消', onPress: closePage },
        {
          text: '去实名',
          onPress: () => void pushTo({ page: 'RealnamePage' }),
          textStyle: { color: ThemeColors.getThemeColor() },
        },
      ]}
    />
  );
}
