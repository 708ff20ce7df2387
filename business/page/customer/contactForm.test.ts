/*
 * Follows a contact from form to request and from the server's reply into the stored contact book.
 * The book is shared by the tests here, so each uses its own `userId` or cleans up.
 */
import { addCustomerData, findCustomerByName, removeCustomer } from '@/business/domain/contactBook/contactBook';
import { formOf, keepSaved, keepStatus, requestOf, savedOf } from './contactForm';

const contact = {
  id: 5,
  recipientName: '周岚',
  recipientMobile: '13700000001',
  status: 0,
  sendType: 1,
  customerType: 1,
};

// Status 0 is sent as an empty text and -1 as it is; `sendType` becomes a string, with `1` as its
// default.
test.each([
  [{}, { id: undefined, status: '', sendType: '1', isAgreementCustomer: 0, customerType: undefined, address: '' }],
  [
    { ...contact, sendType: 4, isAgreementCustomer: 1 },
    { id: 5, status: '', sendType: '4', isAgreementCustomer: 1 },
  ],
  [
    { ...contact, status: -1 },
    { status: -1, customerType: 1 },
  ],
])('the request of a form (%#)', (opened, sent) => {
  const request = requestOf(formOf({ ...opened, recipientLabel: '常客' }), 7);
  expect(request).toMatchObject(sent);
  expect(request).not.toHaveProperty('recipientLabel');
});

test('a query right after a save finds the new number and not the old; other contacts stay', async () => {
  const withoutId = { userId: 7, recipientMobile: '13700000003' };
  await addCustomerData([{ ...contact, userId: 7 }, { ...contact, userId: 8 }, withoutId]);
  // Not awaited on purpose: the query below must see both the removal and the insertion that were
  // asked for before it. `withoutId` survives because the removal asks for id 5.
  const saving = keepSaved({ ...contact, userId: 7, recipientMobile: '13700000002' }, formOf({ id: 5 }), 7);
  expect(await findCustomerByName({ userId: 7 })).toMatchObject([
    withoutId,
    { recipientMobile: '13700000002', customerType: 1 },
  ]);
  await saving;

  // Id 5 exists for two users; only the one of user 7 may change, and its name must remain.
  await keepStatus(5, -1, 7);
  expect(await findCustomerByName({ id: 5 })).toMatchObject([
    { userId: 8, status: 0 },
    { userId: 7, status: -1, recipientName: '周岚' },
  ]);
});

// Neither reply has a mobile number, so the contact is built from the form, turning `sendType`
// from `'2'` back into 2.
test.each([undefined, {}])('a save that is answered with %p keeps the contact as it was typed', async reply => {
  await addCustomerData([{ ...contact, userId: 9 }]);
  const form = { ...formOf(contact), recipientName: '周小岚', sendType: '2' };
  await keepSaved(savedOf(reply as undefined, form, 9), form, 9);
  expect(await findCustomerByName({ userId: 9 })).toMatchObject([{ ...contact, recipientName: '周小岚', sendType: 2 }]);
  await removeCustomer({ userId: 9 }, { multi: true });
});
