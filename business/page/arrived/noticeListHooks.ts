import { intersectionBy } from 'es-toolkit/array';
import { useEffect, useEffectEvent, useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useGate } from '@/app/hooks/useGate';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { apiDeps } from '@/app/request/apiDeps';
import { useStationId } from '@/app/store/hooks';
import { Toast } from '@/common/base/toast';
import type { ParcelSelection } from '@/business/components/parcel/useParcelRecords';
import { getUserStatusAction } from '@/business/domain/account/accountApi';
import { queryParcelByIdsAction } from '@/business/domain/parcel/parcelApi';

/** Asks once whether the account is still good. Only a refusal shows. */
export function useAccountCheck() {
  const userId = useStationId();
  const ask = useAsk();
  useLoad(() => ask(getUserStatusAction, { userPwd: apiDeps.userPwd, userId }));
}

const guardTime = 1500;

/**
 * The press of "重发通知" on a tab of notices in one state: it needs ticked parcels, and acts once however often it comes
 * in a moment. A parcel whose notice another phone has sent meanwhile loses its tick first, or it would be paid again.
 */
export function useResendPress(selection: ParcelSelection, noticeStatus: string, resend: () => void) {
  const stationId = useStationId();
  const ask = useAsk();
  const [checks, setChecks] = useState(0);
  const resendTicked = useEffectEvent(() => (selection.selected.length ? resend() : selection.loadUnticked()));
  useEffect(() => {
    if (checks) resendTicked(); // by now it knows the ticks that are left
  }, [checks]);

  const check = useSubmit(async () => {
    const { selected, parcelIds } = selection;
    const found = await ask(queryParcelByIdsAction, { parcelIds: parcelIds.join(','), isHistory: '1', stationId });
    const moved = found.filter(now => String(now.noticeStatus ?? noticeStatus) !== noticeStatus);
    selection.untick(intersectionBy(selected, moved, ({ parcelId }) => String(parcelId)));
    setChecks(count => count + 1);
  });
  return useGate(
    () => (selection.selected.length ? check() : Toast.showShortCenter('请选择需要重发通知的包裹')),
    guardTime,
  );
}
