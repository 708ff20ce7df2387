/*
 * Renders `useContactForm` with a real store and contact book, while the transport is mocked and
 * records the requests. The tests set what the page was opened with against what the book holds,
 * as the two may disagree on the mark (`status`) and on the landline.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { fetchAPI } from '@/app/request/transport';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { AppAlert, Toast } from '@/common/base/toast';
import { addCustomerData, removeCustomer, type Contact } from '@/business/domain/contactBook/contactBook';
import { deviceStore } from '@/native/deviceStore';
import { useContactForm } from './useContactForm';

jest.mock('@/app/request/transport');
jest.mock('react-native-keychain', () => ({}));

const userId = 7;
/**
 * `noted` has no id. `barred` and `plain` are the same customer with the same number, with and
 * without the mark.
 */
const noted = { userId, customerType: 1, recipientMobile: '13912345678', recipientName: '周岚' };
const barred = { ...noted, id: 5, status: -1, sendType: 4, recipientPhone: '057188886666' };
const plain = { ...barred, status: 0 };

/** Opens the page from a parcel's form, and notes what it sends. */
function open(contact: Partial<Contact>) {
  const store = createStoreWithDevTool(rootReducer);
  store.dispatch({ type: 'user/userInfo', payload: { userId } });
  const sent: unknown[] = [];
  // Each request succeeds with empty data, so what is kept afterwards has to come from the form.
  jest.mocked(fetchAPI).mockImplementation(async ({ params }) => {
    sent.push(params);
    return { e: '200', m: '', d: '' };
  });
  // Answers yes to each question at once, so a test that expects no request can't owe it to an
  // open question.
  jest.spyOn(AppAlert, 'confirm').mockImplementation((question, yes) => yes());
  jest.spyOn(Toast, 'show').mockReturnValue();
  jest.spyOn(Toast, 'showShortCenter').mockReturnValue();
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store as unknown as Store}>{children}</Provider>
  );
  // The landline is blanked whatever the contact has, so a landline seen later must come from the
  // book. The object is made outside the hook, so it stays the same one on each render.
  const modifyInfo = { ...contact, recipientPhone: '' };
  return { page: renderHook(() => useContactForm({ modifyInfo }), { wrapper }).result, sent };
}

test('a mark that is pressed before the book answers stays', async () => {
  await deviceStore.setItem('customer_info/0', JSON.stringify([{ ...barred, _id: '1' }]));
  // Taken before the spy replaces it, so that the delayed answer still reads the real entries.
  const { getMany } = deviceStore;
  let answer = () => {};
  // Holds back the first read alone, until the test calls `answer`. The mark is pressed in
  // between, and the still empty landline shows that the book hasn't answered.
  jest.spyOn(deviceStore, 'getMany').mockImplementationOnce(async keys => {
    await new Promise<void>(resolve => (answer = resolve));
    return getMany(keys);
  });
  const { page } = open(barred);
  await act(async () => page.current.setStatus(0));
  expect(page.current.form).toMatchObject({ status: 0, recipientPhone: '' });
  await act(async () => answer());
  // The late answer fills in the landline but mustn't bring back the stored -1 over the pressed 0.
  await waitFor(() => expect(page.current.form).toMatchObject({ status: 0, recipientPhone: '057188886666' }));
});

// The stored mark wins over the opened one in both directions. A stored 0 replaces -1 too, and
// goes out as an empty status.
test.each<[string, Contact, Contact, object]>([
  ['keeps a mark that was taken off since', barred, plain, { id: 5, status: '' }],
  ['keeps a mark that was set since', plain, barred, { id: 5, status: -1, recipientPhone: '057188886666' }],
])('a save %s', async (_, opened, stored, saved) => {
  // Empties the book, so that contacts left by an earlier test can't answer for this one.
  await removeCustomer({}, { multi: true });
  await addCustomerData([stored]);
  const { page, sent } = open(opened);
  await act(async () => {}); // the book answers
  await act(async () => page.current.save());
  expect(sent).toMatchObject([saved]);
});

// The book knows this customer by the number ending in 78. Once the form says 79, there is neither
// an id nor a matching number, so pressing the mark must send nothing.
test('without an id, a corrected number keeps the customer of the old one from being marked', async () => {
  await removeCustomer({}, { multi: true });
  await addCustomerData([plain]);
  const { page, sent } = open(noted);
  await act(async () => page.current.change({ recipientMobile: '13912345679' }));
  await act(async () => page.current.setStatus(-1));
  expect(sent).toEqual([]);
});
