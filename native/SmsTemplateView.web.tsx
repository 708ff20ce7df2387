/*
 * Edits a message template in which the user sees readable labels in braces while the outside
 * world sees keys. The incoming content is translated from keys to labels once, and each change is
 * translated back before it leaves as the device event "sms_edit_content". The caret position is
 * kept in state so that a tapped label lands where the user was typing.
 */
import { invert } from 'es-toolkit/object';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, TouchableOpacity, View, type ViewProps } from 'react-native';
import { phone } from './browser/phoneInUse';
import { smsTeamplate } from './templateLabels';

interface EditorOptions {
  tempType?: 'sms' | 'voice';
  templateContent?: string;
}

/**
 * With the names {a: 'b'}, "{a} {c}" becomes "{b} {c}": unknown names stay as they are. The
 * own-property check keeps a word such as {constructor} from matching something inherited.
 */
const renameBraces = (text: string, names: Record<string, string>) =>
  text.replace(/\{([^{}]+)\}/g, (whole, name: string) => (Object.hasOwn(names, name) ? `{${names[name]}}` : whole));

/** A text field with the placeholders to insert below it. */
export function SmstemplateView({ sms, style, ...rest }: ViewProps & { sms: string }) {
  const { tempType = 'sms', templateContent = '' } = JSON.parse(sms || '{}') as EditorOptions;
  const labels = smsTeamplate[tempType];
  // The way back from label to key works only while the labels of one type differ; of two equal
  // labels the later key would win.
  const keys = invert(labels);
  const [text, setText] = useState(() => renameBraces(templateContent, labels));
  // Until the user moves the caret, labels are added at the end of the text.
  const [place, setPlace] = useState(text.length);

  function change(next: string) {
    setText(next);
    phone.emit('sms_edit_content', { content: renameBraces(next, keys) });
  }

  // Inserting "x" into "ab" at place 1 gives "a{x}b" and moves the place to 4, so a second label
  // follows the first instead of splitting it.
  function insert(label: string) {
    const mark = `{${label}}`;
    change(text.slice(0, place) + mark + text.slice(place));
    setPlace(place + mark.length);
  }

  return (
    <View {...rest} style={[styles.editor, style]}>
      <TextInput
        style={styles.text}
        multiline
        value={text}
        onChangeText={change}
        // Text from an input method or a paste moves the caret without a selection event.
        onChange={({ target }) => setPlace((target as unknown as HTMLTextAreaElement).selectionEnd)}
        onSelectionChange={({ nativeEvent }) => setPlace(nativeEvent.selection.end)}
        placeholder="请输入模板内容，点击下面的名称插入变量"
        placeholderTextColor="#999999"
      />
      <ScrollView contentContainerStyle={styles.marks}>
        {Object.entries(labels).map(([key, label]) => (
          <TouchableOpacity key={key} style={styles.mark} onPress={() => insert(label)}>
            <Text style={styles.markText}>{label}</Text>
          </TouchableOpacity>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  editor: { padding: 10, gap: 10, backgroundColor: 'white' },
  text: {
    height: 104,
    padding: 10,
    borderRadius: 4,
    fontSize: 16,
    lineHeight: 22,
    color: '#333333',
    backgroundColor: '#f2f2f2',
    textAlignVertical: 'top',
  },
  marks: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  mark: { paddingHorizontal: 10, height: 32, justifyContent: 'center', borderRadius: 16, backgroundColor: '#E6F2FF' },
  markText: { fontSize: 14, color: '#0062CC' },
});
