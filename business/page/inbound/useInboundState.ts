import { useState, useSyncExternalStore } from 'react';
import { pick } from 'es-toolkit/object';
import type { InboundEngine } from './engine/InboundEngine';
import type { InboundState } from './engine/state';

/** Returns the same record until one of the fields changes. */
function select<Name extends keyof InboundState>(engine: InboundEngine, names: Name[]) {
  let selected = pick(engine.state, names);
  return () => {
    if (names.some(name => engine.state[name] !== selected[name])) selected = pick(engine.state, names);
    return selected;
  };
}

/** Fields of an inbound page's state. Five scans a second change much of it: each part of the page renders again for its own fields only. */
export function useInboundState<Name extends keyof InboundState>(
  engine: InboundEngine,
  ...names: Name[]
): Pick<InboundState, Name> {
  const [read] = useState(() => select(engine, names));
  return useSyncExternalStore(engine.renders.subscribe, read);
}
