/*
 * Checks that a withdrawal answered while its page is closed is remembered, and is shown once when
 * a later look at the account proves it. One mutable object, `mockPage`, serves as both the open
 * check and the navigation.
 */
import { renderHook } from '@testing-library/react-native';
import { useUnansweredWithdrawal } from './useUnansweredWithdrawal';

/**
 * Jest lifts `jest.mock` above the imports and lets a factory use an outer variable only if its
 * name begins with `mock`.
 */
const mockPage = { isOpen: true, pushTo: jest.fn() };
jest.mock('@/app/navigation/hooks', () => ({ useIsOpen: () => () => mockPage.isOpen, useNavigation: () => mockPage }));
jest.mock('@/app/store/hooks', () => ({ useStationId: () => 1001 }));

test('a withdrawal whose page was left before the reply shows its success on the page below, once', async () => {
  const { current: unanswered } = renderHook(useUnansweredWithdrawal).result;
  const withdrawal = { amount: 60, serviceCharge: 0, bankCard: '138****0001' };
  mockPage.isOpen = false;
  await unanswered.file(withdrawal, { withdrawalsMoney: 0 }, async () => {});
  expect(mockPage.pushTo).not.toHaveBeenCalled();

  mockPage.isOpen = true;
  // The account now has 60 more on its way than the 0 it was filed with, which is just the amount.
  expect(await unanswered.findIn({ withdrawalsMoney: 60 })).toBe(true);
  expect(mockPage.pushTo).toHaveBeenCalledWith({ page: 'WithdrawalSuccessPage', params: withdrawal });
  expect(await unanswered.findIn({ withdrawalsMoney: 60 })).toBe(false);
});
