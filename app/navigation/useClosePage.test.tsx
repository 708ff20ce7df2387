/*
 * Checks that `useClosePage` removes its own page, RealnamePage, and only while that page is on
 * top. The page context is set by hand beside a real store, so a test that changes the stack must
 * update `isTop` itself and render again.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { rootReducer } from '../store/slices';
import { createStoreWithDevTool } from '../store/store';
import { PageContext } from './hooks';
import { useClosePage } from './useClosePage';

const [home, form, agreement] = ['HomePage', 'RealnamePage', 'WebviewHelper'].map(routeName => ({
  key: routeName,
  routeName,
}));

test.each([
  ['on top', [home!, form!], ['HomePage']],
  ['covered', [home!, form!, agreement!], ['HomePage', 'RealnamePage', 'WebviewHelper']],
  ['already left', [home!, agreement!], ['HomePage', 'WebviewHelper']],
])('a page that is %s closes itself and no other', (_, routes, left) => {
  const store = createStoreWithDevTool(rootReducer, { routes: { index: routes.length - 1, routes } });
  // The wrapper reads this variable on each render, so a later change reaches the hook with
  // `rerender`.
  let isTop = routes.at(-1) === form;
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store as unknown as Store}>
      <PageContext value={{ route: form, isTop }}>{children}</PageContext>
    </Provider>
  );
  const open = () => store.getState().routes.routes.map(({ routeName }) => routeName);
  const { result, rerender } = renderHook(useClosePage, { wrapper });
  act(() => result.current());
  expect(open()).toEqual(left);
  if (isTop || !routes.includes(form!)) return;
  // Without a key, the back takes off the covering page. The request made earlier is still
  // remembered, so the hook closes RealnamePage as soon as it renders with `isTop` true.
  act(() => void store.dispatch({ type: 'Navigation/BACK' }));
  isTop = true;
  rerender({});
  expect(open()).toEqual(['HomePage']);
});
