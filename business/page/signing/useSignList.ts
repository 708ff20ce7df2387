import { useEffect, useEffectEvent, useState } from 'react';
import { getDateSub } from '@/app/format/dates';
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
import { useDateRange, type DateRange } from '@/common/components/pickers/useDateRange';
import { brandOptions } from './brandOptions';

/** By the number that is sent. */
export const uploadStates = ['未上传', '上传成功', '上传失败', '上传中', '全部'];

interface Filter {
  status: string | number;
  selectCompany?: ActionSheetOption;
}
type Query = Pick<SignNoOutputQuery, 'status' | 'comId' | 'startDate' | 'endDate'>;

const pageSize = 20;
const format = 'YYYYMMDD';
const daysAgo = (days: number) => getDateSub({ num: -days, format });

export const askForBrand = () => Toast.showShortCenter('请先选择快递');

/** The waiting parcels of one brand, and signing for them. */
export function useSignList({ startDate, endDate }: Partial<DateRange>) {
  const stationId = useStationId();
  const ask = useAsk();
  const brands = useLoad(async () => brandOptions(await ask(queryStationRegisterAction, { userId: stationId })));
  const [filter, setFilter] = useState<Filter>({ status: '4' });
  const selectCompany = filter.selectCompany ?? brands.data?.first;
  const remindOfBrand = () => void (selectCompany ?? askForBrand());
  const { range, openCalendar } = useDateRange(
    () => ({ startDate: startDate || daysAgo(2), endDate: endDate || daysAgo(0) }),
    { format, onChange: remindOfBrand },
  );

  const records = usePagedRecords({
    pageSize,
    keyOf: ({ parcelId }) => parcelId,
    fetchPage: async (curPage: string, query: Query) => ({
      rows: (await ask(signNoOutputGoodsListAction, { stationId, ...query, pageSize, curPage }))?.resultList ?? [],
    }),
  });
  const search = useEffectEvent(() => {
    if (selectCompany) void records.open({ status: filter.status, comId: selectCompany.key, ...range });
  });
  useEffect(() => search(), [brands.data, filter, range]);

  // By the record itself, so that rows that come anew come unticked.
  const selection = useSelection(records.data, parcel => parcel);

  const sign = useSubmit(async () => {
    if (!selection.selected.length || !selectCompany) return Toast.showShortCenter('请选择需要做签收的包裹');
    const parcelIds = joinIds(selection.selected);
    Toast.showShortBottom(await ask(signNoOutputGoodsAction, { stationId, parcelIds, comId: selectCompany.key }));
    await records.reload();
  });
  const pressSign = useGate(sign, 1500);

  const options = brands.data?.options ?? [];
  return {
    records,
    selection,
    range,
    openCalendar,
    selectCompany,
    hasNoBrand: !selectCompany && (brands.hasFailed || brands.data !== undefined),
    companyOpenList: [...options, { name: '取消', key: 'cancel' }],
    isFiltered: uploadStates[Number(filter.status)] !== '全部',
    sign: pressSign,
    chooseBrand(key: string) {
      const chosen = options.find(option => option.key === key);
      if (chosen) setFilter({ ...filter, selectCompany: chosen });
    },
    chooseState(status: number) {
      setFilter({ ...filter, status });
      remindOfBrand();
    },
  };
}
