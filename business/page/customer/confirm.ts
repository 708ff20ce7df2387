/*
 * Asks a question in an untitled alert; `onPress` runs only on yes.
 */
import { AppAlert } from '@/common/base/toast';

export const confirm = (question: string, onPress: () => void, yes = '确定') =>
  AppAlert.alert('', question, [{ text: '取消' }, { text: yes, onPress }]);
