/*
 * Lets the user mark a parcel as a problem by picking a kind and then a ready-made reason or a
 * text of their own. `useProblemDialog` holds the state and its `dialog` part is meant to be
 * spread into `ProblemDialog`, which only draws it. Each tap builds a whole new choice through the
 * functions of `problemChoice` and hands it to `setChoice`; confirming turns the last one into a
 * status and a text for `markProblem`.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { Tick } from './ParcelListItem';
import { ReasonBoxes } from './ReasonBoxes';
import {
  chooseKind,
  chooseReason,
  firstProblem,
  problemKinds,
  reasonsOf,
  statusOf,
  type ProblemChoice,
} from './problemChoice';

/** Asks what is wrong with a parcel, each time anew. */
export function useProblemDialog(markProblem: (status: string, content: string) => void, first = firstProblem) {
  const [questionModal, setQuestionModal] = useState(false);
  // `first` is used here only for the first render; later openings take it from `questionPress`.
  const [choice, setChoice] = useState(first);
  return {
    questionPress() {
      // The reset comes with opening, not closing, so a choice left behind by a cancel never shows
      // up for the next parcel.
      setChoice(first);
      setQuestionModal(true);
    },
    dialog: {
      visible: questionModal,
      choice,
      setChoice,
      onCancel: () => setQuestionModal(false),
      // The dialog closes before `markProblem` runs and does not wait for it, so telling of a
      // failure is up to the caller. The text goes out as it stands, even if empty.
      onConfirm() {
        setQuestionModal(false);
        markProblem(statusOf(choice), choice.waitTakeCommit);
      },
    },
  };
}

interface ProblemDialogProps {
  visible: boolean;
  choice: ProblemChoice;
  /**
   * Takes a complete choice; a partial one would lose the rules and the marked places.
   */
  setChoice: (choice: ProblemChoice) => void;
  onCancel: () => void;
  onConfirm: () => void;
}

/** Repeats what will be sent. */
export const ReasonLine = ({ text }: { text: string }) => <Text style={[styles.line, styles.grey]}>{text}</Text>;

export function ProblemDialog({ visible, choice, setChoice, onCancel, onConfirm }: ProblemDialogProps) {
  const { selectIssueModelIndex, commitSelectIndex, waitTakeCommit, isCommitModel } = choice;
  // Without a `maxLength` the field has neither a limit nor a placeholder.
  const { maxLength } = choice.rules;
  // The reasons hang on the chosen kind, so they are read from the choice on each render.
  const commitArray = reasonsOf(choice);
  return (
    <CommonDialog
      visible={visible}
      hiddenTitle
      onCancel={onCancel}
      buttons={[
        { text: '取消', onPress: onCancel },
        { text: '确定', onPress: onConfirm },
      ]}
    >
      <View style={styles.kinds}>
        {problemKinds.map((kind, place) => {
          // Kinds are known by their place in `problemKinds`. `chooseKind` is given 0 for the
          // first and 1 for a later one.
          const isChosen = place === selectIssueModelIndex;
          return (
            <TouchableOpacity
              key={kind}
              style={styles.kind}
              onPress={() => setChoice(chooseKind(choice, place === 0 ? 0 : 1))}
              accessibilityRole="radio"
              aria-checked={isChosen}
            >
              <Tick isSelected={isChosen} size={20} />
              <Text style={[styles.kindText, isChosen && styles.chosenKind]}>{kind}</Text>
            </TouchableOpacity>
          );
        })}
      </View>
      <View style={styles.reasons}>
        <ReasonBoxes
          reasons={commitArray}
          chosen={commitSelectIndex}
          onChoose={place => setChoice(chooseReason(choice, place))}
        />
      </View>
      {isCommitModel ? (
        <BaseTextInput
          style={[styles.line, styles.field]}
          value={waitTakeCommit}
          maxLength={maxLength}
          placeholder={maxLength ? `备注(不超过${maxLength}个字)` : undefined}
          onChangeText={text => setChoice({ ...choice, waitTakeCommit: text })}
        />
      ) : (
        <ReasonLine text={waitTakeCommit} />
      )}
    </CommonDialog>
  );
}

/**
 * `line` is shared by the text field and `ReasonLine`, so switching between them keeps height and
 * margins. Its `lineHeight` of 44 centers the plain text in the 44-point box; `field` takes that
 * back for the input.
 */
const styles = StyleSheet.create({
  kinds: { flexDirection: 'row', justifyContent: 'space-around', paddingTop: 10, paddingHorizontal: 20 },
  kind: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 5 },
  kindText: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor, includeFontPadding: false },
  reasons: { paddingTop: 5, paddingHorizontal: 20 },
  line: {
    height: 44,
    marginTop: 10,
    marginBottom: 20,
    marginHorizontal: 20,
    fontSize: 15,
    lineHeight: 44,
    color: ThemeColors.titleColor,
    includeFontPadding: false,
  },
  field: { paddingHorizontal: 12, borderRadius: 4, lineHeight: undefined, backgroundColor: ThemeColors.inputBgColor },
  grey: { color: ThemeColors.contentColor },
  chosenKind: { fontWeight: '700' },
});
