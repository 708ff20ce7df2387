import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { Fragment, type ReactNode, type Ref } from 'react';

export type RowListHandle<Row> = FlashListRef<Row>;

export interface RowListProps<Row> extends Omit<FlashListProps<Row>, 'renderItem' | 'keyExtractor'> {
  ref?: Ref<RowListHandle<Row>>;
  renderItem: (info: { item: Row; index: number }) => ReactNode;
  keyExtractor?: (item: Row, index: number) => string;
}

export const keyOfPosition = (_: unknown, index: number) => `key-${index}`;

/** The list loses its way among equal keys, which a server's rows bring when they lack their id or come twice. */
function distinct(keys: string[]) {
  const seen = new Set<string>();
  return keys.map((key, index) => {
    if (seen.has(key)) return `${key}-at-${index}`;
    seen.add(key);
    return key;
  });
}

/** The list under all long lists: it keeps only the rows in sight, however many there are. */
export function RowList<Row>({ renderItem, keyExtractor = keyOfPosition, ...listProps }: RowListProps<Row>) {
  const keys = distinct((listProps.data ?? []).map(keyExtractor));
  const keyOf = (row: Row, index: number) => keys[index] ?? keyExtractor(row, index);
  return (
    <FlashList
      keyExtractor={keyOf}
      // The list reuses its cells; the key keeps what a row remembers from reaching another row.
      renderItem={({ item, index }) => <Fragment key={keyOf(item, index)}>{renderItem({ item, index })}</Fragment>}
      maintainVisibleContentPosition={{ disabled: true }} // a new first row shows at once
      {...listProps}
    />
  );
}
