/*
 * Shows how many parcels are selected and offers the actions of the open tab: remark and hand-out
 * for waiting parcels, the return for problem parcels. The presses go to the counter, whose new
 * state comes back as props.
 */
import { HandOutBar } from '@/business/components/parcel/HandOutBar';
import { CounterTab, type CounterState, type PickupCounter } from './PickupCounter';
import { rowsOf } from './recipientGroups';

interface CounterBarProps {
  counter: PickupCounter;
  state: CounterState;
}

/** What can be done with the selected parcels. */
export function CounterBar({ counter, state }: CounterBarProps) {
  const { topMenuFilterIndex: tab, waitTakeList, waitTakeSelectedList } = state;
  // Parcels already handed out can't be acted on, so that tab has no bar.
  if (tab === CounterTab.handedOut) return null;
  const isWaiting = tab === CounterTab.waiting;
  const total = waitTakeSelectedList?.length ?? 0;
  const selected = rowsOf(waitTakeList).filter(({ isSelected }) => isSelected).length;
  return (
    <HandOutBar
      selected={selected}
      total={total}
      onlyClears={!isWaiting}
      onPressAll={counter.pressAll}
      plain={isWaiting ? { title: '备注', onPress: counter.openRemark } : undefined}
      main={
        isWaiting
          ? { title: '确认出库', onPress: () => void counter.handOut() }
          : { title: '问题件退回', onPress: counter.openReturn }
      }
    />
  );
}
