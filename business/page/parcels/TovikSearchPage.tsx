import { SearchScreen } from './SearchScreen';

/** Opened by links of the server. */
export default function TovikSearchPage() {
  return <SearchScreen hasTabs />;
}
