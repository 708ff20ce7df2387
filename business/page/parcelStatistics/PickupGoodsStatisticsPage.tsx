/*
 * Loads the number of parcels per company for one state and month and shows a row for each. A tap
 * hands company, month, state and count on to `PickUpStatisticsDetailPage`, which lists the
 * parcels themselves. With no rows to show, a notice with a retry takes their place.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { monthWindow, type ChosenMonth } from '@/business/components/parcel/dayRanges';
import { countCompanyParcelAction } from '@/business/domain/parcel/dataApi';

/** How many parcels of each company were in one state in a month. */
export default function PickupGoodsStatisticsPage({
  parcelStatus,
  selectYear,
  selectMonth,
}: ChosenMonth & { parcelStatus: number }) {
  const stationId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  const month = { selectYear, selectMonth };
  // An answer without a list becomes an empty one, so `data` stays undefined only while nothing
  // has been loaded.
  const { data, hasFailed, reload } = useLoad(
    async () => (await ask(countCompanyParcelAction, { stationId, parcelStatus, ...monthWindow(month) })) ?? [],
  );
  // A company without a count is shown with 0. The empty notice appears both for an empty answer
  // and for none yet, and gets `hasFailed` and `data` to tell these cases apart.
  return (
    <ScrollPage title="统计">
      <SettingGroup
        rows={(data ?? []).map(({ companyId, companyName: navName, count = 0 }) => ({
          title: navName,
          value: `${count}件`,
          // The count goes along because the next page puts it in its title and doesn't work it
          // out.
          onPress: () =>
            void pushTo({
              page: 'PickUpStatisticsDetailPage',
              params: { companyId, ...month, navName, count, parcelStatus },
            }),
        }))}
      />
      {!data?.length && (
        <EmptyRecords
          records={{ hasFailed, reply: data }}
          emptyTitle="暂无数据~"
          emptyKind="records"
          onRetry={reload}
        />
      )}
    </ScrollPage>
  );
}
