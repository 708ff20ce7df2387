/*
 * Offers a fixed set of goods types in a sheet and hands the choice to the caller. An ordinary
 * chip reports its name at once; the last one opens a field, whose text is reported on
 * confirmation. That text is kept outside the component, so it is there again when the sheet is
 * next mounted.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { IconButton } from '@/common/components/inputs/IconButton';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { ActionButton } from '../parts/buttons';
import { look } from '../parts/look';
import { SheetWithFields } from '../parts/SheetWithFields';

/**
 * Serves as the switch for the text field and is not reported itself: the caller gets the typed
 * text instead.
 */
const other = '其他';
const goodsTypes = ['生活用品', '数码产品', '衣物箱包', '食物', '配饰', '鞋靴', '文件', other];

/** Offered again as long as the app runs. */
let lastFreeText = '';
/**
 * Stores and returns the text in one step. It is called on confirmation, so a text that was typed
 * and then cancelled is not kept.
 */
const keepFreeText = (text: string) => (lastFreeText = text);

interface Props {
  defaultValue: string;
  onChoose: (type: string) => void;
  onCancel: () => void;
}

export function GoodsTypePickerModal({ defaultValue, onChoose, onCancel }: Props) {
  const [freeText, setFreeText] = useState(lastFreeText);
  // The last chip stands for the free text, so a default equal to the kept text marks that chip.
  // Fixed names come earlier in the list and win if the same word was typed. A default that
  // matches neither falls back to the first chip.
  const [marked, setMarked] = useState(
    goodsTypes.find(name => (name === other ? freeText : name) === defaultValue) ?? goodsTypes[0],
  );
  const confirm = () => {
    if (!freeText) return Toast.showShortCenter('请输入你要填写的物品类型～');
    Keyboard.dismiss();
    onChoose(keepFreeText(freeText));
  };
  // An ordinary chip leaves the mark where it was, as its press already is the answer; the last
  // chip has to be marked, because the field hangs on it.
  return (
    <SheetWithFields
      title="物品类型"
      right={<IconButton name="close" label="关闭" onPress={onCancel} />}
      onCancel={onCancel}
    >
      <View style={styles.content}>
        <Text style={look.small}>普通包裹</Text>
        <View style={styles.chips}>
          {goodsTypes.map(name => (
            <TouchableOpacity
              key={name}
              style={[styles.chip, name === marked && styles.marked]}
              onPress={() => (name === other ? setMarked(name) : onChoose(name))}
              role="radio"
              aria-checked={name === marked}
            >
              <Text style={[look.value, name === marked && look.themed]}>{name}</Text>
            </TouchableOpacity>
          ))}
        </View>
        {marked === other && (
          <View style={look.row}>
            <BaseTextInput
              style={styles.input}
              value={freeText}
              placeholder="请输入"
              maxLength={12}
              onChangeText={setFreeText}
            />
            <ActionButton title="确定" kind="filled" isSmall onPress={confirm} />
          </View>
        )}
      </View>
    </SheetWithFields>
  );
}

/**
 * Three chips fill a row: 3 × 31% plus 2 × 3.4% is 99.8%, so eight chips give rows of three, three
 * and two. The suffix 1A adds an opacity of about 10% and needs a theme colour written as six hex
 * digits.
 */
const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: 15, paddingBottom: 10 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: '3.4%', rowGap: 12 },
  chip: {
    width: '31%',
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
  },
  marked: { backgroundColor: `${ThemeColors.getThemeColor()}1A` },
  input: {
    flex: 1,
    height: 40,
    paddingHorizontal: 10,
    borderRadius: 4,
    fontSize: 15,
    backgroundColor: ThemeColors.inputBgColor,
  },
});
