/*
 * Shows up to two shortcuts, each only if the settings read for the current station id ask for it.
 * The settings are loaded again whenever the page appears, so a change made elsewhere shows on
 * return, while the number of waiting tasks comes straight from the store.
 */
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { EdgeShortcuts, Shortcut } from '@/common/components/page/EdgeShortcuts';
import { readQueueShortcut } from '@/business/domain/queue/queueTasks';
import { readOutWaySetting } from '@/business/domain/setting/outWaySetting';

/** The user's choice which of the other ways to hand out stand here. */
function useChosenShortcuts() {
  const userId = useStationId();
  const load = async () => {
    // The two reads don't depend on each other and run side by side. If either rejects, the load
    // fails as a whole.
    const [hasQueue, outWays] = await Promise.all([readQueueShortcut(userId), readOutWaySetting(userId)]);
    return { hasQueue, hasPhotos: outWays.quickToPhotoOut };
  };
  // Before the first load is done there is no data, and both shortcuts stay hidden.
  return useLoad(load, { onEachAppear: true }).data ?? { hasQueue: false, hasPhotos: false };
}

/** Ways to the queue and to photographed hand-outs, at the right edge over the list. */
export function Shortcuts({ isFromQueue }: { isFromQueue: boolean }) {
  const { hasQueue, hasPhotos } = useChosenShortcuts();
  const waitNum = useAppSelector(({ queueTask }) => queueTask.waitNum);
  const { pushTo, popTo } = useNavigation();
  const page = 'QueuingForPickupPage';
  // Someone who came from the queue goes back to that page; pushing it would put a second queue
  // page on top of the first.
  const openQueue = () => void (isFromQueue ? popTo({ page }) : pushTo({ page, params: { isFirst: 'no' } }));
  return (
    <EdgeShortcuts>
      {hasQueue && (
        <Shortcut icon="queuingForPickup" title={`扫码取件${waitNum && `(${waitNum})`}`} onPress={openQueue} />
      )}
      {hasPhotos && (
        <Shortcut icon="photograph" title="拍照出库" onPress={() => void pushTo({ page: 'PhotographOutGoodsPage' })} />
      )}
    </EdgeShortcuts>
  );
}
