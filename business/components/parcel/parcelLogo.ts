import type { ExpressCompany } from '@/app/store/companyRecords';
import { getBrandLogo } from '@/business/domain/companyLogo';
import type { Id } from '@/business/domain/types/ids';

type Companies = readonly ExpressCompany[];

const placesOf = new WeakMap<Companies, Map<string, number>>();

/** Where each company stands in the list, by its id and by its name. */
function indexOf(companies: Companies) {
  const known = placesOf.get(companies);
  if (known) return known;
  const places = new Map<string, number>();
  companies.forEach(({ companyId, companyName }, place) => {
    for (const key of [`id ${companyId}`, `name ${companyName}`]) if (!places.has(key)) places.set(key, place);
  });
  placesOf.set(companies, places);
  return places;
}

/** The badge of a parcel's express company, for `CourierBadge`. Lists with thousands of rows ask for it again and again. */
export function parcelLogo(
  { companyId, companyName, comId }: { companyId?: Id; companyName?: string; comId?: Id },
  companies: Companies,
) {
  const places = indexOf(companies);
  const found = [`id ${companyId}`, `name ${companyName}`, `id ${Number(comId)}`].flatMap(key => places.get(key) ?? []);
  return getBrandLogo(companies[Math.min(...found)]?.acPinyin);
}
