/*
 * Checks which address the picker hands over when the map's lookup and the phone's own position
 * compete. The phone's answer is held back until the map has reported its centre, and then it
 * either arrives or fails. In both cases the looked-up address must be sent, and just once.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { MapWebService } from '@/business/domain/mapWebService';
import { emitDeviceEvent, onDeviceEvent } from '@/native/events';
import { LocationUtils } from '@/native/modules';
import MapLocationPage from './MapLocationPage';

jest.mock('react-native-keychain', () => ({}));
jest.mock('@/app/voice/clickRecord');
jest.mock('@/business/domain/mapWebService');
jest.mock('@/native/MapView', () => ({ QmapView: () => null }));
jest.mock('@/native/modules', () => ({
  LocationUtils: { getLocation: jest.fn() },
  QmapViewManager: { initMapView: jest.fn() },
}));

test.each([
  ['comes late', () => Promise.resolve({ address: '手机所在的地方' })],
  ['fails', () => Promise.reject(new Error('no position'))],
])("the looked-up address is sent once, although the phone's own %s", async (_, answer) => {
  // Replaced by the promise's own resolve on the next line, which runs at once.
  let giveAnswer = () => {};
  const asked = new Promise<void>(resolve => (giveAnswer = resolve));
  // The phone's position stays pending until giveAnswer is called, which puts it after the lookup.
  jest.mocked(LocationUtils.getLocation).mockReturnValue(asked.then<object>(answer) as never);
  jest.mocked(MapWebService.addressAt).mockResolvedValue('学院路5号');
  const heard = jest.fn();
  const stop = onDeviceEvent('location', heard);
  render(
    <Provider store={createStoreWithDevTool(rootReducer) as unknown as Store}>
      <MapLocationPage isFromInfoPage />
    </Provider>,
  );
  await act(async () => emitDeviceEvent('mapCenter', { lat: 30.5, lng: 120.25 }));
  await act(async () => giveAnswer());
  // The second press must send nothing, although the page is still rendered here.
  for (const _press of [1, 2]) await act(async () => fireEvent.press(screen.getByText('确认信息')));
  stop();
  // The map reports numbers and the event carries strings. The key detailAdress is spelled the way
  // the code sends it.
  expect(heard.mock.calls).toEqual([[{ lat: '30.5', lng: '120.25', detailAdress: '学院路5号' }]]);
});
