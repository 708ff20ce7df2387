import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { PageContext } from '@/app/navigation/hooks';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { playSound } from '@/app/voice/playSound';
import { emitDeviceEvent } from '@/native/events';
import { useCodeScanner } from './useCodeScanner';

jest.mock('@/app/voice/playSound', () => ({ InternalSounds: {}, playSound: jest.fn() }));

test('a code is handled and beeps once until the page is shown again', () => {
  const store = createStoreWithDevTool(rootReducer) as unknown as Store;
  const callback = jest.fn();
  let isTop = true;
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <PageContext value={{ isTop }}>{children}</PageContext>
    </Provider>
  );
  const { rerender } = renderHook(() => useCodeScanner({ originFrom: 'SearchParcelPage', callback }), { wrapper });
  const scan = (code: string) =>
    act(() => emitDeviceEvent('scanZbarResult', JSON.stringify({ code, type: 'barcode' })));
  const show = (isShown: boolean) => {
    isTop = isShown;
    rerender({});
  };

  scan('YT7654321');
  scan('YT7654321');
  expect(callback.mock.calls).toEqual([['YT7654321']]);
  expect(playSound).toHaveBeenCalledTimes(1);

  show(false);
  scan('YT0000001');
  show(true);
  scan('YT7654321');
  expect(callback.mock.calls).toEqual([['YT7654321'], ['YT7654321']]);
});
