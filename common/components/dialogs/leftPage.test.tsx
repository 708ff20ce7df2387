/*
 * Runs the real navigator and store with two pages, Form on top of Hub, and leaves Form at
 * different moments while its dialog appears. Form must then be gone and Hub's own question must
 * still be able to open, which a layer left behind would prevent. Time moves only through `pass`,
 * so every moment is exact.
 */
import { act, render, screen } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { AppNavigator } from '@/app/navigation/AppNavigator';
import { createRoute } from '@/app/navigation/createRoute';
import { stackActions } from '@/app/navigation/routesReducer';
import { useAppSelector } from '@/app/store/hooks';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { ModalLayer } from './ModalLayer';

jest.useFakeTimers();
afterEach(() => void jest.advanceTimersByTime(1000)); // the last dialog has gone

/** Asks the moment that it is on top, as long as it is open. */
function Question({ of, delay = 0, picker = false }: { of: string; delay?: number; picker?: boolean }) {
  // Starts closed and opens from a timer, so even a delay of 0 needs the clock to move first.
  const [visible, setVisible] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setVisible(true), delay);
    return () => clearTimeout(timer);
  }, [delay]);
  return (
    <ModalLayer visible={visible} animationType="fade">
      <Text>{of}</Text>
      {picker && <Question of="picker" />}
    </ModalLayer>
  );
}

/** In small steps: React renders what a timer changes only at the end of each. */
function pass(time: number) {
  // A time of 25 becomes steps of 10, 10 and 5.
  for (let left = time; left > 0; left -= 10) act(() => jest.advanceTimersByTime(Math.min(left, 10)));
}

const moments = [0, 30, 60, 100, 150, 200, 240, 260, 400, 1000];

// The last column both completes the test's name and, when not empty, opens a second layer inside
// the first.
test.each<[keyof typeof stackActions, number, string]>([
  ...moments.map((moment): ['back', number, string] => ['back', moment, '']),
  ['reset', 100, ''],
  ['reset', 400, ' and its picker'],
  ['reset', 1000, ' and its picker'],
])(
  'a page that goes by a %s %i ms after its dialog%s began to appear leaves the screen free',
  (way, moment, picker) => {
    const pages = createRoute({
      Hub: () => <Question of="the hub's question" delay={5000} />,
      Form: () => <Question of="the form's question" picker={!!picker} />,
    });
    const routes = ['Hub', 'Form'].map(routeName => ({ key: routeName, routeName }));
    // Index 1 puts Form on top, with Hub below it.
    const store = createStoreWithDevTool(rootReducer, { routes: { index: 1, routes } });
    const Pages = () => <AppNavigator pages={pages} state={useAppSelector(state => state.routes)} />;
    render(
      <Provider store={store as unknown as Store}>
        <Pages />
      </Provider>,
    );
    // One millisecond fires the timer with delay 0; `moment` counts from here.
    pass(1);
    expect(screen.getByText("the form's question")).toBeOnTheScreen();
    pass(moment);
    act(() => void store.dispatch({ type: stackActions[way], actions: [{ routeName: 'Hub' }] }));
    pass(2000);
    expect(screen.queryByTestId('page:Form')).toBeNull();
    // Hub's 5000 ms cannot have passed at the check above, at most 1 + 1000 + 2000 ms in. Since
    // leaving, 2000 + 5000 ms have now gone by, enough even if Hub's timer began only then.
    pass(5000);
    expect(screen.getByText("the hub's question")).toBeOnTheScreen();
  },
);
