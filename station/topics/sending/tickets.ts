import type { Seal } from '@/station/plumbing/secrets';

type Purpose = 'copy' | 'print' | 'authorise';

/** Names an order or a station to somebody who isn't signed in, for one purpose. It can't be guessed. */
export const ticketFor = (seal: Seal, purpose: Purpose, id: number) =>
  Buffer.from(seal.close(`${purpose} ${id}`), 'base64').toString('base64url');

/** 0 for anything but a ticket of ours. */
export function idOfTicket(seal: Seal, purpose: Purpose, ticket: string | null) {
  try {
    const [named, id] = seal.open(ticket ?? '').split(' ');
    return named === purpose ? Number(id) : 0;
  } catch {
    return 0;
  }
}
