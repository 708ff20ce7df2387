/*
 * Draws one template as a block: its text with a pill that switches it, a row that leads to
 * TemplatePage, the remark if there is one, and a link to tips on saving costs. It keeps no state
 * of its own. Whether the template is in use is read from the template itself and a press is
 * passed to onSwitch, so the pill changes when the parent hands down a changed template.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useGate } from '@/app/hooks/useGate';
import { useNavigation } from '@/app/navigation/hooks';
import { hostURL } from '@/app/request/hosts';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { ListCell } from '@/common/components/rows/ListCell';
import type { NoticeTemplate } from '@/business/domain/types/template';
import { isApproved, isInUse, Pill } from './TemplateRow';

/** The template for recipients who don't follow the station's WeChat account yet. */
export function GuidedBlock({ template, onSwitch }: { template: NoticeTemplate; onSwitch: () => void }) {
  const { pushTo } = useNavigation();
  const pressSwitch = useGate(onSwitch); // a double tap would switch it back
  const openTips = () =>
    void pushTo({ page: 'WebviewHelper', params: { uri: hostURL('h5', '/index.php?m=Home&c=Static&a=savingTips') } });
  // A template that isApproved turns down gets no pill and can't be switched here. One in use
  // reads 已启用 but can still be pressed, which lets the parent switch it off. The remark uses a
  // ternary because React Native doesn't accept a bare string, even an empty one, as a child of
  // View.
  return (
    <View style={styles.block}>
      <View style={styles.head}>
        <Text style={styles.title}>{template.templateContent}</Text>
        {isApproved(template) && (
          <Pill title={isInUse(template) ? '已启用' : '启用模板'} isOn={isInUse(template)} onPress={pressSwitch} />
        )}
      </View>
      <ListCell
        title="未关注公众号的用户包裹将按照此模板发送取件短信通知"
        titleStyle={styles.purpose}
        style={styles.purposeRow}
        onPress={() => void pushTo({ page: 'TemplatePage' })}
      />
      {template.remark ? <Text style={styles.remark}>{template.remark}</Text> : null}
      <TouchableOpacity style={styles.tips} onPress={openTips} accessibilityRole="button">
        <Text style={styles.link}>{'短信通知省钱小窍门，点这里>>'}</Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 10, backgroundColor: 'white' },
  head: { minHeight: 46, paddingHorizontal: 10, flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { flex: 1, fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  purposeRow: { height: 56 },
  purpose: { marginRight: 10, lineHeight: 20 },
  remark: { paddingHorizontal: 10, paddingTop: 10, fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  tips: { height: 44, paddingHorizontal: 10, justifyContent: 'center' },
  link: { fontSize: 13, lineHeight: 18, color: StateColors.information.text },
});
