/** State that is decided outside the views that show it: `useSyncExternalStore(holder.subscribe, holder.getState)`. */
export class StateHolder<State extends object> {
  private readonly listeners = new Set<() => void>();

  constructor(public state: State) {}

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  getState = () => this.state;

  protected set(changes: Partial<State>) {
    this.state = { ...this.state, ...changes };
    this.listeners.forEach(listener => listener());
  }
}
