/*
 * Loads and lists the parcels of one group of a check that has just been saved. The title is both
 * the heading and the choice of the group.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useStationId } from '@/app/store/hooks';
import { Page } from '@/common/components/page/Page';
import type { CheckOrder } from '@/business/domain/types/stockCheck';
import { requireList, selectCheckOrderInfoAction } from './checkApi';
import { CheckParcelList, ScopeLine } from './CheckParcelList';
import { checkScopeLabel } from './scopeTexts';

interface ScanParcelParams {
  /** Chooses the group. */
  title: '已扫到包裹' | '未扫到包裹';
  /**
   * Gives the id for the request and the scope for the line above the list. Left out, the id is
   * sent as an empty string.
   */
  checkOrder?: CheckOrder;
}

/** The parcels behind one count of the result. */
export default function InventoryScanParcelPage({ title, checkOrder = {} }: ScanParcelParams) {
  const userId = useStationId();
  const ask = useAsk();
  // 已扫到包裹 asks for type 0, the other title for type 1. The comparison is by wording, so the title
  // here and the one that the result page passes must be changed together.
  const request = { checkorderid: checkOrder.checkorderid ?? '', type: title === '已扫到包裹' ? 0 : 1, userId };
  const parcels = useLoad(async () => requireList(await ask(selectCheckOrderInfoAction, request)));
  return (
    <Page title={title}>
      <ScopeLine scope={`盘库范围：${checkScopeLabel(checkOrder)}`} />
      <CheckParcelList loaded={parcels} />
    </Page>
  );
}
