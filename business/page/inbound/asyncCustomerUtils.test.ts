/*
 * Runs the update against the contact book itself, with only the request transport mocked, and
 * compares what is stored after each step.
 */
import { addCustomerData, findCustomerByName, removeCustomer } from '@/business/domain/contactBook/contactBook';
import { asyncCustomerUtils } from './asyncCustomerUtils';

jest.mock('@/app/request/transport');

const userId = 7;
const mobile = '13812345678';
/**
 * Leaves out `_id`, which the book assigns, so that whole contacts can be compared.
 */
const stored = async () => (await findCustomerByName({})).map(({ _id, ...contact }) => contact);

test('a saved parcel adds its recipient, or gives a known one the new name', async () => {
  await removeCustomer({}, { multi: true });
  const courier = { userId, recipientMobile: mobile, recipientName: '李师傅', customerType: 2 };
  await addCustomerData(courier);
  // Neither a masked phone nor a missing one may write anything.
  await asyncCustomerUtils({ recipientMobile: '138****5678', recipientName: '陈志远', userId });
  await asyncCustomerUtils({ recipientName: '陈志远', userId });
  expect(await stored()).toEqual([courier]);

  // The courier with this phone doesn't count as its customer, so a second contact is added beside
  // him.
  await asyncCustomerUtils({ recipientMobile: mobile, userId });
  expect(await stored()).toEqual([courier, { userId, recipientMobile: mobile, recipientName: '', customerType: 1 }]);
  await removeCustomer({ customerType: 1 });

  await addCustomerData({
    userId,
    recipientMobile: mobile,
    recipientName: '陈志远',
    customerType: 1,
    status: 2,
    recipientLabel: '老人',
  });
  // Only the name changes; status and label survive.
  await asyncCustomerUtils({ recipientMobile: mobile, recipientName: '陈远', userId });
  expect(await stored()).toEqual([
    courier,
    { userId, recipientMobile: mobile, recipientName: '陈远', customerType: 1, status: 2, recipientLabel: '老人' },
  ]);
});
