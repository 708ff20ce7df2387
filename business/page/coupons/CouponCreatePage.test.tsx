/*
 * Runs the creation form against a small fake server that keeps the created coupons in an array.
 * The tests type and press as a user would, then check the toast and what reached the server. They
 * cover a retry after a lost reply and amounts emptied by a change of type.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { ToastView } from '@/common/components/page/ToastView';
import { createActivityAction } from './couponApi';
import CouponCreatePage from './CouponCreatePage';

/**
 * Jest lifts `jest.mock` calls above the imports and lets their factories use outer variables only
 * if the name begins with "mock", in any case. `MockText` is named for the same reason.
 */
const mockAsk = jest.fn();
const MockText = Text;
jest.mock('./formRows', () => ({
  ...jest.requireActual('./formRows'),
  /** Its second code is picked with a press. */
  CodeRow: ({ title, onChoose }: { title: string; onChoose: (code: number) => void }) => (
    <MockText onPress={() => onChoose(2)}>{title}</MockText>
  ),
}));
jest.mock('@/app/hooks/useAsk', () => ({ useAsk: () => mockAsk }));
jest.mock('react-native-keychain', () => ({}));
jest.mock('@/app/voice/clickRecord');
jest.mock('@/app/navigation/useClosePage', () => ({ useClosePage: () => () => {} }));

/**
 * The fake server's list: creations are added here, and queries are answered from it.
 */
const created: { conponMoney: number }[] = [];
let isReplyLost = false;

beforeEach(() => {
  jest.useFakeTimers();
  created.length = 0;
  mockAsk.mockImplementation(async (action, request) => {
    if (action !== createActivityAction) return { data: created };
    // Recorded before the error is thrown, so the coupon exists although its sender hears nothing.
    created.push(request);
    if (isReplyLost) throw new Error('网络连接异常', { cause: 'no reply' });
  });
  render(
    <Provider store={createStoreWithDevTool(rootReducer) as unknown as Store}>
      <CouponCreatePage />
      <ToastView />
    </Provider>,
  );
});

/**
 * Focus comes first because it empties the box and sets its old text aside. No blur follows, so
 * the box still has the focus at the next press.
 */
const type = (label: string, text: string) => {
  fireEvent(screen.getByLabelText(label), 'focus');
  fireEvent.changeText(screen.getByLabelText(label), text);
};
/**
 * A second of fake time lets the pending promises settle and runs the page's delayed closing.
 */
const press = async (text: string) => {
  fireEvent.press(screen.getByText(text));
  await act(() => jest.advanceTimersByTimeAsync(1000));
};

// The first press creates 15 and loses the reply. The second finds it listed, so neither 1.5 nor
// 15 is sent; only the message differs.
test.each([
  ['1.5', '上次提交的优惠券已创建，本次修改未提交'],
  ['15', '优惠券创建成功'],
])('a coupon whose reply was lost is the only one, also with %s typed now', async (amount, told) => {
  isReplyLost = true;
  type('满 ￥', '20');
  type('减 ￥', '15');
  await press('提交');
  isReplyLost = false;
  type('减 ￥', amount);
  await press('提交');
  screen.getByText(told);
  expect(created).toEqual([expect.objectContaining({ conponMoney: 15 })]);
});

// Choosing code 2 must drop the 20. The later focus then sets aside an empty text, which must not
// count as an amount either.
test('a box that was emptied by another type counts as empty, also when it has or gets the focus', async () => {
  type('减 ￥', '20');
  await press('券类型');
  await press('提交');
  screen.getByText('请输入优惠券价格');
  fireEvent(screen.getByLabelText('立减 ￥'), 'focus');
  await press('提交');
  expect(created).toEqual([]);
});
