import { SearchScreen } from './SearchScreen';

/** Opened from the parcel tab, and for the parcels of one recipient. */
export default function SearchParcelPage({ phoneNumber }: { phoneNumber?: string }) {
  return <SearchScreen phoneNumber={phoneNumber} hasScanner />;
}
