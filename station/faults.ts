export const faultKinds = ['refuse', 'drop-reply', 'delay'] as const;
export type FaultKind = (typeof faultKinds)[number];

export interface Fault {
  /** An operation's path, such as "parcelApi/savePacket.do". */
  path: string;
  kind: FaultKind;
  times: number;
  /** How long a delayed reply waits. */
  milliseconds: number;
}

/** Troubles ordered for the next requests. */
export class Faults {
  private planned: Fault[] = [];

  plan(fault: Fault) {
    this.planned.push(fault);
  }

  /** The trouble that this request meets, if any. */
  take(path: string) {
    const fault = this.planned.find(planned => planned.path === path);
    if (fault && --fault.times <= 0) this.planned = this.planned.filter(planned => planned !== fault);
    return fault;
  }

  clear() {
    this.planned = [];
  }
}
