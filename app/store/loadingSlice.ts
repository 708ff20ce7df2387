/*
 * Keeps the state of the app-wide loading overlay. startLoading yields a function of the state, so
 * it reaches the reducer only through the store's middleware, which calls it and dispatches the
 * action it returns. The cancel type has no case here, because the middleware turns it into a
 * finish and then runs the queued cancel handlers.
 */
import type { AppAction } from './reducerFactories';
import type { RootState } from './slices';

export const defaultLoadingText = '正在加载...';
export const startLodingTypeKey = 'app/startLoading';
export const cancelLoadingTypeKey = 'app/cancelLoading';

export interface LoadingState {
  /** Loads under way. */
  loadingQueue: number;
  /** One switch for the whole app, not a count. */
  enableLoading: boolean;
  showLoadingText: string;
  isCanCancel: boolean;
}

export const initialState: LoadingState = {
  loadingQueue: 0,
  enableLoading: true,
  showLoadingText: defaultLoadingText,
  isCanCancel: false,
};

/**
 * An empty text counts as absent, so setLoadingText() without an argument brings the default text
 * back.
 */
const textOf = (action: AppAction) => (action.showLoadingText as string | undefined) || defaultLoadingText;

export function loadingReducer(state: LoadingState = initialState, action: AppAction): LoadingState {
  switch (action.type) {
    case startLodingTypeKey:
      return {
        ...state,
        loadingQueue: state.loadingQueue + 1,
        showLoadingText: textOf(action),
        isCanCancel: action.isCanCancel === true,
      };
    case 'app/finishLoading': {
      const { type: _, ...fields } = action;
      // A cancel lowers the counter before the load itself has ended, so one load can be finished
      // twice: 1 becomes 0, and the late finish stays at 0. At -1 the next start would only reach
      // 0 and look like no load.
      return { ...state, ...fields, loadingQueue: Math.max(0, state.loadingQueue - 1) };
    }
    case 'app/setLoadingText':
      return { ...state, showLoadingText: textOf(action) };
    case 'app/disableLoading':
      return { ...state, enableLoading: false };
    case 'app/enableLoading':
      return { ...state, enableLoading: true };
    default:
      return state;
  }
}

/** Without a text the overlay keeps the one it has. */
export const startLoading =
  (text?: string, onCancel?: (state: RootState) => unknown) =>
  ({ loading }: RootState) => ({
    type: startLodingTypeKey,
    showLoadingText: text ?? loading.showLoadingText,
    isCanCancel: Boolean(onCancel),
    onCancel,
  });
export const finishLoading = () => ({ type: 'app/finishLoading', showLoadingText: defaultLoadingText });
export const setLoadingText = (showLoadingText = '') => ({ type: 'app/setLoadingText', showLoadingText });
export const disableLoading = () => ({ type: 'app/disableLoading' });
export const enableLoading = () => ({ type: 'app/enableLoading' });
export const cancelLoading = () => ({ type: cancelLoadingTypeKey });

/**
 * Work of an ended login may still dispatch what matches here, so the type of a new overlay action
 * has to fit this pattern.
 */
export const isLoadingAction = ({ type }: AppAction) => /^app\/\w*Loading(Text)?$/.test(type);
