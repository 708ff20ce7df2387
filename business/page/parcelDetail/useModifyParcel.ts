import { useRef } from 'react';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useActions, useAppSelector } from '@/app/store/hooks';
import { emitDeviceEvent } from '@/native/events';
import { arrivalMonth } from '@/business/domain/parcel/arrivalMonth';
import { modifyParcelInfoAction } from '@/business/domain/parcel/parcelApi';
import type { Id } from '@/business/domain/types/ids';
import type { ModifyParcelRequest } from '@/business/domain/types/parcel';

type Changes = Omit<ModifyParcelRequest, 'stationId' | 'parcelId' | 'date'>;

/** Saves changed fields of a parcel, one save at a time. Then the page closes, and the details below it load anew. */
export function useModifyParcel(parcelId: Id, lastTimestamp?: number | string) {
  const stationId = useAppSelector(({ user }) => user.userInfo.userId) ?? '';
  const { modifyTo } = useActions({ modifyTo: modifyParcelInfoAction });
  const closePage = useClosePage();
  const isSaving = useRef(false);

  /** False while another save is on its way. */
  return (changes: Changes, onSaved?: () => void) => {
    if (isSaving.current) return false;
    isSaving.current = true;
    const callback = () => {
      onSaved?.();
      emitDeviceEvent('editHandler');
      closePage();
    };
    const failed = () => {
      isSaving.current = false;
    };
    modifyTo({ ...changes, stationId, parcelId, date: arrivalMonth(lastTimestamp), callback }).catch(failed);
    return true;
  };
}
