import type { ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { sendJson } from './http';

export const faultKinds = ['refuse', 'drop-reply', 'delay'] as const;
export type FaultKind = (typeof faultKinds)[number];

export interface Fault {
  /** An operation's path, such as "parcelApi/savePacket.do", an action of the send service, or "upload". */
  path: string;
  kind: FaultKind;
  times: number;
  /** How long a delayed reply waits. */
  milliseconds: number;
}

/** In the middle of the reply: a browser sends a request again whose connection ended before it. */
function breakOff(response: ServerResponse) {
  response.writeHead(200, { 'content-type': 'application/json' });
  response.write('{', () => response.destroy());
}

/** Troubles ordered for the next requests. */
export class Faults {
  private planned: Fault[] = [];

  plan(fault: Fault) {
    this.planned.push(fault);
  }

  /** Does the work and sends its answer, unless a trouble was ordered for one of these names. */
  async answer(names: string[], response: ServerResponse, work: () => unknown, refused: () => unknown) {
    const fault = this.take(names);
    if (fault?.kind === 'delay') await wait(fault.milliseconds);
    const answer = await (fault?.kind === 'refuse' ? refused() : work());
    if (fault?.kind === 'drop-reply') breakOff(response);
    else sendJson(response, answer);
  }

  private take(names: string[]) {
    const fault = this.planned.find(({ path }) => names.includes(path));
    if (fault && --fault.times <= 0) this.planned = this.planned.filter(planned => planned !== fault);
    return fault;
  }

  clear() {
    this.planned = [];
  }
}
