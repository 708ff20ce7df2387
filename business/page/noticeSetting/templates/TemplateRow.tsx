/*
 * Draws one notice template as a card with its content, its review state and the pills for
 * choosing and previewing it. The card holds no state: what it shows comes from the template
 * record and tempType, and presses go out through the callbacks. The tests on a record's codes
 * live here as well, and useTemplates and the voice page decide by isInUse and isFromPlatform too,
 * so a change to them reaches further than this card.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { StateColors, ThemeColors } from '@/common/base/theme';
import type { IconName } from '@/common/components/media/drawings';
import { Icon } from '@/common/components/media/Icon';
import { TouchRow } from '@/common/components/rows/TouchRow';
import type { NoticeTemplate } from '@/business/domain/types/template';
import { chipsOf, type TempType } from './templateTexts';

/**
 * Compared as text, so 1 and '1' both count, while a missing status becomes 'undefined' and does
 * not.
 */
export const isApproved = ({ templateStatus }: NoticeTemplate) => String(templateStatus) === '1';
/**
 * Here 0 means in use, and markDefault writes 0 for the chosen template and 1 for the others. The
 * comparison is strict, so a missing value counts as not in use.
 */
export const isInUse = ({ isDefault }: NoticeTemplate) => isDefault === 0;

/**
 * Looked up by the status as text. Any status but these three finds nothing, and the row then has
 * neither icon nor title for it.
 */
const reviews: Record<string, { title: string; icon: IconName; color: string }> = {
  0: { title: '审核中', icon: 'clock', color: StateColors.warning.text },
  1: { title: '审核通过', icon: 'ok', color: StateColors.success.text },
  2: { title: '审核不通过', icon: 'fail', color: StateColors.failure.text },
};

/** The platform's voice templates that offer delivery. */
const askingIds = ['1001', '1002'];
const platformUser = { sms: 'admin', voice: '0' };

/**
 * A numeric 0 matches '0' for voice, as the creator is turned into text first. The tempType must
 * be that of the template's own list, because the platform goes by a different creator in each.
 */
export const isFromPlatform = ({ templateCreateUser }: NoticeTemplate, tempType: TempType) =>
  String(templateCreateUser) === platformUser[tempType];

interface TemplateRowProps {
  template: NoticeTemplate;
  tempType: TempType;
  /**
   * Hides or shows the review state alone; the pill for the default depends on the approval
   * whatever this says.
   */
  showsReview: boolean;
  onPress: () => void;
  /**
   * Can also come for the template already in use, as its pill stays pressable.
   */
  onChoose: () => void;
  onPreview: () => void;
}

/**
 * The braces that chipsOf strips are put back around labels: for SMS, '取件码{extractCode}' is shown
 * as 取件码{提货码}, while an unknown key appears bare. The pills lie inside the pressable row, and the
 * innermost touchable takes a touch, so pressing a pill doesn't run onPress of the row as well.
 */
export function TemplateRow({ template, tempType, showsReview, onPress, onChoose, onPreview }: TemplateRowProps) {
  const { templateId, templateContent = '', templateStatus, remarks } = template;
  const review = showsReview ? reviews[String(templateStatus)] : undefined;
  const themed = { color: ThemeColors.getThemeColor() };
  return (
    <View testID="template" style={styles.card}>
      <TouchRow activeOpacity={0.7} onPress={onPress}>
        <View style={styles.line}>
          <Text style={styles.id}>
            ID:{templateId}
            {isFromPlatform(template, tempType) && '(系统模板)'}
          </Text>
          {isApproved(template) && (
            <Pill title={isInUse(template) ? '默认模板' : '设为默认'} isOn={isInUse(template)} onPress={onChoose} />
          )}
        </View>
        <Text style={styles.content}>
          {chipsOf(templateContent, tempType).map(({ text, isLabel }, index) => (
            <Text key={index} style={isLabel && themed}>
              {isLabel ? `{${text}}` : text}
            </Text>
          ))}
        </Text>
        {tempType === 'voice' && askingIds.includes(String(templateId)) && (
          <Text style={styles.hint}>{'选择该模板后，客户选择自送货上门件会有"派件"标识'}</Text>
        )}
        <View style={styles.line}>
          <View style={styles.review}>
            {review && <Icon name={review.icon} size={16} color={review.color} />}
            {review && <Text style={[styles.state, { color: review.color }]}>{review.title}</Text>}
          </View>
          <Pill title="预览" onPress={onPreview} />
        </View>
        {remarks ? <Text style={styles.remarks}>{remarks}</Text> : null}
      </TouchRow>
    </View>
  );
}

/**
 * isOn changes the look, not the press. The hitSlop of 8 above and below lets the 28 high pill
 * answer over a height of 44.
 */
export function Pill({ title, isOn, onPress }: { title: string; isOn?: boolean; onPress: () => void }) {
  return (
    <TouchableOpacity
      style={[styles.pill, isOn && { backgroundColor: ThemeColors.getThemeColor() }]}
      hitSlop={8}
      onPress={onPress}
      accessibilityRole="button"
    >
      {isOn && <Icon name="tick" size={14} />}
      <Text style={[styles.pillText, isOn && styles.pillTextOn]}>{title}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 10, paddingHorizontal: 10, backgroundColor: 'white' },
  line: { height: 46, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  id: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  content: { fontSize: 15, lineHeight: 24, color: ThemeColors.contentColor },
  hint: { marginTop: 5, fontSize: 13, lineHeight: 18, color: ThemeColors.fontGray },
  review: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  state: { fontSize: 13, lineHeight: 18 },
  remarks: { paddingBottom: 10, fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  pill: {
    height: 28,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    borderRadius: 14,
    backgroundColor: ThemeColors.inputBgColor,
  },
  pillText: { fontSize: 13, lineHeight: 18, color: ThemeColors.titleColor },
  pillTextOn: { fontWeight: '700', color: 'white' },
});
