/*
 * Shows the block in which one party of an order, sender or receiver, is entered. The person's
 * values come down from the form's state and each change goes back through the form, so the fields
 * keep no copy of their own. A switch swaps the single fields for one free text that is recognised
 * as a whole; microphone and photo can be used in both modes. Leaving a field starts the checks
 * that would disturb typing.
 */
import { StyleSheet, Text, TouchableOpacity, View, type ViewProps } from 'react-native';
import { checkSimpleEmoji } from '@/app/format/validators';
import { useNavigation } from '@/app/navigation/hooks';
import { IconButton } from '@/common/components/inputs/IconButton';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { VerticalLine } from '@/common/components/rows/lines';
import { ActionButton } from '../parts/buttons';
import { look } from '../parts/look';
import { Mark } from '../parts/marks';
import { CreateExpressOrderInfoRowView as Row, RenderOrderInfoInput as Input } from './cells';
import type { OrderForm } from './OrderForm';
import { cutName, fitPhone, isSoundPhone, longestPhone, type Party, type PersonData } from './parties';
import { RegionRow } from './RegionRow';
import { useRecognition } from './useRecognition';

/**
 * Keyed by party, so the party alone picks title and placeholder.
 */
const words = { sender: { title: '寄件人信息', name: '发件人' }, receiver: { title: '收件人信息', name: '收件人' } };
const parseHint =
  '依次输入地址、姓名、电话，用空格隔开，地址不要有空格，如：浙江省杭州市西湖区文三路100号 张三 13800000000';
/** What came into a field otherwise than by typing may be longer, and can be corrected. */
const limitOf = (usual: number, filled = '') => Math.max(usual, filled.length);

interface Props extends Pick<ViewProps, 'onLayout'> {
  party: Party;
  person: PersonData;
  /**
   * The values that were put in other than by typing. They widen the limits of the fields: a
   * filled address of 62 characters raises the limit from 50 to 62.
   */
  filled: Partial<PersonData>;
  form: OrderForm;
  /** The name or the phone has got the focus. */
  onFocus?: () => void;
}

export function CreateOrderPersonView({ party, person, filled, form, onFocus, onLayout }: Props) {
  const { pushTo } = useNavigation();
  const smart = useRecognition(party, form);
  const isSender = party === 'sender';
  const longestAddress = limitOf(50, filled.address);

  // Going from 49 to 50 characters adds one letter and gives no warning; a paste that takes the
  // address from 20 to 50 does, as maxLength may have cut it. The warning does not stop the text
  // from being stored.
  const type = (field: 'name' | 'address', text: string) => {
    const isLastLetter = text.length === person.address.length + 1; // else the field may have cut what was pasted
    if (text.length === longestAddress && !isLastLetter) Toast.showShortCenter('地址不能超过50字');
    // A text with an emoji does not reach the form, and since the field shows the form's value it
    // falls back to the former text.
    if (checkSimpleEmoji(text)) Toast.showShortCenter('请勿输入表情');
    else form.editPerson(party, { [field]: text });
  };
  // Runs when the phone loses the focus. An unsound number is reported but stays in the field for
  // correction; a sound one of the sender goes on to the real-name check, unless the field is
  // empty.
  const leavePhone = () => {
    form.suggestions.empty();
    if (!isSoundPhone(person.phone)) Toast.showShortCenter('电话号码非法,请重新输入!');
    else if (isSender && person.phone) form.certifyInfo(person.phone);
  };
  // maxLength counts characters, while cutName counts bytes and allows twenty. A name filled in
  // with eleven Chinese characters is therefore cut to ten here. The comparison avoids a write
  // when the name already fits.
  const leaveName = () => {
    if (isSender) form.suggestions.show(false);
    if (cutName(person.name) !== person.name) form.putPerson(party, { name: cutName(person.name) });
  };

  // The sender's name uses its focus to open the suggestions, so onFocus is called from that field
  // just for the receiver. A street picked on the map does not come back to this component: the
  // page hears the location event and passes it to the form.
  const fields = (
    <>
      <Row>
        <Input
          value={person.phone}
          placeholder="手机号"
          maxLength={limitOf(longestPhone, filled.phone)}
          onChangeText={text => form.editPerson(party, { phone: fitPhone(text, person.phone, filled.phone) })}
          onFocus={onFocus}
          onBlur={leavePhone}
        />
        <VerticalLine height={20} />
        <Input
          value={person.name}
          placeholder={words[party].name}
          maxLength={limitOf(10, filled.name)}
          onChangeText={text => type('name', text)}
          onFocus={isSender ? () => form.suggestions.show(true) : onFocus}
          onBlur={leaveName}
        />
      </Row>
      <RegionRow region={person} onPick={region => form.editPerson(party, region)} />
      <Row isLast style={styles.withIcon}>
        <Input
          value={person.address}
          placeholder="详细地址"
          multiline
          maxLength={longestAddress}
          clearButtonMode="while-editing"
          onChangeText={text => type('address', text)}
        />
        {isSender && (
          <IconButton
            name="place"
            label="定位"
            color={ThemeColors.getThemeColor()}
            onPress={() => pushTo({ page: 'MapSearchPage', params: { isFromInfoPage: true } })}
          />
        )}
      </Row>
    </>
  );
  // The text belongs to the hook called above, not to this element, so it outlives a switch to the
  // fields and back. It is parsed when the button is pressed, not while it is typed.
  const smartField = (
    <View style={styles.smart}>
      <View style={styles.box}>
        <BaseTextInput
          style={styles.text}
          multiline
          value={smart.parseInfo}
          placeholder={parseHint}
          placeholderColor={ThemeColors.fontGray}
          onChangeText={smart.setParseInfo}
        />
        <IconButton
          name="clear"
          size={18}
          color={ThemeColors.lightAssistColor}
          label="清除"
          style={styles.clear}
          onPress={() => smart.setParseInfo('')}
        />
      </View>
      <ActionButton title="识别" kind="filled" isSmall onPress={smart.parse} />
    </View>
  );
  // The dialogs are drawn in either mode, because the two icons that can need them stay visible in
  // both.
  return (
    <View testID={party} style={styles.block} onLayout={onLayout}>
      <Row isLast={smart.isSmart} style={styles.withIcon}>
        <Mark of={party} />
        <Text style={[look.strong, look.fill]}>{words[party].title}</Text>
        <View style={styles.ways}>
          <TouchableOpacity
            style={styles.mode}
            onPress={() => smart.setSmart(!smart.isSmart)}
            accessibilityRole="button"
          >
            <Text style={[look.value, look.themed]}>{smart.isSmart ? '手动录入' : '智能录入'}</Text>
          </TouchableOpacity>
          <IconButton name="mic" label="语音录入" onPress={smart.listen} />
          <IconButton name="picture" label="图片识别" onPress={smart.askForPhoto} />
        </View>
      </Row>
      {smart.isSmart ? smartField : fields}
      {smart.dialogs}
    </View>
  );
}

/**
 * The margin of block must stay equal to firstBlockTop in CreateOrderPage, or the sender's
 * suggestions shift. The text box shows four and a half lines: 110 less twice 10 of padding,
 * divided by 20. The clear button is laid over the box and takes no room from the text.
 */
const styles = StyleSheet.create({
  block: { marginTop: 10, backgroundColor: 'white' },
  withIcon: { paddingRight: 2 },
  ways: { flexDirection: 'row' },
  mode: { justifyContent: 'center', paddingHorizontal: 8 },
  smart: { alignItems: 'center', gap: 12, paddingHorizontal: 14, paddingBottom: 14 },
  box: { alignSelf: 'stretch', borderRadius: 4, backgroundColor: ThemeColors.inputBgColor },
  text: { height: 110, padding: 10, fontSize: 14, lineHeight: 20, textAlignVertical: 'top' },
  clear: { position: 'absolute', right: 0, bottom: -4 },
});
