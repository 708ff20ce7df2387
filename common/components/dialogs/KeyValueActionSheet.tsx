import type { Ref } from 'react';
import { OptionSheet, type OptionSheetHandle } from './OptionSheet';

interface KeyValueActionSheetProps<Key> {
  items?: readonly { key: Key; value: string }[];
  /** Called with the chosen item's key. */
  onPress?: (key: Key) => void;
  /** Called when nothing was chosen. */
  onCancel?: () => void;
  /** Receives the sheet, whose `show` opens it. */
  getRef?: Ref<OptionSheetHandle>;
}

export function KeyValueActionSheet<Key>({ items = [], onPress, onCancel, getRef }: KeyValueActionSheetProps<Key>) {
  const choose = (index: number) => {
    const item = items[index - 1];
    if (item) onPress?.(item.key);
    else onCancel?.();
  };
  return (
    <OptionSheet ref={getRef} texts={['取消', ...items.map(({ value }) => value)]} cancelIndex={0} onPress={choose} />
  );
}
