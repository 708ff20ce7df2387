/*
 * Shows one group of a recorded check and lets it be searched by text or by a scan. Both kinds of
 * search meet in `useSearchText`: its text goes into the request and its `turn` is the key of the
 * load. The pages that use this component differ only in the title and the scope label they pass.
 */
import { useScanText } from '@/app/device/useScanText';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useStationId } from '@/app/store/hooks';
import { Page } from '@/common/components/page/Page';
import { ListSearch } from '@/business/components/parcel/ListSearch';
import type { CheckOrder } from '@/business/domain/types/stockCheck';
import { requireList, selectCheckOrderInfoAction } from './checkApi';
import { CheckParcelList, ScopeLine } from './CheckParcelList';
import { savedTimeOf } from './scopeTexts';
import { useSearchText } from './useSearchText';

/** By `type`: the parcels that a check found, and those that it didn't. */
export const groupTitles = { 0: '未出库包裹', 1: '盘库出库包裹' };

export interface RecordedParams {
  /**
   * A string, yet it finds its entry in `groupTitles`, because the keys of an object are strings.
   */
  type?: '0' | '1';
  selectItem?: CheckOrder;
}

/** One group of a check in the history, with a search. */
export function RecordedParcels({
  title,
  scope,
  type = '0',
  selectItem = {},
}: RecordedParams & { title: string; scope: string }) {
  const userId = useStationId();
  const ask = useAsk();
  const search = useSearchText();
  const scan = useScanText('Ivent', search.searchFor);
  // Made anew at each render with the current text. The key of the load is `turn`, not this object
  // or the text. A check without an `id` is asked for with an empty one.
  const request = { userId, nummailmobile: search.text, type, checkorderid: selectItem.id ?? '' };
  const parcels = useLoad(async () => requireList(await ask(selectCheckOrderInfoAction, request)), {
    key: search.turn,
  });
  // The scope line appears only above rows. The ternary is needed because `length &&` would hand a
  // bare 0 to the View.
  return (
    <Page title={title}>
      <ListSearch placeholder="运单号、包裹编号、手机号" onScan={scan} {...search.fieldProps} />
      {parcels.data?.length ? <ScopeLine scope={scope} time={savedTimeOf(selectItem)} /> : null}
      <CheckParcelList loaded={parcels} />
    </Page>
  );
}
