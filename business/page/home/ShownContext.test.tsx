/*
 * Checks that `useShownSelector` holds store changes back while the context says hidden, and
 * catches up in a single render afterwards. The probe component calls a mock in its body, so the
 * mock's calls are its renders.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { setTaskNum } from '@/business/domain/queue/queueTasks';
import { ShownContext, useShownSelector } from './ShownContext';

const store = createStoreWithDevTool(rootReducer);
const draw = jest.fn();

function Count() {
  'use no memo'; // each render counts
  const waitNum = useShownSelector(({ queueTask }) => queueTask.waitNum);
  draw(waitNum);
  return <Text>{waitNum}</Text>;
}

/**
 * Both values give the same tree, so a rerender keeps `Count` mounted and changes only the
 * context.
 */
const home = (isShown: boolean) => (
  <Provider store={store as unknown as Store}>
    <ShownContext value={isShown}>
      <Count />
    </ShownContext>
  </Provider>
);

test('what changes while another page covers the home tab renders once, when it shows again', () => {
  render(home(true));
  act(() => void store.dispatch(setTaskNum('1')));
  screen.getByText('1');
  screen.rerender(home(false));
  // Hiding renders `Count` once through the context. Clearing after that leaves only what the
  // dispatches cause.
  draw.mockClear();
  for (const waiting of ['2', '3', '4']) act(() => void store.dispatch(setTaskNum(waiting)));
  expect(draw).not.toHaveBeenCalled();
  screen.rerender(home(true));
  screen.getByText('4');
  // The render that the context brings already reads '4'.
  expect(draw).toHaveBeenCalledTimes(1);
});
