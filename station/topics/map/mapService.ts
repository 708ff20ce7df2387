/*
 * Answers two map lookups, describing a position and suggesting places by keyword, from the
 * made-up town and the stations' regions. Each route wraps its lookup in service, which checks the
 * key, then the position, and only then runs the lookup. A bad key or position gets a reply with
 * its own status instead of an error.
 */
import type { GeocoderReply, SuggestionReply } from '@/business/domain/types/mapService';
import { settings } from '@/settings';
import type { Database } from '@/station/plumbing/database';
import type { Route } from '@/station/plumbing/topic';
import { placesAround, readPoint, regionAt, type Point } from './town';

/**
 * The result is spread after status 0 in the reply, so a status of its own would replace that.
 */
type Lookup = (db: Database, point: Point, query: URLSearchParams) => object;

/**
 * Places take the region of the position asked for, not one of their own. blocks is the reach in
 * each direction: 1 gives 3 * 3 = 9 places, 10 gives 21 * 21 = 441.
 */
function describePlaces(db: Database, point: Point, blocks: number) {
  const region = regionAt(db, point);
  const { province, city, district } = region;
  const places = placesAround(point, blocks).map(place => ({
    ...place,
    ...region,
    address: province + city + district + place.street,
  }));
  return { region, places };
}

function geocode(db: Database, point: Point, query: URLSearchParams): GeocoderReply {
  const { region, places } = describePlaces(db, point, 1);
  // Nine places come back, nearest first, so there is a first one to name in the recommended
  // address.
  const { street, title } = places[0]!;
  return {
    result: {
      ad_info: region,
      formatted_addresses: { recommend: region.district + street + title },
      ...(query.get('get_poi') === '1' && { pois: places }),
    },
  };
}

function suggest(db: Database, point: Point, query: URLSearchParams): SuggestionReply {
  const keyword = query.get('keyword')?.trim();
  const { places } = describePlaces(db, point, 10);
  // A missing or blank keyword gives an empty list, not every place. Matches keep their order by
  // distance.
  return { data: keyword ? places.filter(({ title }) => title.includes(keyword)).slice(0, 10) : [] };
}

const service =
  (lookup: Lookup): Route =>
  ({ db, faults }, { pathname, searchParams }, _request, response) => {
    const answer = () => {
      if (searchParams.get('key') !== settings.mapWebService.key) return { status: 311, message: 'key不正确' };
      // Without a comma the longitude is undefined, which readPoint takes as empty and refuses.
      const point = readPoint(...(searchParams.get('location') ?? '').split(','));
      return point ? { status: 0, ...lookup(db, point, searchParams) } : { status: 310, message: 'location不正确' };
    };
    response.setHeader('access-control-allow-origin', '*');
    return faults.answer([pathname, pathname.slice(1)], response, answer, () => ({ status: 500, message: '服务繁忙' }));
  };

export const mapService = {
  '/ws/geocoder/v1/': service(geocode),
  '/ws/place/v1/suggestion/': service(suggest),
};
