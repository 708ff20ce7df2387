/*
 * Tests the hook together with the real `SpeechListener`; only the native speech functions are
 * mocked. Recognised text arrives as device events, and fake timers step through the second
 * between closing the dialog and stopping the recogniser. The cases concern who may still hear or
 * stop something after a finish, a new start or an unmount.
 */
import { act, renderHook } from '@testing-library/react-native';
import { emitDeviceEvent } from '@/native/events';
import { stopRecognition } from '@/native/speech';
import { useSpeech } from './useSpeech';

jest.mock('@/native/speech');
jest.useFakeTimers();

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const say = (value: string) => act(() => emitDeviceEvent('onSpeechRecognitionText', JSON.stringify({ value })));

async function listen() {
  // Resets the call count too, so a second `listen` in one test counts stops afresh.
  jest.mocked(stopRecognition).mockReset().mockResolvedValue('{"sentence":"杭州市西湖区"}');
  const heard: string[] = [];
  const hear = (text: string) => void heard.push(text);
  const hook = renderHook(() => useSpeech('noCheck'));
  await act(() => hook.result.current.start(hear));
  return { ...hook, heard, hear };
}

test('the final sentence follows a second after the dialog has closed, and nothing after it', async () => {
  const { result, heard, hear } = await listen();
  say('杭州');
  act(() => result.current.finish(hear));
  expect(result.current.dialog.visible).toBe(false);
  await wait(999);
  expect(heard).toEqual(['杭州']);
  await wait(1);
  // The listeners were removed when the recogniser stopped, so this text reaches nobody.
  say('太晚了');
  expect(heard).toEqual(['杭州', '杭州市西湖区']);
});

test('a stop that is still due spares the next speech, which ends with its component', async () => {
  const { result, heard, hear, unmount } = await listen();
  act(() => result.current.stop());
  await act(() => result.current.start(hear));
  // Twice the delay of the stop, which the second start has cancelled.
  await wait(2000);
  say('宁波');
  expect(stopRecognition).not.toHaveBeenCalled();
  unmount();
  say('太晚了');
  expect(heard).toEqual(['宁波']);
  expect(stopRecognition).toHaveBeenCalledTimes(1);
});

test('the next speech keeps the recogniser, whoever listened before', async () => {
  const sender = await listen();
  act(() => sender.result.current.finish(sender.hear));
  const receiver = await listen();
  await wait(2000);
  // The sender lost the recogniser when the receiver started, so its unmount must not stop the
  // receiver's speech.
  sender.unmount();
  say('宁波');
  expect([sender.heard, receiver.heard]).toEqual([[], ['宁波']]);
  expect(stopRecognition).not.toHaveBeenCalled();
});
