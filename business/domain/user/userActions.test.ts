import { fetchAPI } from '@/app/request/transport';
import { settled } from '@/app/store/hooks';
import type { Dispatchable } from '@/app/store/middleware';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { updateUserInfoConsumeMoneyAction, updateUserInfoNoCheckAction, updateUserLngLatAction } from './userActions';
import { setUserInfo } from './userInfo';

jest.mock('react-native-keychain', () => ({}));
jest.mock('@/app/request/transport', () => ({ fetchAPI: jest.fn() }));

test('changes of the user that are under way together keep each other; a refused one leaves no trace', async () => {
  const answers: Record<string, (reply: unknown) => void> = {};
  jest.mocked(fetchAPI).mockImplementation(({ url = '' }) => new Promise(resolve => (answers[url] = resolve as never)));
  const store = createStoreWithDevTool(rootReducer);
  const run = (action: unknown) => settled(store.dispatch(action as Dispatchable));
  const userId = 7;
  await run(setUserInfo({ userId, url: 'old.jpg', lat: '1', lng: '1' }));

  const moved = run(updateUserLngLatAction({ userId, lat: '30.1', lng: '120.2' }));
  const photographed = run(updateUserInfoNoCheckAction({ userId, url: 'new.jpg' }));
  await run(updateUserInfoConsumeMoneyAction(500));
  answers['userApi/updateUserInfoNoCheck.do']?.({ e: '200' });
  await photographed;
  answers['userApi/updateUserLngLat.do']?.({ e: '200' });
  await moved;
  const expected = { userId, url: 'new.jpg', lat: '30.1', lng: '120.2', consumeMoney: 500 };
  expect(store.getState().user.userInfo).toEqual(expected);

  const refused = run(updateUserInfoNoCheckAction({ userId, url: 'refused.jpg' }));
  answers['userApi/updateUserInfoNoCheck.do']?.(undefined);
  await expect(refused).rejects.toThrow();
  expect(store.getState().user.userInfo).toEqual(expected);
});
