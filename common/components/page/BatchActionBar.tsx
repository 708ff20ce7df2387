import { BatchBar, type BatchBarProps } from './BatchBar';

/** A batch bar that also tells how many rows of how many are selected. */
export function BatchActionBar({ listCount = 0, ...props }: BatchBarProps & { listCount?: number }) {
  return (
    <BatchBar
      {...props}
      labelStyle={{ marginLeft: 3 }}
      countText={`(${props.selectedList?.length ?? 0}/${listCount})`}
    />
  );
}
