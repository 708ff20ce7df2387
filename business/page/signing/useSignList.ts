/*
 * Finds parcels by brand, days and upload state, keeps the ticked ones and signs for them. The
 * brands load first, and the first search waits for them because it needs a brand. From then on a
 * change of filter or days triggers a new search through one effect. Signing sends the ticked
 * parcels under the current brand and then reloads the list, so the brand and the rows must belong
 * together at all times.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useGate } from '@/app/hooks/useGate';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import { joinIds } from '@/business/domain/parcel/outStore';
import { signNoOutputGoodsAction, signNoOutputGoodsListAction } from '@/business/domain/parcel/parcelApi';
import { queryStationRegisterAction } from '@/business/domain/setting/configApi';
import type { SignNoOutputQuery } from '@/business/domain/types/parcel';
import { Toast } from '@/common/base/toast';
import type { ActionSheetOption } from '@/common/components/dialogs/ActionSheetView';
import { usePagedRecords } from '@/common/components/lists/usePagedRecords';
import { useSelection } from '@/common/components/lists/useSelection';
import { useDateRange } from '@/common/components/pickers/useDateRange';
import { asSent, givenDays, recentDays, type GivenDays } from '@/business/components/parcel/dayRanges';
import { brandOptions } from './brandOptions';

/** By the number that is sent. */
export const uploadStates = ['未上传', '上传成功', '上传失败', '上传中', '全部'];

/**
 * Status starts as a string and becomes a number once chosen from the menu. Without a
 * selectCompany the default brand applies.
 */
interface Filter {
  status: string | number;
  selectCompany?: ActionSheetOption;
}
type Query = Pick<SignNoOutputQuery, 'status' | 'comId' | 'startDate' | 'endDate'>;

const pageSize = 20;

export const askForBrand = () => Toast.showShortCenter('请先选择快递');

/** The waiting parcels of one brand, and signing for them. */
export function useSignList(given: GivenDays) {
  const stationId = useStationId();
  const ask = useAsk();
  const brands = useLoad(async () => brandOptions(await ask(queryStationRegisterAction, { userId: stationId })));
  // '4' is the place of 全部 in uploadStates, so the list starts unfiltered.
  const [filter, setFilter] = useState<Filter>({ status: '4' });
  // Undefined while the brands are loading, after a failure, and for a station without brands.
  const selectCompany = filter.selectCompany ?? brands.data?.first;
  const remindOfBrand = () => void (selectCompany ?? askForBrand());
  // Days handed over by the opening page go first; otherwise the range comes from recentDays(3).
  const days = useDateRange(() => givenDays(given) ?? recentDays(3), { ...asSent, onChange: remindOfBrand });

  const records = usePagedRecords({
    pageSize,
    keyOf: ({ parcelId }) => parcelId,
    async fetchPage(curPage: string, query: Query) {
      const request = { stationId, ...query, pageSize, curPage };
      // An empty answer counts as a page without rows.
      return { rows: (await ask(signNoOutputGoodsListAction, request))?.resultList ?? [] };
    },
  });
  // As an effect event it reads the latest filter, brand and days without making each of them a
  // trigger.
  const search = useEffectEvent(() => {
    if (!selectCompany) return;
    // The query is a function, so the days are worked out when it is called and not when the
    // search is set up.
    void records.openLive(() => ({ status: filter.status, comId: selectCompany.key, ...days.current() }));
  });
  // Choosing the same brand or state again also searches, since setFilter gets a new object each
  // time.
  useEffect(() => search(), [brands.data, filter, days.choices]);

  // By the record itself, so that rows that come anew come unticked.
  const selection = useSelection(records.data, parcel => parcel);

  const sign = useSubmit(async () => {
    // Covers a press with nothing ticked as well as one without a brand.
    if (!selection.selected.length || !selectCompany) return Toast.showShortCenter('请选择需要做签收的包裹');
    const parcelIds = joinIds(selection.selected);
    // The server's answer is itself the message shown. The reload waits for it, so the list is
    // read after the signing.
    Toast.showShortBottom(await ask(signNoOutputGoodsAction, { stationId, parcelIds, comId: selectCompany.key }));
    await records.reload();
  });
  const pressSign = useGate(sign, 1500);

  const options = brands.data?.options ?? [];
  return {
    records,
    selection,
    days,
    selectCompany,
    brands,
    hasNoBrand: !selectCompany && (brands.hasFailed || brands.data !== undefined),
    companyOpenList: [...options, { name: '取消', key: 'cancel' }],
    isFiltered: uploadStates[Number(filter.status)] !== '全部',
    sign: pressSign,
    // The sheet's cancel row has a key that isn't among the options, so it finds nothing and
    // changes nothing.
    chooseBrand(key: string) {
      const chosen = options.find(option => option.key === key);
      if (!chosen) return;
      records.clear(); // or they could be signed for in the new brand's name
      setFilter({ ...filter, selectCompany: chosen });
    },
    chooseState(status: number) {
      // The state is kept even without a brand, and applies as soon as one is chosen. Status 1
      // marks the filter as on, while 4 switches the mark off.
      setFilter({ ...filter, status });
      remindOfBrand();
    },
  };
}
