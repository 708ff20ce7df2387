/*
 * Renders a lazily loaded listener beside the sender within one Suspense boundary, and checks that
 * a filter requested before loading ended is still heard.
 */
import { act, render } from '@testing-library/react-native';
import { lazy, Suspense, useEffect } from 'react';
import { View } from 'react-native';
import { onDeviceEvent } from '@/native/events';
import { ParcelFilterSender } from './ParcelFilterSender';

const heard = jest.fn();
let finishLoading = () => {};

function Parcels() {
  useEffect(() => onDeviceEvent('hhh', heard), []);
  return <View />;
}
/**
 * Resolves only when `finishLoading` is called, so the test decides when loading ends.
 */
const loading = new Promise<{ default: typeof Parcels }>(
  resolve => (finishLoading = () => resolve({ default: Parcels })),
);
const LazyParcels = lazy(() => loading);

test('the parcel tab hears what to show although it was still loading when the count was pressed', async () => {
  jest.useFakeTimers();
  render(
    <Suspense fallback={<View />}>
      <LazyParcels />
      <ParcelFilterSender request={{ filter: 2 }} />
    </Suspense>,
  );
  // Ten times the sender's delay: a timer already running would fire now, unheard.
  await act(() => jest.advanceTimersByTimeAsync(1000));
  await act(async () => finishLoading());
  await act(() => jest.advanceTimersByTimeAsync(1000));
  // Exactly one event, so a repeated one fails too.
  expect(heard.mock.calls).toEqual([[2]]);
  jest.useRealTimers();
});
