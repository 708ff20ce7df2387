/*
 * Shows by which way recipients will be told, with details as chips, and on demand a preview of
 * the SMS. The way and the chips are worked out at each render from the stored settings and the
 * time of day. The preview is fetched when it is opened, filled in with the user's record and held
 * in local state until it is closed. A button leads to the notice settings, and coming back
 * refreshes the time.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation, usePageFocus } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { queryDefaultArrivalSmsTemplateAction } from '@/business/domain/parcel/dataApi';
import { previewSms } from '@/business/domain/template/smsPreview';
import { noticeTexts } from './noticeTexts';

/**
 * Passed to `useState` uncalled, so that React runs it for the first render only.
 */
const clock = () => dayjs().format('HH:mm');

/** How recipients will be told, and the SMS that they get. */
export function NoticePanel() {
  const userInfo = useAppSelector(({ user }) => user.userInfo);
  const { noticeSetData, rkSettingData } = useAppSelector(({ setting }) => setting);
  // A text such as "17:58" that doesn't tick on its own. Whoever leaves for the settings at 17:58
  // and returns at 18:05 gets texts for 18:05, because the time is read again when the page
  // appears.
  const [now, setNow] = useState(clock);
  usePageFocus({ componentWillAppear: () => setNow(clock()) });
  // Undefined means that the preview is closed. Any string means open, even an empty one, which is
  // why the checks below compare with undefined and don't test for truth.
  const [smsTemplate, setSmsTemplate] = useState<string>();
  const { pushTo } = useNavigation();
  const ask = useAsk();
  const { userId = '' } = userInfo;
  // The chips are keyed by their own text further down, so `noticeTexts` has to give distinct
  // ones.
  const { way, chips } = noticeTexts(noticeSetData, rkSettingData, now);

  const togglePreview = useSubmit(async () => {
    // Closing needs no request. It drops the text, so the next opening asks for the template again
    // and shows one that was changed meanwhile.
    if (smsTemplate !== undefined) return setSmsTemplate(undefined);
    const template = await ask(queryDefaultArrivalSmsTemplateAction, { stationId: userId });
    // Without a template the preview is made from an empty text, and the panel still opens.
    setSmsTemplate(previewSms(template?.templateContent ?? '', userInfo));
  });
  // Read at each render, because the styles below are built once, when the module loads, and would
  // keep the colour of that moment. It marks the figures under the preview, of which the first is
  // the string's `length`: an emoji outside the basic plane counts as two.
  const themed = { color: ThemeColors.getThemeColor() };
  return (
    <View style={styles.panel}>
      <View style={styles.line}>
        <Icon name="bell" size={18} color={ThemeColors.contentColor} />
        <Text style={styles.way}>{way}</Text>
        <TouchableOpacity
          style={styles.button}
          onPress={() => void pushTo({ page: 'NoticeSettingPage' })}
          accessibilityRole="button"
        >
          <Text style={styles.change}>修改</Text>
        </TouchableOpacity>
        <View style={styles.gap} />
        <TouchableOpacity style={styles.button} onPress={togglePreview} accessibilityRole="button">
          <Text style={styles.preview}>预览</Text>
          <Icon name={smsTemplate === undefined ? 'down' : 'up'} size={16} color={ThemeColors.contentColor} />
        </TouchableOpacity>
      </View>
      {chips.length > 0 && (
        <View style={styles.chips}>
          {chips.map(text => (
            <Text key={text} style={styles.chip}>
              {text}
            </Text>
          ))}
        </View>
      )}
      {smsTemplate !== undefined && (
        <View style={styles.sms}>
          <Text style={styles.smsText}>{smsTemplate}</Text>
          <Text style={styles.count}>
            字数：<Text style={[styles.figure, themed]}>{smsTemplate.length}</Text>
            {'    '}预计发送：<Text style={[styles.figure, themed]}>1条/件</Text>
          </Text>
        </View>
      )}
    </View>
  );
}

/**
 * `gap` takes the free width of the line and so pushes the preview button to the right end. Both
 * buttons are at least 44 by 44, larger than their text, to be easy to hit.
 */
const styles = StyleSheet.create({
  panel: { paddingHorizontal: 10, backgroundColor: 'white' },
  line: { height: 44, flexDirection: 'row', alignItems: 'center' },
  way: { marginLeft: 5, fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  button: { height: 44, minWidth: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 3 },
  change: {
    marginLeft: 5,
    paddingHorizontal: 8,
    borderRadius: 4,
    fontSize: 13,
    lineHeight: 24,
    color: ThemeColors.titleColor,
    backgroundColor: ThemeColors.inputBgColor,
  },
  gap: { flex: 1 },
  preview: { fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 5, paddingBottom: 10 },
  chip: {
    paddingHorizontal: 8,
    borderRadius: 11,
    fontSize: 12,
    lineHeight: 22,
    color: ThemeColors.contentColor,
    backgroundColor: ThemeColors.inputBgColor,
  },
  sms: { marginBottom: 10, padding: 10, gap: 5, borderRadius: 4, backgroundColor: ThemeColors.inputBgColor },
  smsText: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  count: { fontSize: 13, lineHeight: 22, color: ThemeColors.contentColor },
  figure: { fontSize: 16, fontWeight: '700' },
});
