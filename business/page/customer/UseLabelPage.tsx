/*
 * Lets the user choose, type and delete labels for one contact. The rules live in `LabelChoice`;
 * this page supplies its server calls through `servicesOf`, subscribes to its state and draws that
 * state twice, as the chosen labels and as all labels of the station. Changes leave the page at
 * once as a `setLabel` event, so there is no save button.
 */
import { useState, useSyncExternalStore } from 'react';
import { Keyboard, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { passOnFault } from '@/app/hooks/failures';
import { useAsk, type Ask } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import { badgeColor, ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { Icon } from '@/common/components/media/Icon';
import { ScrollPage } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';
import { SectionTitle } from '@/common/components/rows/SectionTitle';
import { emitDeviceEvent } from '@/native/events';
import { IconButton } from '@/common/components/inputs/IconButton';
import * as recipientApi from '@/business/domain/recipient/recipientApi';
import type { Id } from '@/business/domain/types/ids';
import type { RecipientLabel } from '@/business/domain/types/recipient';
import { Chip } from './Chip';
import { LabelChoice, mostLabels, type LabelServices } from './LabelChoice';

/**
 * Binds the station and the contact to the calls, so that `LabelChoice` deals with labels alone.
 */
const servicesOf = (ask: Ask, stationId: Id, recipientId: Id): LabelServices => ({
  list: () => ask(recipientApi.queryStationLabelListAction, { stationId }),
  // A typed label comes without a `labelId`, so `id` is undefined for it; a tapped one sends the
  // id it has in the station's list.
  attach: ({ label, labelId }) =>
    ask(recipientApi.addRecipientLabelAction, { recipientId, label, id: labelId, stationId }),
  detach: ({ labelId }) =>
    ask(recipientApi.delRecipientLabelAction, { receiveLabelId: labelId, recipientId, stationId }),
  // Takes no `recipientId`, since the label goes from the station and not just from this contact.
  deleteFromStation: ({ labelId }) => ask(recipientApi.delStationLabelAction, { labelId, stationId }),
  // Sends all chosen texts each time and not the change alone, for example `a,b` after `b` joins
  // `a`.
  report: recipientLabel => emitDeviceEvent('setLabel', recipientLabel),
  toast: Toast.showShortCenter,
});

/** Labels of `type` 1 are the station's own; the others belong to the platform. */
const isDeletable = ({ type }: RecipientLabel) => Number(type) === 1;

export default function UseLabelPage({ recipientId, recipientLabel }: { recipientId: Id; recipientLabel?: string }) {
  const stationId = useStationId();
  const ask = useAsk();
  // Built once and kept while the page is mounted, because it holds the reported texts and the
  // count of loads. Later changes of the props, the station or `ask` don't reach it.
  const [choice] = useState(() => new LabelChoice(servicesOf(ask, stationId, recipientId), recipientLabel));
  const { labelList, selectLabelList } = useSyncExternalStore(choice.subscribe, choice.getState);
  useLoad(() => choice.load());
  const [typed, setTyped] = useState('');
  const [isDeleting, setDeleting] = useState(false);

  // The field is emptied only when the server has taken the label, so a text that was refused
  // stays there to be corrected. `typed` goes in as it is, because `addTyped` checks for blanks
  // itself.
  const addTyped = useSubmit(() => {
    // Blank text leaves the keyboard open, as the user still has to type something.
    if (typed.trim()) Keyboard.dismiss();
    return choice.addTyped(typed, () => setTyped(''));
  });
  const deleteLabel = useSubmit((label: RecipientLabel) => choice.deleteFromStation(label));
  // Used in both lists, so a chosen label shows up twice, and a tap on either chip toggles the
  // same choice. Chips are compared by `labelId`. The text field goes away at six labels, but the
  // chips can still be tapped: `LabelChoice` turns down a seventh with a message. Nobody awaits
  // `toggle`, so its failure is caught here and given to `passOnFault`.
  const chipOf = (label: RecipientLabel) => (
    <Chip
      key={label.labelId}
      role="checkbox"
      title={label.label}
      isChosen={selectLabelList.some(({ labelId }) => labelId === label.labelId)}
      onPress={() => void choice.toggle(label).catch(passOnFault)}
    />
  );

  return (
    <ScrollPage title="标签">
      <Spacer />
      <Text style={styles.count}>
        已经添加{selectLabelList.length}个标签(最多添加{mostLabels}个标签)
      </Text>
      <View style={styles.chips}>
        {selectLabelList.map(chipOf)}
        {selectLabelList.length < mostLabels && (
          <BaseTextInput
            style={styles.input}
            placeholder="添加标签"
            maxLength={15}
            returnKeyType="done"
            clearButtonMode="never"
            value={typed}
            onChangeText={setTyped}
            onSubmitEditing={() => addTyped()}
          />
        )}
      </View>
      <Spacer />
      <SectionTitle
        title="所有标签"
        rightComponent={
          <TouchableOpacity style={styles.mode} onPress={() => setDeleting(!isDeleting)} accessibilityRole="button">
            {isDeleting ? (
              <Text style={styles.done}>完成</Text>
            ) : (
              <Icon name="delete" size={20} color={ThemeColors.titleColor} aria-label="删除标签" />
            )}
          </TouchableOpacity>
        }
      />
      <View style={styles.chips}>
        {labelList.map(label => (
          <View key={label.labelId}>
            {chipOf(label)}
            {isDeleting && isDeletable(label) && (
              <IconButton
                name="minus"
                size={14}
                color="white"
                style={styles.minus}
                hitSlop={8}
                onPress={() => deleteLabel(label)}
                label={`删除${label.label}`}
              />
            )}
          </View>
        ))}
      </View>
    </ScrollPage>
  );
}

/**
 * Radii of half the height round the ends of `input` (17 of 34) and make `minus` a circle (10 of
 * 20). `minus` sticks out 6 over the chip's corner, which the gap of 12 between chips leaves room
 * for.
 */
const styles = StyleSheet.create({
  count: {
    paddingHorizontal: 10,
    paddingTop: 15,
    fontSize: 14,
    lineHeight: 20,
    color: ThemeColors.contentColor,
    backgroundColor: 'white',
  },
  chips: {
    paddingHorizontal: 10,
    paddingVertical: 15,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 12,
    backgroundColor: 'white',
  },
  input: {
    width: 120,
    height: 34,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 17,
    borderStyle: 'dashed',
    borderColor: ThemeColors.lightAssistColor,
    fontSize: 14,
  },
  mode: { minWidth: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
  done: { fontSize: 15, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
  minus: {
    position: 'absolute',
    top: -6,
    right: -6,
    width: 20,
    height: 20,
    borderRadius: 10,
    backgroundColor: badgeColor,
  },
});
