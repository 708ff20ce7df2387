/*
 * Edits the goods part of an order: type, weight, freight and remark. Each text input shows its
 * draft while there is one and the stored value otherwise, and reports focus, typing and blur to
 * the form, which owns both. The goods type skips the drafts and is set by a picker, whose
 * visibility is the only state held here.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { checkSimpleEmoji } from '@/app/format/validators';
import { Toast } from '@/common/base/toast';
import { VerticalLine } from '@/common/components/rows/lines';
import { look } from '../parts/look';
import { CreateExpressOrderInfoRowView as Row, RenderOrderInfoInput as Input } from './cells';
import { GoodsTypePickerModal } from './GoodsTypePickerModal';
import type { GoodsField } from './orderFields';
import type { OrderForm, OrderFormState } from './OrderForm';

/** Goods type, weight, freight and remark. */
export function CreateExpressInfoView({
  form,
  expressInfo,
  drafts,
}: Pick<OrderFormState, 'expressInfo' | 'drafts'> & { form: OrderForm }) {
  const [isPicking, setPicking] = useState(false);
  // `??` lets an emptied draft count: with a stored weight of '1' and a draft of '', the field
  // stays empty instead of jumping back to '1' while the user is retyping.
  const field = (name: GoodsField) => ({
    value: drafts[name] ?? expressInfo[name],
    onFocus: () => form.typeGoods(name),
    onChangeText: (text: string) => form.typeGoods(name, text),
    onBlur: () => form.leaveGoods(name),
  });
  const typeRemark = (text: string) => {
    // The whole text is tested for the toast, but only the offending characters are dropped and
    // the rest is kept. Spreading the string splits it by code points, so a character made of two
    // units is tested and removed as a whole and leaves no broken half.
    if (checkSimpleEmoji(text)) Toast.showShortCenter('请勿输入表情');
    form.typeGoods('remark', [...text].filter(letter => !checkSimpleEmoji(letter)).join(''));
  };
  // Runs only on a choice; cancelling the picker leaves the stored type alone.
  const choose = (type: string) => {
    setPicking(false);
    form.chooseGoodsType(type);
  };
  // For the remark, onChangeText must stand after the spread of field('remark'): the later prop
  // wins, and in the other order the plain handler would bypass the emoji filter.
  return (
    <View style={styles.block}>
      <View style={styles.halves}>
        <Row style={look.fill} onPress={() => setPicking(true)}>
          <Text numberOfLines={1} style={[look.label, look.fill]}>
            {expressInfo.type}
          </Text>
        </Row>
        <VerticalLine height={20} />
        <Row style={look.fill} title="重量">
          <Input {...field('weight')} isAtRight keyboardType="decimal-pad" accessibilityLabel="重量" />
          <Text style={look.value}>kg</Text>
        </Row>
      </View>
      <Row title="运费">
        <Input {...field('agencyPrice')} isAtRight keyboardType="decimal-pad" accessibilityLabel="运费" />
      </Row>
      <Row title="备注" isLast>
        <Input {...field('remark')} onChangeText={typeRemark} placeholder="选填，备注不超过50个字" maxLength={50} />
        <Text style={look.small}>{field('remark').value.length}/50</Text>
      </Row>
      {isPicking && (
        <GoodsTypePickerModal defaultValue={expressInfo.type} onChoose={choose} onCancel={() => setPicking(false)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 10, backgroundColor: 'white' },
  halves: { flexDirection: 'row', alignItems: 'center' },
});
