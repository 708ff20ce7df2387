/*
 * Shows a question with a cancel and a confirm button for as long as its owner passes one in; the
 * owner holds the question and drops it in `onClose`.
 */
import { Text } from 'react-native';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { look } from './look';

export interface Question {
  text: string;
  hint?: string;
  confirmText: string;
  onConfirm: () => void;
}

/**
 * Lacks `onConfirm`, so the caller has to add it to make a full `Question`.
 */
export const deleteQuestion = { text: '确定删除订单?', confirmText: '删除' };

export function ConfirmDialog({ question, onClose }: { question?: Question; onClose: () => void }) {
  if (!question) return null;
  const confirm = () => {
    // Closing comes first: if `onConfirm` asks a follow-up question, a later `onClose` would wipe
    // it.
    onClose();
    question.onConfirm();
  };
  return (
    <AlertDialog
      visible
      hiddenTitle
      onCancel={onClose}
      contentEl={
        <>
          <Text style={[look.strong, look.centred]}>{question.text}</Text>
          {!!question.hint && <Text style={[look.small, look.centred]}>{question.hint}</Text>}
        </>
      }
      button={[{ text: '取消' }, { text: question.confirmText, onPress: confirm }]}
    />
  );
}
