/*
 * Lists the station's couriers with the waybill form each one uses, and opens the settings of the
 * one tapped. The list is read again on each appearance, so a form changed on PrintSettingPage
 * shows on return.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { labelOf } from '@/business/domain/sendOrder/codes';
import { getExpressStationListPrintSetAction } from '@/business/domain/sendOrder/onlineExpressApi';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { ScrollPage } from '@/common/components/page/Page';
import { SettingGroup } from '@/common/components/rows/SettingGroup';

/** The waybill form of each courier. */
export default function PrintModalSetPage() {
  const ask = useAsk();
  const stationId = useStationId();
  const { pushTo } = useNavigation();
  const { data, hasFailed, reload } = useLoad(() => ask(getExpressStationListPrintSetAction, { stationId }), {
    onEachAppear: true,
  });
  // No rows can mean still loading, failed or none at all; EmptyRecords gets the reply and the
  // failure flag to tell these apart.
  const rows = (data ?? []).map(info => ({
    title: info.expressName,
    value: labelOf({ 0: '两联单', 1: '一联单' }, info.selectSendListType),
    // The whole record travels along, as the next page takes its expressId from it.
    onPress: () => void pushTo({ page: 'PrintSettingPage', params: { info } }),
  }));
  return (
    <ScrollPage title="打印模版设置">
      {rows.length ? (
        <SettingGroup rows={rows} />
      ) : (
        <EmptyRecords records={{ hasFailed, reply: data }} onRetry={reload} />
      )}
    </ScrollPage>
  );
}
