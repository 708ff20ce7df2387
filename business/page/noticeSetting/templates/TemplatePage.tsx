/*
 * Shows the station's guided SMS templates as blocks with nothing to edit. The templates are
 * loaded for the current station id. The content of each goes through chipsOf, which splits it
 * into plain texts and keys, and then through intoWords, which cuts the plain parts into small
 * pieces. Every piece becomes its own Text in a wrapping row, so a bordered label can stand in the
 * middle of a sentence.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { ScrollPage } from '@/common/components/page/Page';
import { getGuidedSmsTemplateDetailAction } from '@/business/domain/template/templateApi';
import { chipsOf } from './templateTexts';

/** So that a text goes on after a chip, and wraps like a sentence; a mark stays with the character before it. */
const intoWords = (chip: { text: string; isLabel: boolean }) =>
  chip.isLabel ? [chip] : (chip.text.match(/(\w+|[^])[，。、；：！？]*/gu) ?? []).map(text => ({ ...chip, text }));

/** The guided templates, to be read only. */
export default function TemplatePage() {
  const userId = useStationId();
  const ask = useAsk();
  // No block is drawn until the load has given data, since the list is empty by default.
  const { data: templates = [] } = useLoad(() => ask(getGuidedSmsTemplateDetailAction, { userId }));
  const color = ThemeColors.getThemeColor();
  return (
    <ScrollPage
      title="用户引导短信模板"
      right={<Icon name="help" size={24} color={ThemeColors.titleColor} style={styles.help} />}
    >
      {templates.map(({ templateId, templateContent = '' }, index) => (
        <View key={templateId ?? index} style={styles.block}>
          <Text style={styles.id}>{templateId}</Text>
          <View style={styles.chips}>
            {chipsOf(templateContent, 'sms')
              .flatMap(intoWords)
              .map(({ text, isLabel }, place) => (
                <Text key={place} style={isLabel ? [styles.label, { color, borderColor: color }] : styles.plain}>
                  {text}
                </Text>
              ))}
          </View>
        </View>
      ))}
    </ScrollPage>
  );
}

/**
 * A label is 20 high plus two borders of 1, so with 22 it stays under the 24 of the plain text and
 * doesn't make its line taller. The maxWidth keeps a long run of letters or digits, which
 * intoWords leaves in one piece, inside the row.
 */
const styles = StyleSheet.create({
  help: { marginRight: 15 },
  block: { marginTop: 10, padding: 10, gap: 10, backgroundColor: 'white' },
  id: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  chips: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', rowGap: 5 },
  plain: { maxWidth: '100%', fontSize: 15, lineHeight: 24, color: ThemeColors.contentColor },
  label: { marginHorizontal: 3, paddingHorizontal: 5, borderWidth: 1, borderRadius: 4, fontSize: 13, lineHeight: 20 },
});
