import type { Id } from '@/business/domain/types/ids';
import type { ActionSheetOption } from '@/common/components/dialogs/ActionSheetView';

const usualBrand = { key: '190', name: '极兔快递' };

/** The station's brands with "all others" in second place, and the one that the page opens on. */
export function brandOptions(brands: { companyId: Id; companyName: string }[]) {
  const options: ActionSheetOption[] = brands.map(({ companyId, companyName }) => ({
    key: String(companyId),
    name: companyName,
  }));
  if (options.length) options.splice(1, 0, { key: '0', name: '其他全部快递' });
  return { options, first: options.some(({ key }) => key === usualBrand.key) ? usualBrand : options[0] };
}
