/*
 * Checks the map service over HTTP on the demo station, and the refusal of impossible shop
 * positions through an app call. The helper get sends the valid key unless a test's own fields
 * replace it.
 */
import type { GeocoderReply, SuggestionReply } from '@/business/domain/types/mapService';
import { settings } from '@/settings';
import { call, station } from '@/station/demoStation';

async function get(path: string, location: string, fields = {}) {
  const query = new URLSearchParams({ location, key: settings.mapWebService.key, ...fields });
  return (await (await fetch(`${station.address}/ws/${path}/?${query}`)).json()) as GeocoderReply & SuggestionReply;
}
const geocode = async (location: string) => (await get('geocoder/v1', location, { get_poi: '1' })).result!;

// The last two positions are far from both cities, which shows that the nearest station is taken
// at any distance.
test.each([
  ['30.2796,120.1268', '浙江省杭州市', '西湖区'],
  ['30.7,104.0', '四川省成都市', '武侯区'],
  ['0,0.0', '四川省成都市', '武侯区'],
  ['-33.9,151.2', '浙江省杭州市', '西湖区'],
])('%s lies in the region of the nearest station, among places of its own', async (location, city, district) => {
  // The closing check lengthens the longitude by a 9. 104.0 becomes 104.09 and reaches other
  // blocks, but 120.1268 and 120.12689 both fall into column 240253, so there it is the distances
  // that differ.
  const result = await geocode(location);
  expect(result.formatted_addresses?.recommend).toMatch(new RegExp(`^${district}.{3}\\d+号`));
  expect(result.pois?.filter(({ address }) => address?.startsWith(city)).length).toBeGreaterThan(4);
  expect(await geocode(location)).toEqual(result);
  expect((await geocode(`${location}9`)).pois).not.toEqual(result.pois);
});

test('suggestions hold the keyword, and a wrong key gets nothing', async () => {
  const suggest = async (fields: object) => (await get('place/v1/suggestion', '30.28,120.12', fields)).data;
  // Looks at the last two characters, where the kind of place stands. Comparing sets also catches
  // an empty answer, which would give an empty set.
  const titles = (await suggest({ keyword: '超市' }))!.map(({ title }) => title.slice(-2));
  expect(new Set(titles)).toEqual(new Set(['超市']));
  expect(await suggest({ keyword: '' })).toEqual([]);
  expect(await suggest({ keyword: '超市', key: 'guessed' })).toBeUndefined();
});

test.each([
  ['', ''],
  ['91', '120'],
  ['30', '1.2.3'],
])('"%s", "%s" is refused as the position of a shop', async (lat, lng) => {
  await expect(call('userApi/updateUserLngLat.do', { lat, lng })).rejects.toThrow('经纬度不正确');
});
