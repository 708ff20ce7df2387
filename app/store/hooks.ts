import { useMemo } from 'react';
import { useSelector, useStore } from 'react-redux';
import { hasEnded, loginOf, overlayOnly, type AppDispatch, type Dispatchable } from './middleware';
import type { RootState } from './slices';
import type { AppStore } from './store';

export const useAppSelector = useSelector.withTypes<RootState>();

/** The store itself, for what lives outside the components. */
export const useAppStore = () => useStore() as unknown as AppStore;

/** The signed-in user's id, which is also the station's; empty while nobody is signed in. */
export const useStationId = () => useAppSelector(({ user }) => user.userInfo.userId) ?? '';

/** A dispatch that ends with its login: what a page of an earlier one hears late never reaches the next station. */
export const dispatchOfLogin =
  (store: AppStore, login = loginOf(store.getState())): AppDispatch =>
  form =>
    store.dispatch(hasEnded(login, store.getState()) ? overlayOnly(form) : form);

export function useAppDispatch() {
  const store = useAppStore();
  const login = useAppSelector(loginOf);
  return useMemo(() => dispatchOfLogin(store, login), [store, login]);
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- action creators of every signature
type Creator = (...args: any[]) => unknown;
export type ActionCreators = Record<string, Creator>;
type Bound<Creators> = {
  [Name in keyof Creators]: Creators[Name] extends (...args: infer Args) => unknown
    ? (...args: Args) => Promise<unknown>
    : never;
};

/** Waits for all that a dispatch started, and fails when any of it failed. */
export async function settled(result: unknown): Promise<unknown> {
  const value = await result;
  return Array.isArray(value) ? Promise.all(value.map(settled)) : value;
}

export function bindActions<Creators extends ActionCreators>(dispatch: AppDispatch, creators: Creators) {
  const bind =
    (creator: Creator) =>
    (...args: unknown[]) => {
      const done = settled(dispatch(creator(...args) as Dispatchable));
      done.catch(() => {}); // where nobody waits, the user has already seen the failure
      return done;
    };
  return Object.fromEntries(
    Object.entries(creators).map(([name, creator]) => [name, bind(creator)]),
  ) as Bound<Creators>;
}

/** Action creators bound to the store: `const { savePacketTo } = useActions({ savePacketTo: savePacketAction })`. */
export function useActions<Creators extends ActionCreators>(creators: Creators) {
  return bindActions(useAppDispatch(), creators);
}
