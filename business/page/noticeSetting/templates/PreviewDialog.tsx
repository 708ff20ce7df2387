/*
 * Shows a notice text in a dialog with two figures beneath it: its length and the number of
 * messages per parcel. The caller passes the finished text, and what else it gives, such as
 * visible, buttons and onCancel, goes on to CommonDialog.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { CommonDialog, type CommonDialogProps } from '@/common/components/dialogs/CommonDialog';
import { countSms } from '@/business/domain/template/smsPreview';
import type { TempType } from './templateTexts';

interface PreviewDialogProps extends Pick<CommonDialogProps, 'visible' | 'title' | 'buttons' | 'onCancel'> {
  text: string;
  tempType: TempType;
  /** In place of the number of SMS that the text takes. */
  count?: number;
}

/** A notice as a recipient would get it, and what it costs. */
export function PreviewDialog({ text, tempType, count, title = '短信预览', ...dialog }: PreviewDialogProps) {
  const figure = [styles.figure, { color: ThemeColors.getThemeColor() }];
  // The length counts UTF-16 units, so a common Chinese character is one and many emoji are two. A
  // given count wins even when it is 0, because ?? falls back to countSms just for null and
  // undefined.
  return (
    <CommonDialog title={title} {...dialog}>
      <View style={styles.content}>
        <Text style={styles.text}>{text}</Text>
        <View style={styles.counts}>
          <Text style={styles.count}>
            {tempType === 'sms' ? '短信字数' : '语音字数'}：<Text style={figure}>{text.length}</Text>
          </Text>
          <Text style={styles.count}>
            预计发送:<Text style={figure}>{count ?? countSms(text)}</Text>条/件
          </Text>
        </View>
      </View>
    </CommonDialog>
  );
}

const styles = StyleSheet.create({
  content: { padding: 20, gap: 10 },
  text: {
    padding: 10,
    borderRadius: 4,
    fontSize: 15,
    lineHeight: 22,
    color: ThemeColors.titleColor,
    backgroundColor: ThemeColors.inputBgColor,
  },
  counts: { flexDirection: 'row', justifyContent: 'space-between' },
  count: { fontSize: 13, lineHeight: 22, color: ThemeColors.contentColor },
  figure: { fontSize: 16, fontWeight: '700' },
});
