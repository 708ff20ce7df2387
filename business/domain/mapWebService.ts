import { mapValues } from 'es-toolkit/object';
import { getThirdApi } from '@/app/request/transport';
import { settings } from '@/settings';
import type { GeocoderReply, Region, ServicePlace, SuggestionReply } from './types/mapService';

export interface MapPoint {
  lat: number | string;
  lng: number | string;
}

export interface MapPlace {
  title: string;
  /** Metres from the position that was asked about. */
  distance?: number;
  /** Without province and city. */
  address: string;
  id: string;
}

function get<Reply>(path: string, { lat, lng }: MapPoint, fields: Record<string, string> = {}) {
  const { host, key } = settings.mapWebService;
  return getThirdApi<Reply>({
    url: (host.includes('://') ? host : `https://${host}`) + path,
    params: mapValues({ location: `${lat},${lng}`, key, ...fields }, value => encodeURIComponent(value)),
    shouldHandleError: false,
  });
}

const placeOf = ({ title, _distance, address = '', id }: ServicePlace, { province = '', city = '' }: Region = {}) => ({
  title,
  distance: _distance,
  address: address.replace(province, '').replace(city, ''),
  id,
});

/** The outside service that names addresses and places. A call fails when no reply comes, after the usual toast. */
export const MapWebService = {
  /** The address at a point, without its district; undefined where the service knows none. */
  async addressAt(point: MapPoint) {
    const { result } = (await get<GeocoderReply>('/ws/geocoder/v1/', point)) ?? {};
    const recommend = result?.formatted_addresses?.recommend;
    return recommend ? recommend.replace(result.ad_info?.district ?? '', '') : undefined;
  },

  async placesNear(point: MapPoint): Promise<MapPlace[]> {
    const { result } = (await get<GeocoderReply>('/ws/geocoder/v1/', point, { get_poi: '1' })) ?? {};
    return result?.pois?.map(place => placeOf(place, result.ad_info)) ?? [];
  },

  async suggestPlaces(point: MapPoint, keyword: string): Promise<MapPlace[]> {
    const { data } = (await get<SuggestionReply>('/ws/place/v1/suggestion/', point, { keyword, policy: '1' })) ?? {};
    return data?.map(place => placeOf(place, place)) ?? [];
  },
};
