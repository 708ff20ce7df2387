/*
 * Shows text inputs in three settings: bare, with a clear button, and inside form rows. Most of
 * them hold their own text and are only given a starting value. Two of the clearable ones are
 * driven by React state instead, and a note below them prints that state, so a clear or an edit
 * that fails to reach it can be seen.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { FormInputRow } from '@/common/components/inputs/FormInputRow';
import { Icon } from '@/common/components/media/Icon';
import type { SampleGroup } from './sample';

/**
 * `defaultValue` only seeds these inputs; later typing stays in them and causes no render here. In
 * the last one `area` follows `field`, so its height of 88 replaces 44.
 */
const Plain = () => (
  <View style={styles.panel}>
    <BaseTextInput style={styles.field} placeholder="请输入姓名" />
    <BaseTextInput
      style={styles.field}
      placeholder="请输入密码"
      secureTextEntry
      defaultValue="123456"
      onSubmitEditing={() => Toast.show('提交')}
    />
    <BaseTextInput
      style={[styles.field, styles.area]}
      placeholder="备注"
      multiline
      defaultValue="放3幢2单元门口，先打电话。如无人接听请放到快递柜并短信通知收件人。"
    />
  </View>
);

/**
 * The first two inputs keep their own text, and the last two show what the state holds. For those,
 * `value` and `onChangeText` must stay paired, or typing would not last.
 */
function Clearable() {
  // Kept as a string, so a half-typed amount such as "12." survives; a number would lose the
  // point.
  const [money, setMoney] = useState('12.5');
  const [name, setName] = useState('');
  return (
    <View style={styles.panel}>
      <ClearableInput
        style={styles.box}
        inputProps={{ placeholder: '编辑时可清除', clearButtonMode: 'while-editing', defaultValue: '陈志远' }}
      />
      <ClearableInput
        style={styles.box}
        inputProps={{ placeholder: '不编辑时可清除', clearButtonMode: 'unless-editing', defaultValue: '13857128642' }}
      />
      <ClearableInput
        style={styles.box}
        inputProps={{
          placeholder: '金额',
          isMoney: true,
          clearButtonMode: 'always',
          keyboardType: 'decimal-pad',
          value: money,
          onChangeText: setMoney,
        }}
      />
      <ClearableInput
        style={styles.box}
        inputProps={{
          placeholder: '姓名（拼音输入）',
          clearButtonMode: 'while-editing',
          value: name,
          onChangeText: setName,
        }}
      />
      <Text style={styles.note}>
        {money} {name}
      </Text>
    </View>
  );
}

/**
 * Rows with `inputProps` are given settings for typing, and rows with `pressValue` a fixed text.
 * The last row has no `onPress` and leaves out the bottom line with `innerBottom={false}`.
 */
const Form = () => (
  <View style={styles.form}>
    <FormInputRow labelTitle="收件人" inputProps={{ placeholder: '请输入收件人姓名' }} />
    <FormInputRow
      icon={<Icon name="phone" size={20} color="#666666" />}
      labelTitle="手机号"
      labelTitleStyle={styles.afterIcon}
      inputProps={{ defaultValue: '13857128642', keyboardType: 'phone-pad' }}
    />
    <FormInputRow
      labelTitle="取件地址"
      pressValue="浙江省杭州市西湖区文新街道城西花园小区南门丰潭路二店旁边的快递驿站，门口有绿色招牌"
      accessoryView="arrow"
      onPress={() => Toast.show('选择地址')}
    />
    <FormInputRow labelTitle="这是一个特别长的标签名称" pressValue="只读" innerBottom={false} />
  </View>
);

export const fields: SampleGroup = {
  title: '输入',
  samples: [
    { title: '输入框', View: Plain },
    { title: '可清除：编辑时、不编辑时、金额、由状态控制', View: Clearable },
    { title: '表单行', View: Form },
  ],
};

/**
 * Shared by `field` and `box` through a spread. Keys written after the spread win.
 */
const field = { backgroundColor: ThemeColors.inputBgColor, borderRadius: 4, paddingHorizontal: 10 };

/**
 * In `box`, `paddingRight: 0` is more specific than `paddingHorizontal: 10`, so the left side
 * keeps 10 and the right side gets none.
 */
const styles = StyleSheet.create({
  panel: { gap: 10, padding: 10, backgroundColor: 'white' },
  field: { ...field, height: 44, fontSize: 16 },
  area: { height: 88, paddingVertical: 10, textAlignVertical: 'top' },
  box: { ...field, height: 44, paddingRight: 0 },
  form: { backgroundColor: 'white', paddingLeft: 10 },
  afterIcon: { width: 90 },
  note: { fontSize: 13, color: ThemeColors.contentColor },
});
