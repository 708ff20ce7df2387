import { difference, differenceBy, union } from 'es-toolkit/array';
import { useState } from 'react';

interface SelectionOptions {
  /** "全选" clears the ticks when any row is ticked, or only when all are. Otherwise it ticks every row. */
  clearsWhen?: 'any' | 'all';
  /** Rows come ticked, also those that join the list later. */
  startsTicked?: boolean;
}

/** The ticks of a list in batch mode. Only rows that are in the list count: one that has left it is never acted on. */
export function useSelection<Row>(
  rows: readonly Row[],
  keyOf: (row: Row) => unknown,
  { clearsWhen = 'any', startsTicked = false }: SelectionOptions = {},
) {
  // Of the rows that aren't as they came: ticked, or unticked where they start ticked.
  const [keys, setKeys] = useState<ReadonlySet<unknown>>(new Set());
  const isSelected = (row: Row) => keys.has(keyOf(row)) !== startsTicked;
  const selected = rows.filter(isSelected);
  const allSelected = rows.length > 0 && selected.length === rows.length;

  const select = (chosen: readonly Row[]) =>
    setKeys(new Set((startsTicked ? differenceBy(rows, chosen, keyOf) : chosen).map(keyOf)));
  const clear = () => select([]);
  const toggle = (row: Row) =>
    setKeys(last => {
      const next = new Set(last);
      if (!next.delete(keyOf(row))) next.add(keyOf(row));
      return next;
    });
  /** Leaves the other ticks as they are by then, for rows that a late reply has told of. */
  const untick = (gone: readonly Row[]) =>
    setKeys(last => new Set((startsTicked ? union : difference)([...last], gone.map(keyOf))));
  const clears = clearsWhen === 'any' ? selected.length > 0 : allSelected;
  const toggleAll = () => select(clears ? [] : rows);

  return {
    /** In the order of the list. */
    selected,
    allSelected,
    isSelected,
    select,
    toggle,
    untick,
    toggleAll,
    clear,
    /** For `BatchActionBar` and `BatchSelectToolbar`. */
    barProps: { selectedList: selected, allSelected, allSelectedOnPress: toggleAll, listCount: rows.length },
  };
}
