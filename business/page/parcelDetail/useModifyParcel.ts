import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useStationId } from '@/app/store/hooks';
import { emitDeviceEvent } from '@/native/events';
import { modifyParcelInfoAction } from '@/business/domain/parcel/parcelApi';
import type { Id } from '@/business/domain/types/ids';
import type { ModifyParcelRequest } from '@/business/domain/types/parcel';
import { arrivalMonth } from './arrivalMonth';
import { trackChange } from './parcelChanges';

type Changes = Omit<ModifyParcelRequest, 'stationId' | 'parcelId' | 'date'>;

interface Steps {
  /** Not called while another save is on its way. */
  onSent?: () => void;
  onSaved?: () => void;
}

/** Saves changed fields of a parcel, one save at a time. Then the page closes, and the details below it load anew. */
export function useModifyParcel(parcelId: Id, lastTimestamp?: number | string) {
  const stationId = useStationId();
  const ask = useAsk();
  const closePage = useClosePage();
  return useSubmit(async (changes: Changes, { onSent, onSaved }: Steps = {}) => {
    onSent?.();
    const date = arrivalMonth(lastTimestamp);
    await trackChange(ask(modifyParcelInfoAction, { ...changes, stationId, parcelId, date }));
    onSaved?.();
    emitDeviceEvent('editHandler');
    closePage();
    return 'done';
  });
}
