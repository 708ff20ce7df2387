import type { Reducer } from 'redux';

export interface AppAction {
  type: string;
  payload?: unknown;
  [field: string]: unknown;
}

export type FieldReducer<State> = Reducer<State, AppAction>;
type Item = Record<string, unknown>;
type Lists = Record<string, Item[]>;

/** A field that answers one action type and stays the very same object for every other. */
function fieldReducer<State>(
  type: string,
  initial: State,
  next: (state: State, action: AppAction) => State,
): FieldReducer<State> {
  return (state = initial, action) => (action.type === type ? next(state, action) : state);
}

/** Fields whose lists are changed element by element: the action names the list by `key`. */
function listReducer(type: string, initial: Lists, next: (list: Item[], action: AppAction) => Item[]) {
  return fieldReducer<Lists>(type, initial, (state, action) => {
    const key = String(action.key);
    return { ...state, [key]: next(state[key] ?? [], action) };
  });
}

const idOf = (item: unknown, field = 'id') => (item as Item | undefined)?.[field] ?? '';

export const toggleReducer = (type: string, initial = false) => fieldReducer(type, initial, state => !state);

export const replaceReducer = <State>(type: string, initial: State) =>
  fieldReducer(type, initial, (_, action) => action.payload as State);

/** @public */
export const parseReducer = <State extends object>(type: string, initial: State) =>
  fieldReducer(type, initial, (state, action) => ({ ...state, ...(action.payload as Partial<State>) }));

export const addReducer = (type: string, initial: Lists = {}) =>
  listReducer(type, initial, (list, action) => [...list, action.item as Item]);

export const updateReducer = (type: string, initial: Lists = {}) =>
  listReducer(type, initial, (list, { item }) => list.map(old => (old.id === idOf(item) ? (item as Item) : old)));

export const removeReducer = (type: string, initial: Lists = {}) =>
  listReducer(type, initial, (list, { item }) => list.filter(old => old.id !== idOf(item)));

/** Incoming items come first, and only the first element for each value of the field stays. */
export const unionByReducer = (type: string, initial: Lists = {}, field = 'id') =>
  listReducer(type, initial, (list, action) => {
    const known = new Set<unknown>();
    return [...(action.items as Item[]), ...list].filter(item => {
      const isNew = !known.has(item[field]);
      known.add(item[field]);
      return isNew;
    });
  });

/** An absent reset value makes every field of the wrapped slice start again from its initial value. */
export const resetOn =
  <Value>(type: string, resetValue?: Value) =>
  <State, Preloaded>(reducer: Reducer<State, AppAction, Preloaded>): Reducer<State, AppAction, Preloaded> =>
  (state, action) =>
    reducer(action.type === type ? (resetValue as State | undefined) : state, action);
