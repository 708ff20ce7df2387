/*
 * Keeps a page's pending question in state: `setQuestion` opens the dialog, and closing it clears
 * the state, which removes the dialog from the tree.
 */
import { useState } from 'react';
import { ThemeColors } from '@/common/base/theme';
import { Confirmation } from '@/common/components/dialogs/Confirmation';

interface Question {
  text: string;
  hint?: string;
  confirmText?: string;
  onConfirm: () => void;
}

/**
 * To be spread together with an `onConfirm`, which `Question` requires.
 */
export const deleteQuestion = { text: '确定删除订单?', confirmText: '删除' };

/** The page renders `questionDialog`. */
export function useQuestion() {
  const [question, setQuestion] = useState<Question>();
  const close = () => setQuestion(undefined);
  return {
    setQuestion,
    questionDialog: question && <Confirmation visible {...question} color={ThemeColors.titleColor} onClose={close} />,
  };
}
