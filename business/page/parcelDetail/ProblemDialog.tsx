/*
 * Lets the user say what is wrong with a parcel: a kind, a reason of that kind and, for some
 * reasons, typed words. The hook owns the visibility and the choice; the component draws them and
 * answers each press with a whole new choice built by the problemChoice functions. Nothing reaches
 * markProblem until the choice is confirmed.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { Icon } from '@/common/components/media/Icon';
import { ReasonBoxes } from '@/business/components/parcel/ReasonBoxes';
import { chooseKind, chooseReason, firstProblem, problemKinds, reasonsOf, statusOf } from './problemChoice';

/** Asks what is wrong with a parcel, each time anew. */
export function useProblemDialog(markProblem: (status: string, content: string) => void) {
  const [questionModal, setQuestionModal] = useState(false);
  const [choice, setChoice] = useState(firstProblem);
  return {
    // Closing leaves the last choice in state, so it is put back to the first problem here, before
    // the dialog shows.
    questionPress() {
      setChoice(firstProblem);
      setQuestionModal(true);
    },
    dialog: {
      visible: questionModal,
      choice,
      setChoice,
      onCancel: () => setQuestionModal(false),
      onConfirm() {
        setQuestionModal(false);
        // The status and the text come from the same choice. Confirming the untouched first
        // problem sends '3' and '包裹破损'.
        markProblem(statusOf(choice), choice.waitTakeCommit);
      },
    },
  };
}

/**
 * Keeps no state, and takes its props type from the hook so that the two can't drift apart.
 */
export function ProblemDialog({
  visible,
  choice,
  setChoice,
  onCancel,
  onConfirm,
}: ReturnType<typeof useProblemDialog>['dialog']) {
  const themeColor = ThemeColors.getThemeColor();
  // waitTakeCommit is the text that will be sent, whether picked or typed. isCommitModel decides
  // if it is shown in an input or as plain text, and typing replaces that text alone.
  const { selectIssueModelIndex, commitSelectIndex, waitTakeCommit, isCommitModel } = choice;
  // Worked out from the choice on each render, so the list follows the kind. commitSelectIndex is
  // a place in this list.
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
          // The press handler narrows the place to 0 or 1, so a third entry in problemKinds would
          // be chosen as the second.
          const isChosen = place === selectIssueModelIndex;
          return (
            <TouchableOpacity
              key={kind}
              style={styles.kind}
              onPress={() => setChoice(chooseKind(choice, place === 0 ? 0 : 1))}
              accessibilityRole="radio"
              aria-checked={isChosen}
            >
              <Icon
                name={isChosen ? 'ok' : 'off'}
                size={20}
                color={isChosen ? themeColor : ThemeColors.lightAssistColor}
              />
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
          maxLength={6}
          placeholder="备注(不超过6个字)"
          onChangeText={text => setChoice({ ...choice, waitTakeCommit: text })}
        />
      ) : (
        <Text style={styles.line}>{waitTakeCommit}</Text>
      )}
    </CommonDialog>
  );
}

/**
 * `field` follows `line` in the input's style array, so its undefined lineHeight cancels the 44
 * that centres the plain text.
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
  chosenKind: { fontWeight: '700' },
});
