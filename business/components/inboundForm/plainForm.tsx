// Parts of the parcel forms that fill a page of their own, without a camera.
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { Icon } from '@/common/components/media/Icon';
import { Spacer } from '@/common/components/rows/lines';
import { getBrandLogo } from '@/business/domain/companyLogo';
import { PanelRow } from './PanelRow';

/**
 * A fragment, so the spacer and the white block become direct children of the page's own layout.
 */
export const FormRows = ({ children }: { children: ReactNode }) => (
  <>
    <Spacer />
    <View style={styles.rows}>{children}</View>
  </>
);

interface CompanyRowProps {
  /**
   * Undefined and empty both count as not chosen, and the row then shows its prompt.
   */
  companyName?: string;
  /**
   * Used for the logo alone; the text beside it comes from `companyName`.
   */
  acPinyin?: string;
  onPress: () => void;
}

/**
 * Shows the current company and reports the press; choosing another one is up to the caller. The
 * name takes all the free width, which keeps the triangle at the right edge, and a long name is
 * cut after one line.
 */
export function CompanyRow({ companyName, acPinyin, onPress }: CompanyRowProps) {
  return (
    <PanelRow>
      <TouchableOpacity style={styles.company} onPress={onPress} accessibilityRole="button">
        <CourierBadge size={24} company={getBrandLogo(acPinyin)} />
        <Text numberOfLines={1} style={styles.companyName}>
          {companyName || '选择快递公司'}
        </Text>
        <Icon name="triangle-down" size={20} color={ThemeColors.darkAssistColor} />
      </TouchableOpacity>
    </PanelRow>
  );
}

interface FormButtonsProps {
  /**
   * The reset button's title is fixed, while this one varies with the form.
   */
  submitTitle: string;
  onReset: () => void;
  onSubmit: () => void;
}

/**
 * The reset button is 100 wide and the submit button takes what is left. In a row 360 wide that is
 * 360 - 2 * 15 of padding - 10 of gap - 100 = 220.
 */
export function FormButtons({ submitTitle, onReset, onSubmit }: FormButtonsProps) {
  return (
    <View style={styles.buttons}>
      <ThemeButton title="重置" style={styles.reset} titleStyle={styles.resetTitle} onPress={onReset} />
      <ThemeButton title={submitTitle} style={styles.submit} titleStyle={styles.submitTitle} onPress={onSubmit} />
    </View>
  );
}

/**
 * Both buttons need the same height of 46 to line up, as the row sets none.
 */
const styles = StyleSheet.create({
  rows: { backgroundColor: 'white' },
  company: { flex: 1, height: 48, flexDirection: 'row', alignItems: 'center', gap: 10, paddingRight: 11 },
  companyName: { flex: 1, fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 20, paddingHorizontal: 15 },
  reset: { width: 100, height: 46, borderWidth: 0, backgroundColor: 'white' },
  resetTitle: { fontWeight: '400', color: ThemeColors.titleColor },
  submit: { flex: 1, height: 46 },
  submitTitle: { color: 'white' },
});
