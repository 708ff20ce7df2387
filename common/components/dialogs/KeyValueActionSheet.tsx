import type { Ref } from 'react';
import { OptionSheet, type OptionSheetHandle } from './OptionSheet';

interface KeyValueActionSheetProps<Key> {
  items?: readonly { key: Key; value: string }[];
  /** Called with the chosen item's key; "取消" calls nothing. */
  onPress?: (key: Key) => void;
  /** Receives the sheet, whose `show` opens it. */
  getRef?: Ref<OptionSheetHandle>;
}

export function KeyValueActionSheet<Key>({ items = [], onPress, getRef }: KeyValueActionSheetProps<Key>) {
  const choose = (index: number) => {
    const item = items[index - 1];
    if (item) onPress?.(item.key);
  };
  return (
    <OptionSheet ref={getRef} texts={['取消', ...items.map(({ value }) => value)]} cancelIndex={0} onPress={choose} />
  );
}
