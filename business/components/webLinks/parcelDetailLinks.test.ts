import { settings } from '@/settings';
import { parcelOfLink } from './parcelDetailLinks';

const prefix = settings.parcelDetailLinkPrefix;

test.each([
  [`${prefix}?id=17,202603`, { parcelId: '17', HHmm: '202603' }],
  [`${prefix}?id=17`, { parcelId: '17', HHmm: '' }],
  [`${prefix}?id=17,202603=9,1`, { parcelId: '17', HHmm: '202603' }],
  [prefix, { parcelId: '', HHmm: '' }],
  [`https://other.example/?to=${prefix}`, undefined],
])('%s names %j', (url, parcel) => expect(parcelOfLink(url)).toEqual(parcel));
