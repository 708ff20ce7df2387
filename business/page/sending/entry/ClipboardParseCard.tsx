/*
 * Shows a small card with text from the clipboard, has the server split it into a person on a tap,
 * and then asks whether that person is sender or receiver. Two states carry the flow: `content` is
 * the text on the card, `parsed` the result with the text it came from, and a result takes
 * precedence over the card. Both are cleared once the text has been used or proved to be no
 * address.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useSubmit } from '@/app/hooks/useSubmit';
import { usePageFocus } from '@/app/navigation/hooks';
import { generalInputActionName } from '@/business/domain/sendOrder/sendApi';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { look } from '../parts/look';
import { useSendService } from '../useSendService';
import { emptyClipboard, watchClipboard } from './clipboardWatch';
import { parsedPerson, type Party, type PersonData } from './parties';

/** Offers to read an address from the clipboard each time the page is on top. */
export function ClipboardParseCard({ onApply }: { onApply: (party: Party, person: PersonData) => void }) {
  const send = useSendService();
  const [content, setContent] = useState('');
  const [parsed, setParsed] = useState<{ text: string; person: PersonData }>();
  // The second callback withdraws a text only while it is still the one shown, so a late call
  // about an old text cannot remove a newer card.
  usePageFocus({
    componentWillAppear: () =>
      void watchClipboard(setContent, text => setContent(shown => (shown === text ? '' : shown))),
  });

  // Takes the text as an argument so that emptyClipboard learns which text is finished with,
  // whatever the clipboard holds by then.
  const end = (text: string) => {
    setContent('');
    setParsed(undefined);
    void emptyClipboard(text);
  };
  const parseClipboardFullInfo = useSubmit(async () => {
    const person = parsedPerson((await send(generalInputActionName, { type: 2, word: content })) ?? {});
    // Province, name and phone are the minimum for an address; city and area may be missing.
    // Anything less ends the offer for this text, so the card does not linger over something that
    // cannot be used.
    if (person.province && person.name && person.phone) setParsed({ text: content, person });
    else end(content);
  });

  if (parsed) {
    const { name, phone, province, city, area, address } = parsed.person;
    const lines = { 姓名: name, 电话: phone, 省市区: `${province}-${city}-${area}`, 详细地址: address };
    // Applies the person first and then ends the offer. Cancelling the dialog clears only
    // `parsed`, so the card returns and can be tapped again.
    const button = (text: string, party: Party) => ({
      text,
      onPress: () => {
        onApply(party, parsed.person);
        end(parsed.text);
      },
    });
    return (
      <CommonDialog
        visible
        title="温馨提示"
        hiddenLine
        onCancel={() => setParsed(undefined)}
        buttons={[button('用作发件地址', 'sender'), button('用作收件地址', 'receiver')]}
      >
        <View style={styles.lines}>
          {Object.entries(lines).map(([label, value]) => (
            <Text key={label} style={look.label}>
              {label}:{value}
            </Text>
          ))}
        </View>
      </CommonDialog>
    );
  }
  if (!content) return null;
  return (
    <TouchableOpacity style={styles.card} onPress={parseClipboardFullInfo} accessibilityRole="button">
      <Text style={[look.strong, look.themed]}>点击解析地址</Text>
      <Text numberOfLines={3} style={look.small}>
        {content}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    right: 15,
    bottom: 15,
    width: 190,
    gap: 3,
    padding: 10,
    borderRadius: 10,
    backgroundColor: 'white',
    boxShadow: '0 1px 6px rgba(0,0,0,0.2)',
  },
  lines: { gap: 6, paddingHorizontal: 20, paddingBottom: 20 },
});
