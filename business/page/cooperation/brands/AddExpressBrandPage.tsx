/*
 * Offers brands to add to the station's cooperation and sends the ticked ones in one request.
 * `BrandChoicePage` loads and ticks them, then `submit` settles the question of the collection
 * service before `add` runs: if no ticked brand can have it, they are added straight away,
 * otherwise an alert asks first. After a successful reply the inbound pages' brands are refreshed
 * and the page closes.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useStationId } from '@/app/store/hooks';
import { addAction, queryAddCooperationAction } from '@/business/domain/company/companyApi';
import type { CooperationBrand } from '@/business/domain/types/cooperation';
import { AppAlert, Toast } from '@/common/base/toast';
import { BrandChoicePage } from './BrandChoicePage';
import { collectionOffer } from './docking';
import { useRefreshBrands } from './useRefreshBrands';

export default function AddExpressBrandPage() {
  const stationId = useStationId();
  const ask = useAsk();
  const refreshBrands = useRefreshBrands();
  const close = useClosePage();

  // `isJoin` is the text '0' when no question was asked, and the number 0 or 1 when the user has
  // answered the alert.
  const add = useSubmit(async (brands: CooperationBrand[], isJoin: 0 | 1 | '0') => {
    const expressList = brands.map(({ expressId, expressName }) => ({ expressId, expressName }));
    await ask(addAction, { stationId, expressList, isJoin });
    Toast.showShortCenter('新增成功～');
    refreshBrands();
    close();
    return 'done';
  });
  const submit = (brands: CooperationBrand[]) => {
    if (!brands.length) return Toast.showShortCenter('请选择要添加的合作快递品牌～');
    const names = collectionOffer(brands);
    if (!names) return add(brands, '0');
    AppAlert.alert(
      '',
      `您添加的合作快递品牌中，${names}可开通快递代收功能。开通后，通过入库或出库操作即完成时效考核，是否立即开通？`,
      [
        { text: '暂不开通', onPress: () => add(brands, 0) },
        { text: '立即开通', onPress: () => add(brands, 1) },
      ],
    );
  };
  return (
    <BrandChoicePage
      title="增加合作快递品牌"
      submitTitle="确定增加"
      load={() => ask(queryAddCooperationAction, { stationId })}
      isFixed={({ isCheck }) => Number(isCheck) === 1}
      onSubmit={submit}
    />
  );
}
