/*
 * Checks how replies of the map service become addresses and places, and which URL a question goes
 * to. Only `fetch` is replaced, so the request code above it runs as usual. The replaced `fetch`
 * and settings are put back after each test.
 */
import { settings } from '@/settings';
import { MapWebService } from './mapWebService';

const point = { lat: 30.25, lng: 120.16 };
const region = { province: '浙江省', city: '杭州市', district: '西湖区' };
const place = { title: '幸福里', _distance: 35, address: '浙江省杭州市西湖区文三路8号', id: '7' };
const shown = { title: '幸福里', distance: 35, address: '西湖区文三路8号', id: '7' };

/**
 * Makes a new Response for each call, because a body can be read only once and a test asks several
 * times.
 */
const answer = (reply: object) =>
  jest.spyOn(globalThis, 'fetch').mockImplementation(() => Promise.resolve(new Response(JSON.stringify(reply))));
afterEach(() => jest.restoreAllMocks());

test('addresses lose their district, places their province and city', async () => {
  answer({
    result: { ad_info: region, formatted_addresses: { recommend: '西湖区西湖区政府旁' }, pois: [place] },
    data: [{ ...place, ...region }],
  });
  // Only the first 西湖区 goes, since `replace` with a text changes one occurrence.
  expect(await MapWebService.addressAt(point)).toBe('西湖区政府旁');
  expect(await MapWebService.placesNear(point)).toEqual([shown]);
  expect(await MapWebService.suggestPlaces(point, '幸')).toEqual([shown]);
});

test('a bare host is asked over TLS, typed text stays one value, and a refused key gives nothing', async () => {
  const fetch = answer({ status: 311 });
  jest.replaceProperty(settings, 'mapWebService', { host: 'map.example', key: 'K' });
  expect(await MapWebService.suggestPlaces(point, 'a&key=b')).toEqual([]);
  expect(fetch.mock.lastCall?.[0]).toBe(
    'https://map.example/ws/place/v1/suggestion/?location=30.25%2C120.16&key=K&keyword=a%26key%3Db&policy=1',
  );
  expect([await MapWebService.addressAt(point), await MapWebService.placesNear(point)]).toEqual([undefined, []]);
});
