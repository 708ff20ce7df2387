/*
 * Gives pages a typed call to the send service: the action's name decides which fields are
 * accepted and what the reply holds, and the station's id is added here.
 */
import { useAsk } from '@/app/hooks/useAsk';
import type { ApiOptions } from '@/app/request/createApi';
import { createSendAction } from '@/business/domain/sendOrder/sendApi';
import type { SendOperations } from '@/business/domain/types/sendOperations';
import { useStationId } from '@/app/store/hooks';

export type SendService = <Name extends keyof SendOperations>(
  actionName: Name,
  fields?: SendOperations[Name]['request'] & { _options?: ApiOptions },
) => Promise<SendOperations[Name]['reply']>;

/** Asks the send service in the station's name, under the overlay. */
export function useSendService(): SendService {
  const ask = useAsk();
  const stationId = useStationId();
  // The caller's fields are spread last, so a stationId among them replaces the station's own. The
  // casts switch off checking inside; callers are checked by SendService.
  return (actionName, fields) => ask(createSendAction(actionName), { stationId, ...fields } as never) as Promise<never>;
}
