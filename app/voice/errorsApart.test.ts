/*
 * Sends phrases through `errorsApart` on fake timers and notes when each is spoken: errors keep
 * 700 ms apart, while "中通" passes at once.
 */
import { errorsApart } from './errorsApart';

test('no error is spoken over another, and no other phrase waits for one', async () => {
  jest.useFakeTimers();
  const heard: [string, number][] = [];
  const start = Date.now();
  const speak = errorsApart(async phrase => heard.push([phrase, Date.now() - start]) > 0);
  for (const phrase of ['错误', '错误', '中通', '错误']) void speak(phrase);
  await jest.advanceTimersByTimeAsync(3000);
  void speak('错误');
  expect(heard).toEqual([
    ['错误', 0],
    ['中通', 0],
    ['错误', 700],
    ['错误', 1400],
    ['错误', 3000],
  ]);
  jest.useRealTimers();
});
