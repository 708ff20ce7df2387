/*
 * Creates the Redux store with the app's middleware, which widens what a dispatch takes.
 */
import { applyMiddleware, createStore, type Middleware, type Reducer, type Store, type UnknownAction } from 'redux';
import { appMiddleware, type AppDispatch } from './middleware';
import type { AppAction } from './reducerFactories';
import type { RootState } from './slices';

export type AppStore = Omit<Store<RootState, AppAction>, 'dispatch'> & { dispatch: AppDispatch };

export function createStoreWithDevTool(
  rootReducer: Reducer<RootState, AppAction, Partial<RootState>>,
  initialState?: Partial<RootState>,
): AppStore {
  // Redux's own types know only plain actions, hence the casts. The stages run in array order, so
  // unpacking comes first and the filter for real actions last.
  return createStore(
    rootReducer as Reducer<RootState, UnknownAction, Partial<RootState>>,
    initialState,
    applyMiddleware(...(appMiddleware as unknown as Middleware[])),
  ) as unknown as AppStore;
}
