/*
 * Holds a group of server values that can only be saved as a whole, and gives pages a hook to read
 * and change them. A change is merged into the last known values, shown, then sent; subscribers
 * redraw through the StateHolder.
 */
import { isEqual } from 'es-toolkit/predicate';
import { useState, useSyncExternalStore } from 'react';
import { passOnFault } from '@/app/hooks/failures';
import { useLoad } from '@/app/hooks/useLoad';
import { StateHolder } from '@/common/base/StateHolder';

interface Server<Values> {
  read: () => Promise<Values>;
  save: (all: Values) => Promise<unknown>;
}

/** Values that are saved together. Each change shows and is sent at once, but none over values that were never read. */
export class ServerSetting<Values extends object> extends StateHolder<{ values?: Values }> {
  /**
   * Counts changes so that load can tell whether one came in while it waited.
   */
  private changes = 0;
  private underWay?: Values;

  constructor(private readonly server: Server<Values>) {
    super({});
  }

  /** A reply that a change has overtaken is dropped. */
  load = async () => {
    const changes = this.changes;
    const values = await this.server.read();
    if (changes === this.changes) this.set({ values });
  };

  change = async (changed: Partial<Values>) => {
    if (!this.state.values) await this.load();
    const values = { ...this.state.values, ...changed } as Values;
    if (isEqual(values, this.underWay)) return; // a double tap
    this.changes++;
    this.set({ values });
    this.underWay = values;
    // Clears the mark only if it is still its own: a newer save may have replaced it meanwhile.
    await this.server.save(values).finally(() => {
      if (this.underWay === values) this.underWay = undefined;
    });
  };
}

export function useServerSetting<Values extends object>(server: Server<Values>, { onEachAppear = false } = {}) {
  // The read and save functions of the first render stay in use for the component's life.
  const [setting] = useState(() => new ServerSetting(server));
  const { values } = useSyncExternalStore(setting.subscribe, setting.getState);
  useLoad(setting.load, { onEachAppear });
  return { values, change: (changed: Partial<Values>) => void setting.change(changed).catch(passOnFault) };
}

export const switchCode = (isOn: boolean) => (isOn ? '1' : '0');
