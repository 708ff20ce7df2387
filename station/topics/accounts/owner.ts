import { mapValues } from 'es-toolkit';
import { Refusal } from '@/station/plumbing/refusal';
import type { Operation } from '@/station/plumbing/topic';

/** The same operations, refused to the members of the team. */
export const forOwner = (operations: Record<string, Operation>) =>
  mapValues(operations, (operation): Operation => call => {
    if (call.login.subName) throw new Refusal('仅店主账号可以使用此功能', '403');
    return operation(call);
  });
