/*
 * Shows the form by which one contact is entered, changed or deleted. The form's values and the
 * work of saving and deleting come from useContactForm; the page lays the values out in rows and
 * sends each edit back through change as a partial form. The region picker and the action sheet
 * are opened through refs, so the page keeps no state of its own for them.
 */
import { useRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { ActionSheetView, type ActionSheetHandle } from '@/common/components/dialogs/ActionSheetView';
import type { ClearableInputOptions } from '@/common/components/inputs/ClearableInput';
import { FormInputRow } from '@/common/components/inputs/FormInputRow';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { Icon } from '@/common/components/media/Icon';
import { KeyboardAwareScroll } from '@/common/components/page/KeyboardAwareScroll';
import { NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { getCityJson } from '@/business/domain/region/regionCache';
import { ContactChoices } from './ContactChoices';
import { StatusMark } from './ContactRow';
import { useContactForm, type CustomerDetailParams } from './useContactForm';

/**
 * The key is what the sheet's onPress receives, and the position matters too:
 * destructiveButtonIndex 0 marks the first entry, so deleting has to stay there.
 */
const moreOptions = [
  { key: 'delete', name: '删除联系人' },
  { key: 'cancel', name: '取消' },
];

/**
 * The form fields that are typed directly. Region and labels are missing because their rows open
 * something when pressed.
 */
type TextField = 'recipientName' | 'recipientMobile' | 'recipientPhone' | 'address';

/** Adds, changes or deletes one contact. */
export default function CustomerDetailPage(params: CustomerDetailParams) {
  const { form, change, save, setStatus, openLabels, remove } = useContactForm(params);
  const sheet = useRef<ActionSheetHandle>(null);
  const regionPicker = useRef<PickerPanelHandle>(null);
  const region = [form.provinceName, form.cityName, form.areaName];
  // Empty parts are dropped, so a province and a city without an area are joined by a single dash.
  // With no part at all the text is empty, and the row shows 请选择 in grey instead.
  const regionText = region.filter(Boolean).join('-');

  const row = (labelTitle: string) => ({ labelTitle, labelTitleStyle: styles.label, inputTextStyle: styles.value });
  // Builds the input props of one text row, with the same name choosing the value to show and the
  // field to change. The extra options are spread last and can replace what stands before them.
  const field = (name: TextField, placeholder: string, more?: ClearableInputOptions) => ({
    placeholder,
    placeholderColor: ThemeColors.fontGray,
    value: form[name],
    // The computed key limits the edit to one field: typing in the 姓名 row sends { recipientName:
    // text }.
    onChangeText: (text: string) => change({ [name]: text }),
    ...more,
  });
  // The scroll view lets a press on a row through while the keyboard is up, so the keyboard has to
  // be dismissed here or it would stay open beside the picker.
  const pickRegion = () => {
    Keyboard.dismiss();
    // The region is handed over at each opening, as the form may have changed since the last one.
    regionPicker.current?.show(region);
  };
  const dots = <Icon name="dots" size={24} color={ThemeColors.titleColor} aria-label="更多" />;

  // The save bar stands outside the scroll view and so stays in place while the fields move. When
  // a region is confirmed, parts that the picker leaves out default to empty texts: confirming a
  // province and a city alone clears the former area instead of keeping it beside a new city. In
  // the action sheet only the delete key does anything here.
  return (
    <Page title="联系人管理" right={<NavRightButton contentEl={dots} onPress={() => sheet.current?.show()} />}>
      <KeyboardAwareScroll keyboardShouldPersistTaps="handled">
        <View style={styles.fields}>
          <FormInputRow {...row('姓名')} inputProps={field('recipientName', '请输入姓名')} />
          <FormInputRow
            {...row('手机号')}
            inputProps={field('recipientMobile', '请输入手机号', { maxLength: 11, keyboardType: 'phone-pad' })}
            accessoryView={
              <View style={styles.mark}>
                <StatusMark status={form.status} />
              </View>
            }
          />
          <FormInputRow
            {...row('电话')}
            inputProps={field('recipientPhone', '请输入电话', { keyboardType: 'phone-pad' })}
          />
          <FormInputRow
            {...row('省市区')}
            pressValue={regionText || '请选择'}
            contentColor={regionText ? undefined : ThemeColors.fontGray}
            accessoryView="arrow"
            onPress={pickRegion}
          />
          <FormInputRow {...row('详细地址')} inputProps={field('address', '请输入地址')} />
          <FormInputRow
            {...row('标签')}
            pressValue={form.recipientLabel}
            accessoryView="arrow"
            innerBottom={false}
            onPress={openLabels}
          />
        </View>
        <ContactChoices form={form} change={change} setStatus={setStatus} />
      </KeyboardAwareScroll>
      <View style={styles.bar}>
        <ThemeButton title="保存" titleStyle={styles.saveTitle} onPress={save} />
      </View>
      <ActionSheetView
        ref={sheet}
        options={moreOptions}
        destructiveButtonIndex={0}
        onPress={key => key === 'delete' && remove()}
      />
      <PickerPanel
        ref={regionPicker}
        pickerType="region"
        pickerData={getCityJson()}
        onConfirm={([provinceName = '', cityName = '', areaName = '']) => change({ provinceName, cityName, areaName })}
      />
    </Page>
  );
}

/**
 * The bar adds iosBottom to its own 10, so the button keeps its distance above that inset.
 */
const styles = StyleSheet.create({
  fields: { marginTop: 10, paddingLeft: 10, backgroundColor: 'white' },
  label: { width: 'auto', minWidth: 75 },
  value: { fontSize: 16, lineHeight: 22 },
  mark: { paddingRight: 10 },
  bar: { paddingHorizontal: 15, paddingTop: 10, paddingBottom: 10 + iosBottom, backgroundColor: 'white' },
  saveTitle: { color: 'white' },
});
