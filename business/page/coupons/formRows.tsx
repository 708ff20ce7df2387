/*
 * Supplies a right-aligned number box and a row that lets a code be picked by its label. CodeRow
 * keeps no choice of its own: it shows the label of the code it is given and reports another
 * through onChoose, so the parent has to pass the new code back.
 */
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { ClearableInput, type ClearableInputOptions } from '@/common/components/inputs/ClearableInput';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { SettingRow } from '@/common/components/rows/SettingRow';
import type { CodeTable } from './couponTexts';

/**
 * The caller's props are spread last and can replace the placeholder or the keyboard. A numeric
 * keyboard doesn't keep other characters out, as pasted text shows, so the value still needs
 * cleaning.
 */
export const NumberBox = (inputProps: ClearableInputOptions) => (
  <ClearableInput
    style={styles.box}
    inputStyle={styles.number}
    inputProps={{ placeholder: '请输入', keyboardType: 'numeric', ...inputProps }}
  />
);

interface CodeRowProps {
  title: string;
  pickerTitle?: string;
  labels: CodeTable;
  code: number;
  onChoose: (code: number) => void;
  isLast?: boolean;
}

/** A code that is picked by its label. */
export function CodeRow({ title, pickerTitle = title, labels, code, onChoose, isLast }: CodeRowProps) {
  const picker = useRef<PickerPanelHandle>(null);
  // The picker answers with a label, which is looked up in the table to find its code, so labels
  // have to be unique within one table. Object keys are texts, hence Number. A label that isn't
  // found keeps the present code.
  const choose = ([chosen]: string[]) =>
    onChoose(Number(Object.entries(labels).find(([, label]) => label === chosen)?.[0] ?? code));
  return (
    <>
      <SettingRow title={title} value={labels[code]} isLast={isLast} onPress={() => picker.current?.show()} />
      <PickerPanel
        ref={picker}
        pickerType="nodate"
        pickerTitleText={pickerTitle}
        pickerData={Object.values(labels)}
        selectedValue={[labels[code] ?? '']}
        onConfirm={choose}
      />
    </>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1, height: 40, borderRadius: 4, backgroundColor: ThemeColors.inputBgColor },
  number: { paddingHorizontal: 10, fontSize: 16, textAlign: 'right' },
});
