/*
 * Lets one value of a parcel be retyped and passes what has changed to `useModifyParcel` when the
 * form is submitted. The text lives in the page's state: it starts as `content`, and typing and
 * scanning write to that same state. The title decides the rest, from the keyboard to the words
 * that refuse an empty text. A company picked on another page comes back through a callback and
 * waits in state for the same submit.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useScanText } from '@/app/device/useScanText';
import { useTerminalScan } from '@/app/device/scanBroadcast';
import { parseJson } from '@/app/format/json';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { useNavigation } from '@/app/navigation/hooks';
import type { ExpressCompany } from '@/app/store/companyRecords';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { IconButton } from '@/common/components/inputs/IconButton';
import { FormPage } from '@/common/components/page/FormPage';
import { SettingRow } from '@/common/components/rows/SettingRow';
import type { Id } from '@/business/domain/types/ids';
import { changesOf, editedFields, longestRemark, type EditTitle } from './editedFields';
import { useModifyParcel } from './useModifyParcel';

interface EditParams {
  title: EditTitle;
  content?: string;
  parcelId: Id;
  lastTimestamp?: number | string;
  /** Lets the company be changed with the waybill. */
  companyName?: string;
}

/** Corrects one field of a parcel. */
export default function EditPage({ title, content = '', parcelId, lastTimestamp, companyName }: EditParams) {
  // `content` counts on the first render only; a later change of the prop leaves the typed text
  // alone.
  const [text, setText] = useState(content);
  // Undefined until a company is picked, and so long the row shows `companyName`. A picked one
  // without a name shows an empty value.
  const [selectCompany, setSelectCompany] = useState<Partial<ExpressCompany>>();
  const { pushTo } = useNavigation();
  const modify = useModifyParcel(parcelId, lastTimestamp);
  // Only a waybill takes barcodes from the terminal, has the scan button and asks for capitals.
  const isWaybill = title === '运单号';
  const { refusal, isPhone } = editedFields[title];

  useTerminalScan(message => {
    // `Object()` turns null or undefined into an empty object, so that taking `barcode` out of it
    // can't throw.
    const { barcode } = Object(parseJson(message)) as { barcode?: unknown };
    // The hook runs for the other titles too, so the title is checked here: a scan must not
    // overwrite a name or a phone number. An accepted barcode replaces the whole text.
    if (isWaybill && typeof barcode === 'string' && simpleCheckWayBillNo(barcode)) setText(barcode);
  });
  const scan = useScanText('Edit', setText, () => setText(''));
  const chooseCompany = () => void pushTo({ page: 'ExpressCompanyPage', params: { selectCallBack: setSelectCompany } });
  const save = () => {
    // Empty text stops here with the field's own refusal. Where only the company is changed, the
    // text is still the old `content`, so the save goes through as long as that wasn't empty.
    if (text) modify(changesOf(title, { text, content, selectCompany }));
    else Toast.showShortCenter(refusal);
  };

  return (
    <FormPage title={`编辑${title}`} hasRows submitTitle="完成" onSubmit={save}>
      {companyName !== undefined && (
        <SettingRow
          title="快递公司"
          value={selectCompany ? (selectCompany.companyName ?? '') : companyName}
          onPress={chooseCompany}
        />
      )}
      {title === '备注' ? (
        <RemarkField text={text} onChange={setText} />
      ) : (
        <View style={styles.row}>
          <Text style={styles.title}>{title}</Text>
          <ClearableInput
            style={styles.field}
            inputStyle={styles.text}
            inputProps={{
              value: text,
              autoFocus: true,
              placeholder: `请输入${title}`,
              placeholderColor: ThemeColors.fontGray,
              keyboardType: isPhone ? 'phone-pad' : 'numbers-and-punctuation',
              autoCapitalize: isWaybill ? 'characters' : 'sentences', // names have a waybill's keyboard, too
              clearButtonMode: 'while-editing',
              accessibilityLabel: title,
              onChangeText: setText,
            }}
          />
          {isWaybill && <IconButton name="scan" size={22} style={styles.scan} onPress={scan} label="扫描运单号" />}
        </View>
      )}
    </FormPage>
  );
}

function RemarkField({ text, onChange }: { text: string; onChange: (text: string) => void }) {
  // `maxLength` stops typing at the limit, so `>=` is needed: with `>` a typed remark would never
  // bring the toast. A stored remark that is longer already brings it on focus.
  const tellWhenFull = (typed: string, refusal: string) =>
    typed.length >= longestRemark && Toast.showShortCenter(refusal);
  return (
    <View style={styles.remark}>
      <BaseTextInput
        style={styles.remarkText}
        value={text}
        multiline
        maxLength={longestRemark}
        placeholder="请输入备注"
        textAlignVertical="top"
        onChangeText={typed => {
          onChange(typed);
          tellWhenFull(typed, '最多20个字符~');
        }}
        onFocus={() => tellWhenFull(text, '最多20个字符～')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 49, flexDirection: 'row', alignItems: 'center', paddingLeft: 10, backgroundColor: 'white' },
  title: { minWidth: 70, fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  field: { flex: 1, height: 49 },
  text: { height: 49, fontSize: 16, fontVariant: ['tabular-nums'] },
  scan: { height: 49 },
  remark: { padding: 10, backgroundColor: 'white' },
  remarkText: {
    height: 100,
    padding: 10,
    borderRadius: 4,
    fontSize: 15,
    lineHeight: 22,
    backgroundColor: ThemeColors.inputBgColor,
  },
});
