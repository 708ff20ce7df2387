/*
 * Walks the region cache through a failed request, a first list, an empty reply and an unreadable
 * one, with a set clock and a mocked transport. The steps build on each other through the stored
 * record, so their order matters.
 */
import { fetchAPI } from '@/app/request/transport';
import { getCityJson, getServerCacheCity } from './regionCache';

jest.mock('@/app/request/transport', () => ({ fetchAPI: jest.fn() }));

const hour = 60 * 60 * 1000;
const start = Date.UTC(2026, 11, 26);
const ask = jest.mocked(fetchAPI);
const sentMarks = () => ask.mock.calls.map(([{ params }]) => params?.updateTime);

/**
 * `time` counts milliseconds from `start`; without `reply` the request fails. Earlier calls are
 * cleared first, so an empty result means that nothing was asked.
 */
const openHomeAt = async (time: number, reply?: { cityJson: string; updateTime: string }) => {
  jest.setSystemTime(start + time);
  ask.mockClear();
  if (reply) ask.mockResolvedValue({ e: '200', data: reply });
  else ask.mockRejectedValue(new Error('offline'));
  await getServerCacheCity().catch(() => {});
  return sentMarks();
};
const list = (name: string) => JSON.stringify([{ [name]: [{ 市: ['区'] }] }]);
const firstProvince = () => Object.keys(getCityJson()[0] ?? {})[0];

test('regions are asked for every two hours, and a picker is never left without any', async () => {
  jest.useFakeTimers({ now: start, doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  expect(await openHomeAt(0)).toEqual(['']);
  expect(firstProvince()).toBe('北京市');

  expect(await openHomeAt(1, { cityJson: list('甲省'), updateTime: 'v1' })).toEqual(['']);
  expect(firstProvince()).toBe('甲省');

  // Exactly two hours after the last request still counts as young; one millisecond more asks
  // again.
  expect(await openHomeAt(2 * hour + 1, { cityJson: list('乙省'), updateTime: 'v2' })).toEqual([]);
  expect(await openHomeAt(2 * hour + 2, { cityJson: '[]', updateTime: 'v2' })).toEqual(['v1']); // nothing newer
  expect(firstProvince()).toBe('甲省');

  expect(await openHomeAt(4 * hour + 2, { cityJson: list('乙省'), updateTime: 'v2' })).toEqual([]);
  expect(await openHomeAt(4 * hour + 3, { cityJson: 'no list', updateTime: 'v2' })).toEqual(['v1']);
  // The unreadable reply threw before anything was stored, so the next call asks again at once.
  expect(await openHomeAt(4 * hour + 4, { cityJson: list('乙省'), updateTime: 'v2' })).toEqual(['v1']);
  expect(firstProvince()).toBe('乙省');
});
