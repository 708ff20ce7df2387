import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { readLastLogin } from './rememberedAccounts';
import { useLoginForm } from './useLoginForm';

jest.mock('react-native-keychain', () => ({}));
jest.mock('./rememberedAccounts');

test.each([
  ['', 'station1'],
  ['newcomer', 'newcomer'],
])('the last login is filled in, unless the user was faster: typed "%s"', async (typed, shown) => {
  let find: (login: object) => void = () => {};
  jest.mocked(readLastLogin).mockReturnValue(new Promise(resolve => (find = resolve)));
  const store = createStoreWithDevTool(rootReducer) as unknown as Store;
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(useLoginForm, { wrapper });
  if (typed) act(() => result.current.setField('userName', typed));
  await act(async () => find({ userName: 'station1', password: 'abc123456' }));
  expect(result.current.fields.userName).toBe(shown);
});
