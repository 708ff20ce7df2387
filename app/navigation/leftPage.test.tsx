/*
 * Starts a move from the page Form, then changes the stack before the move takes effect: Form is
 * either taken off or covered by Other. The hooks take Form from the page context and the stack
 * from a real store, so the result shows which moves still work once their page is gone. A row
 * holds the stack expected when Form was left, then the one when it was covered.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { rootReducer } from '../store/slices';
import { createStoreWithDevTool } from '../store/store';
import { navigate, popToRoute, pushRoute } from './actions';
import { PageContext, useNavigation, usePageActions } from './hooks';
import { routeRegistry } from './routes';
import { stackActions } from './routesReducer';
import { serverTarget, type RouteName } from './targets';

jest.useFakeTimers();

const Page = () => null;
routeRegistry.setRoutes({ Hub: Page, Form: Page, Other: Page, Next: Page });
/**
 * The key equals the name, so `useIsOpen` looks for the key Form; pushed pages get generated keys
 * and can't be mistaken for it.
 */
const routes = ['Hub', 'Form'].map(routeName => ({ key: routeName, routeName }));
const target = serverTarget('Next');
const reply = Promise.resolve();

const useMoves = () => ({
  ...useNavigation(),
  ...usePageActions({ backTo: popToRoute, openLater: () => reply.then(() => [{ type: 'stored' }, pushRoute(target)]) }),
});
type Moves = ReturnType<typeof useMoves>;

// A covered page's moves act on the top, not on Form: from Hub Form Other, a replace gives Hub
// Form Next.
test.each<[string, (moves: Moves) => unknown, string, string]>([
  ['opens a page', moves => reply.then(() => moves.pushTo(target)), 'Hub Other', 'Hub Form Other Next'],
  ['waits in an action and opens a page', moves => moves.openLater(), 'Hub Other', 'Hub Form Other Next'],
  ['replaces one', moves => reply.then(() => moves.replaceRouteTo(target)), 'Hub Other', 'Hub Form Next'],
  ['goes back', moves => reply.then(() => moves.popTo()), 'Hub Other', 'Hub Form'],
  ['returns', moves => reply.then(() => moves.backTo({ page: 'Hub' as RouteName })), 'Hub Other', 'Hub'],
  ['starts anew', moves => reply.then(() => moves.resetTo({ index: 0, actions: [navigate(target)] })), 'Next', 'Next'],
])('a page that %s after it was left, and after it was covered', async (_, move, ofLeft, ofCovered) => {
  for (const isLeft of [true, false]) {
    const store = createStoreWithDevTool(rootReducer, { routes: { index: 1, routes } });
    const wrapper = ({ children }: { children: ReactNode }) => (
      <Provider store={store as unknown as Store}>
        <PageContext value={{ route: routes[1], isTop: true }}>{children}</PageContext>
      </Provider>
    );
    const { result } = renderHook(useMoves, { wrapper });
    await act(async () => {
      void move(result.current);
      // Runs before the callbacks of `reply`, which wait until the synchronous code has ended.
      // When `isLeft` is false, the first entry is false too and Form stays on the stack.
      store.dispatch([isLeft && { type: stackActions.back }, { type: stackActions.push, routeName: 'Other' }]);
    });
    const open = store.getState().routes.routes.map(({ routeName }) => routeName);
    expect(open.join(' ')).toBe(isLeft ? ofLeft : ofCovered);
    expect(store.getState().loading.enableLoading).toBe(true);
  }
});
