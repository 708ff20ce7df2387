/*
 * Draws a coloured band that warns of the risks of signing for parcels that stay in stock, and
 * opens a dialog with the full text when pressed. It takes no props and keeps just the open state,
 * so a page can place it anywhere.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { Icon } from '@/common/components/media/Icon';

/**
 * Each text also serves as its React key, so no two may be the same.
 */
const risks = [
  '1.签收不出库操作后，路由将显示“签收人凭取件码签收”。',
  '2.签收不出库的使用涉嫌虚假签收，客户投诉将导致产生罚款，如果您不能自主控制投诉的风险，建议不要使用该功能。',
];
/**
 * Shared by both icons and the band's title, so that they change together.
 */
const color = StateColors.failure.text;

export function RiskNotice() {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <TouchableOpacity
        style={styles.band}
        activeOpacity={0.7}
        onPress={() => setOpen(true)}
        accessibilityRole="button"
      >
        <Icon name="warn" size={16} color={color} />
        <Text style={styles.title}>{'"签收不出库"风险提示'}</Text>
        <Icon name="forward" size={16} color={color} />
      </TouchableOpacity>
      <CommonDialog visible={isOpen} title="风险提示" onCancel={() => setOpen(false)} buttons={[{ text: '知道了' }]}>
        <ScrollView style={styles.scroll} contentContainerStyle={styles.risks}>
          {risks.map(risk => (
            <Text key={risk} style={styles.risk}>
              {risk}
            </Text>
          ))}
        </ScrollView>
      </CommonDialog>
    </>
  );
}

/**
 * The height limit makes longer texts scroll inside the dialog instead of stretching it.
 */
const styles = StyleSheet.create({
  band: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 10,
    backgroundColor: StateColors.warning.tint,
  },
  title: { flex: 1, fontSize: 14, lineHeight: 20, color },
  scroll: { maxHeight: 300 },
  risks: { gap: 10, padding: 20 },
  risk: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
});
