import { renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { fetchAPI } from '@/app/request/transport';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { AppAlert } from '@/common/base/toast';
import {
  findCustomerByName,
  removeCustomer,
  updateInsertCustomerInfomById,
} from '@/business/domain/contactBook/contactBook';
import { useDeleteContact } from './useDeleteContact';

jest.mock('@/app/request/transport');
jest.mock('react-native-keychain', () => ({}));

const userId = 7;
const noted = { userId, recipientMobile: '13912345678', recipientName: '周岚' };
const other = { userId, recipientMobile: '13912345679', customerType: 1, id: 4 };

test.each([
  ['deleted by the id that a download finds', [{ ...noted, customerType: 1, id: 9, status: 0 }, other], [9]],
  ['gone when the server no longer has it', [other], []],
])('a contact that the phone has noted by itself is %s', async (_, resultList, deletedIds) => {
  await removeCustomer({}, { multi: true });
  await updateInsertCustomerInfomById(noted);
  const store = createStoreWithDevTool(rootReducer);
  store.dispatch({ type: 'user/userInfo', payload: { userId } });
  const deleted: unknown[] = [];
  jest.mocked(fetchAPI).mockImplementation(async ({ url, params }) => {
    if (url === 'recipientApi/delRecipient.do') deleted.push(params?.recipientId);
    else expect(store.getState().loading.loadingQueue).toBe(1);
    return { e: '200', m: '', d: '', data: { resultList } };
  });
  jest.spyOn(AppAlert, 'confirm').mockImplementation((question, yes) => yes());

  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store as unknown as Store}>{children}</Provider>
  );
  const onDeleted = jest.fn();
  renderHook(() => useDeleteContact(onDeleted), { wrapper }).result.current(noted);
  await waitFor(() => expect(onDeleted).toHaveBeenCalled());
  expect(deleted).toEqual(deletedIds);
  expect(await findCustomerByName({ userId })).toMatchObject([other]);
});
