import { act, renderHook } from '@testing-library/react-native';
import { setToastView } from '@/common/base/toast';
import { smsCountEstimate, useResendNotice } from './useResendNotice';

const mockAsk = jest.fn();
jest.mock('@/app/hooks/useAsk', () => ({ useAsk: () => mockAsk }));
jest.mock('@/app/store/hooks', () => ({ useAppSelector: () => ({ userId: 1001 }) }));

const choice = { arriveSendType: 1, smsSend: true, wechatSend: true, voiceSend: false } as const;

test.each([
  ['an arrival notice ignores the reminder’s channels', 0, { voiceSend: true }, 2],
  ['a reminder', 1, {}, 2],
  ['by voice too', 1, { voiceSend: true }, 3],
  ['by voice alone', 1, { voiceSend: true, smsSend: false }, 1],
  ['by WeChat alone', 1, { smsSend: false }, 2],
])('messages for each parcel: %s', (_, topMenuFilterIndex, channels, count) => {
  expect(smsCountEstimate('字'.repeat(71), { ...choice, ...channels, topMenuFilterIndex })).toBe(count);
});

const noReply = () => Promise.reject(new Error('网络连接异常', { cause: 'no reply' }));

test.each([
  ['sent', async () => {}, '操作成功~', 0],
  ['sent, as far as anybody knows', noReply, '没有收到回复，通知可能已发出', 1],
  ['refused', () => Promise.reject(new Error('系统繁忙')), undefined, 0],
])('notices that were %s: what the list tells', async (_, send, told, reloads) => {
  const toasts: string[] = [];
  setToastView(text => toasts.push(text));
  const reload = jest.fn();
  const { result } = renderHook(() =>
    useResendNotice({ parcelIds: [7], reload, onSent: () => {}, toast: '操作成功~' }),
  );
  mockAsk.mockImplementation(send);
  await act(async () => result.current.dialog.onConfirm());
  await new Promise(resolve => setTimeout(resolve, 150)); // a toast comes a moment later
  expect([toasts.at(-1), reload.mock.calls.length]).toEqual([told, reloads]);
});

test("the dialog never shows the other kind's text, and asks again for one that was lost", async () => {
  const { result } = renderHook(() => useResendNotice({ parcelIds: [7] }));
  const after = async (answer: () => Promise<unknown>, press: () => void) => {
    mockAsk.mockImplementation(answer);
    await act(async () => press());
    return result.current.dialog.smsTemplate;
  };
  const text = (templateContent: string) => async () => ({ templateContent });
  expect(await after(noReply, () => result.current.open())).toBe('');
  expect(await after(text('到站'), () => result.current.open())).toContain('到站');
  expect(await after(noReply, () => result.current.dialog.chooseKind(1))).toBe('');
  expect(await after(text('催提'), () => result.current.open())).toContain('催提');
});
