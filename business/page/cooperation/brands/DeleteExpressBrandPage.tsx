/*
 * Lets the user tick brands that the station works with and deletes them after a confirmation.
 * `BrandChoicePage` loads and ticks them, `submit` turns away an empty choice and asks, and
 * `remove` sends the ids in one request. After a successful reply the inbound pages' brands are
 * refreshed and the page closes.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useStationId } from '@/app/store/hooks';
import { queryAlreadyCooperationAction, removeAction } from '@/business/domain/company/companyApi';
import type { CooperationBrand } from '@/business/domain/types/cooperation';
import { AppAlert, Toast } from '@/common/base/toast';
import { BrandChoicePage } from './BrandChoicePage';
import { useRefreshBrands } from './useRefreshBrands';

export default function DeleteExpressBrandPage() {
  const stationId = useStationId();
  const ask = useAsk();
  const refreshBrands = useRefreshBrands();
  const close = useClosePage();

  const remove = useSubmit(async (brands: CooperationBrand[]) => {
    await ask(removeAction, { stationId, expressList: brands.map(({ expressId }) => ({ expressId })) });
    refreshBrands();
    Toast.showShortCenter('删除成功~');
    // The page closes 300 ms after the toast is shown; the submit itself ends with 'done' without
    // waiting for that.
    setTimeout(close, 300);
    return 'done';
  });
  const submit = (brands: CooperationBrand[]) => {
    if (!brands.length) return Toast.showShortCenter('请选择要删除的合作快递品牌～');
    AppAlert.alert('', '删除后相应快递品牌不可入库,确定删除？', [
      { text: '取消' },
      { text: '确定', onPress: () => remove(brands) },
    ]);
  };
  return (
    <BrandChoicePage
      title="删除合作快递品牌"
      submitTitle="确定删除"
      load={() => ask(queryAlreadyCooperationAction, { stationId })}
      onSubmit={submit}
    />
  );
}
