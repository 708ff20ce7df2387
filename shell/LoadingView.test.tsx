/*
 * Renders the connected overlay on a real store and follows two loads from hidden to shown,
 * cancelled and finished.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { disableLoading, enableLoading, finishLoading, startLoading } from '@/app/store/loading';
import type { Dispatchable } from '@/app/store/middleware';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import LoadingView from './LoadingView';

test('the overlay covers the page while loads run and it is allowed; a cancel ends one load', () => {
  const store = createStoreWithDevTool(rootReducer);
  // `act` lets React draw the change before the next expectation looks.
  const dispatch = (form: Dispatchable) => act(() => void store.dispatch(form));
  const cancel = jest.fn();
  render(
    <Provider store={store as unknown as Store}>
      <LoadingView />
    </Provider>,
  );
  // Two loads run, but the overlay isn't allowed yet, so nothing is drawn.
  dispatch([startLoading(), startLoading('正在打印', cancel), disableLoading()]);
  expect(screen.toJSON()).toBeNull();
  dispatch(enableLoading());
  expect(screen.root.props.collapsable).toBe(false);
  expect(screen.getByText('正在打印')).toBeTruthy();
  fireEvent.press(screen.getByText('点击取消'));
  expect(cancel).toHaveBeenCalledTimes(1);
  // The cancel ended its own load only; the other keeps the overlay up, now with the default text.
  expect(screen.getByText('正在加载...')).toBeTruthy();
  dispatch(finishLoading());
  expect(screen.toJSON()).toBeNull();
});
