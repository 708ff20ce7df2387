/*
 * Runs the deletion hook on a real store and the real contact book, with only the transport, the
 * keychain and the question replaced. In each case the book holds a contact without an id, so the
 * hook has to download before it can delete. The end is judged by the ids sent to the server and
 * by what the book still holds.
 */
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
const noted = { userId, customerType: 1, recipientMobile: '13912345678', recipientName: '周岚' };
const landline = { ...noted, recipientMobile: '05718888666' };
const other = { userId, recipientMobile: '13912345679', customerType: 1, id: 4 };

test.each([
  ['is deleted by the id that a download finds', noted, [{ ...noted, id: 9, status: 0 }, other], [9]],
  ['is found by a landline too', landline, [{ ...landline, id: 9, status: 0 }, other], [9]],
  ['is gone when the server no longer has it', noted, [other], []],
])('a contact whose id the phone lacks %s', async (_, contact, resultList, deletedIds) => {
  // The book outlives a case, so what the case before left in it has to go first.
  await removeCustomer({}, { multi: true });
  await updateInsertCustomerInfomById(contact);
  const store = createStoreWithDevTool(rootReducer);
  store.dispatch({ type: 'user/userInfo', payload: { userId } });
  const deleted: unknown[] = [];
  // Every request gets the same reply, the case's `resultList`. Any request but the deletion must
  // come while exactly one loading overlay is counted.
  jest.mocked(fetchAPI).mockImplementation(async ({ url, params }) => {
    if (url === 'recipientApi/delRecipient.do') deleted.push(params?.recipientId);
    else expect(store.getState().loading.loadingQueue).toBe(1);
    return { e: '200', m: '', d: '', data: { resultList } };
  });
  // Answers the question with yes at once; the deletion itself still runs asynchronously, hence
  // the `waitFor` below.
  jest.spyOn(AppAlert, 'confirm').mockImplementation((question, yes) => yes());

  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store as unknown as Store}>{children}</Provider>
  );
  const onDeleted = jest.fn();
  renderHook(() => useDeleteContact(onDeleted), { wrapper }).result.current(contact);
  await waitFor(() => expect(onDeleted).toHaveBeenCalled());
  // In the last case no id turns up, so nothing is sent, yet `onDeleted` is still called.
  expect(deleted).toEqual(deletedIds);
  expect(await findCustomerByName({ userId })).toMatchObject([other]);
});
