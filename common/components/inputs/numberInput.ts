import { isIos } from '@/native/platform';

export const waybillKeyboard = () => (isIos() ? 'numbers-and-punctuation' : 'decimal-pad');

/** The input props of a field that searches for a waybill, a phone or a pick-up code. */
export const numberSearchProps = () =>
  ({ keyboardType: waybillKeyboard(), returnKeyType: 'search', clearButtonMode: 'while-editing' }) as const;
