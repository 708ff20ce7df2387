/*
 * Keeps team members, whose login has a `subName`, out of the owner's operations. The test runs
 * before the wrapped operation, so a refused call changes nothing.
 */
import { mapValues } from 'es-toolkit';
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import type { Operation } from '@/station/plumbing/topic';

export function requireOwner({ login }: Call) {
  if (login.subName) throw new Refusal('仅店主账号可以使用此功能', '403');
}

/** The same operations, refused to the members of the team. */
export const forOwner = (operations: Record<string, Operation>) =>
  mapValues(operations, (operation): Operation => call => {
    requireOwner(call);
    return operation(call);
  });
