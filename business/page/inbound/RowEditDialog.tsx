/*
 * Asks for corrections to one row of a batch in a dialog with three inputs. The text lives with
 * the owner: each keystroke goes out through `onChange`, and the input shows it only once it comes
 * back in `updateInfo`. Confirming therefore carries no data, and cancelling leaves it to the
 * owner to drop the copy.
 */
import { StyleSheet, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { shownCodeOf, type ScanResultItem } from './scanList';

/**
 * The parts of a row that may be changed here. It limits both the inputs and what `onChange` can
 * report.
 */
type EditedFields = Pick<ScanResultItem, 'barcode' | 'inputPhone' | 'inputName'>;

interface RowEditDialogProps {
  visible: boolean;
  /** The copy of the row that is being edited. */
  updateInfo: Partial<ScanResultItem>;
  onChange: (change: Partial<EditedFields>) => void;
  /**
   * Serves the cancel button as well as the dialog's own way of closing.
   */
  onCancel: () => void;
  onConfirm: () => void;
}

/**
 * Everything except `name` is passed on to the input as a prop, so a new member has to be a valid
 * one.
 */
interface Field {
  name: keyof EditedFields;
  placeholder: string;
  keyboardType?: 'phone-pad';
  autoCapitalize?: 'characters';
}

/**
 * The order here is the order on the screen.
 */
const fields: Field[] = [
  { name: 'barcode', placeholder: '单号', autoCapitalize: 'characters' },
  { name: 'inputPhone', placeholder: '手机号', keyboardType: 'phone-pad' },
  { name: 'inputName', placeholder: '姓名' },
];

/** Corrects what was read wrong about a parcel of a batch. Its pick-up code stays. */
export function RowEditDialog({ visible, updateInfo, onChange, onCancel, onConfirm }: RowEditDialogProps) {
  return (
    <AlertDialog
      visible={visible}
      title={`修改信息(${shownCodeOf(updateInfo)})`}
      onCancel={onCancel}
      button={[
        { text: '取消', onPress: onCancel },
        { text: '确定', onPress: onConfirm },
      ]}
      contentEl={
        <View style={styles.fields}>
          {fields.map(({ name, ...field }) => (
            <ClearableInput
              key={name}
              style={styles.field}
              inputStyle={styles.text}
              inputProps={{
                ...field,
                value: updateInfo[name] ?? '',
                clearButtonMode: 'while-editing',
                // Reports just the changed field, for example `{ inputName: 'A' }`, so the owner
                // has to merge it into its copy and not replace the copy. A field missing there
                // shows as empty text, which keeps the input controlled.
                onChangeText: text => onChange({ [name]: text }),
              }}
            />
          ))}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  fields: { alignSelf: 'stretch', gap: 10 },
  field: { height: 44, paddingLeft: 10, borderRadius: 4, backgroundColor: ThemeColors.inputBgColor },
  text: { height: 44, fontSize: 16 },
});
