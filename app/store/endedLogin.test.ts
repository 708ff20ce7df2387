import { bindActions, dispatchOfLogin } from './hooks';
import { callWithLoading, callWithoutLoading, disableLoadingAction } from './loading';
import { rootReducer } from './slices';
import { createStoreWithDevTool } from './store';

const signIn = (userId?: number) => ({ type: 'user/userInfo', payload: { userId } });
const brands = { type: 'express/selectCompanyList', payload: [{ companyId: 1 }] };

test.each([
  ['the same login', 1, brands.payload],
  ['a sign-out', undefined, []],
  ['another station', 2, []],
])('slow replies after %s', async (_, userId, expected) => {
  const store = createStoreWithDevTool(rootReducer);
  store.dispatch(signIn(1));
  const before = store.getState().loading;
  let answer = () => {};
  const reply = new Promise<void>(resolve => (answer = resolve));
  const settle = jest.fn();
  const page = bindActions(dispatchOfLogin(store), {
    load: () => reply.then(() => [brands, () => brands]),
    save: callWithLoading(() => reply),
    loadQuietly: () => disableLoadingAction(() => reply.then(() => brands)),
    read: callWithoutLoading(() => reply),
    set: () => brands,
  });
  const asked = [page.load(), page.save({ callback: settle }), page.loadQuietly(), page.read().then(page.set)];
  store.dispatch(signIn(userId));
  answer();
  await Promise.all(asked);
  expect(store.getState().express.selectCompanyList).toEqual(expected);
  expect(store.getState().loading).toEqual(before);
  expect(settle).toHaveBeenCalledTimes(1);
});

test('a quiet call that starts after its login has ended fails, and the next station keeps its overlay', async () => {
  const store = createStoreWithDevTool(rootReducer);
  store.dispatch(signIn(1));
  const send = jest.fn(async () => {});
  const page = bindActions(dispatchOfLogin(store), { save: callWithoutLoading(send) });
  store.dispatch(signIn(2));
  await expect(page.save()).rejects.toThrow('The login has ended');
  expect(send).not.toHaveBeenCalled();
  expect(store.getState().loading.enableLoading).toBe(true);
});
