/** The state of a page that decides things outside its view: `useSyncExternalStore(page.subscribe, page.getState)`. */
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
