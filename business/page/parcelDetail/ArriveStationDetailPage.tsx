/*
 * Shows one arrived parcel and leads to the places where it is corrected. The record handed in
 * supplies the id and dates for the queries, and the sections draw from the parcelDetail that
 * useParcelDetail returns. The number is edited on a sheet in the footer, a company is picked on
 * another page but saved here, and the other edits open pages of their own. Saving a company loads
 * the detail again, and the resend is given the same reload.
 */
import { StyleSheet, Text } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { targetOf, type TargetArgs } from '@/app/navigation/targets';
import type { ExpressCompany } from '@/app/store/companyRecords';
import { useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { ScrollPage } from '@/common/components/page/Page';
import { BarButton } from '@/business/components/parcel/BarButton';
import { useDirectResend } from '@/business/components/parcel/useDirectResend';
import { parcelStatus } from '@/business/domain/codes';
import { modifyParcelInfoAction } from '@/business/domain/parcel/parcelApi';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { arrivalMonth } from './arrivalMonth';
import { ArrivedFacts, ArrivedHandleLog, ArrivedNotices } from './ArrivedSections';
import { Bar } from './BottomBar';
import type { EditTitle } from './editedFields';
import { NumberSheet } from './NumberSheet';
import { useNumberEditor } from './useNumberEditor';
import { useParcelDetail } from './useParcelDetail';

/**
 * Parcels in these states get no bottom bar, and so no button to resend the notice. The unknown[]
 * type lets includes take a status of any declared type, but the comparison stays strict.
 */
const withoutBar: readonly unknown[] = [parcelStatus.pickup, parcelStatus.unusual, parcelStatus.rejectPickup];

/** One parcel of the data centre's lists, all on one page. It can be corrected until it is picked up. */
export default function ArriveStationDetailPage({ detailData }: { detailData: ParcelRecord }) {
  const { parcelId, arriveTimestamp, lastTimestamp } = detailData;
  // An empty HHmm falls back to the arrival month as well, which is why this is || and not ??.
  const { detail, parcelDetail, hasFailed, noticeInfo, handleList, pic } = useParcelDetail(
    { detailData },
    { date: detailData.HHmm || arrivalMonth(arriveTimestamp), arriveDate: detailData.arriveTime },
  );
  const stationId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  // Besides numPress, which opens the editing from the facts, this result carries the props that
  // NumberSheet gets by spreading.
  const number = useNumberEditor(detail, parcelDetail, lastTimestamp, '请输入有效的运单号~');
  const resend = useDirectResend([parcelId], { reload: detail.getDetail, toast: '重发成功~' });
  // Handed to the company page as its callback, so the saving belongs to this page. The detail is
  // asked for again after the request has gone through, so that the row shows the new company.
  const changeCompany = useSubmit(async ({ companyId, companyName }: ExpressCompany) => {
    await ask(modifyParcelInfoAction, {
      companyId,
      companyName,
      stationId,
      date: arrivalMonth(lastTimestamp),
      parcelId,
    });
    detail.getDetail();
  });

  const open = (...target: TargetArgs) => void pushTo(targetOf(...target));
  // These have the shape that ArrivedFacts takes as edits. A picked-up parcel gets undefined in
  // their place, and its rows then can't be pressed.
  const edits = {
    code: number.numPress,
    company: () => open('ExpressCompanyPage', { selectCallBack: changeCompany }),
    courier: () => open('ExpModifyMemberPage', { companyId: parcelDetail?.companyId ?? '', parcelId }),
    way: () =>
      open('TakeGoodsTypePage', { parcelId, lastTimestamp: arriveTimestamp, sendType: parcelDetail?.sendType }),
    text: (title: EditTitle, content = '') => open('Edit', { title, content, parcelId, lastTimestamp }),
  };

  // The bar, the facts and the notices wait for parcelDetail, so nothing is offered for a parcel
  // whose status isn't known yet. The offline notice needs both a failure and no detail: a parcel
  // already in view is not covered by it. The handling log stands outside these conditions, as it
  // hides itself when its list is empty.
  return (
    <ScrollPage
      title="包裹详情"
      footer={
        <>
          {parcelDetail && !withoutBar.includes(parcelDetail.parcelStatus) && (
            <Bar>
              <Text style={styles.lockers} role="button" aria-disabled>
                转到快递柜
              </Text>
              <BarButton title="重发通知" look="filled" onPress={resend} />
            </Bar>
          )}
          <NumberSheet {...number} isShortAfterShelf />
        </>
      }
    >
      <ListEmptyComponent kind="offline" whenRender={hasFailed && !parcelDetail} onRetry={detail.getDetail} />
      {parcelDetail && (
        <>
          <ArrivedFacts
            parcel={parcelDetail}
            noticeInfo={noticeInfo}
            edits={parcelDetail.parcelStatus === parcelStatus.pickup ? undefined : edits}
          />
          <ArrivedNotices
            noticeInfo={noticeInfo}
            morePress={() => open('NoticeDetailPage', { noticeInfo, parcelId })}
          />
        </>
      )}
      <ArrivedHandleLog
        handleList={handleList}
        picUrl={pic.picUrl}
        photoPress={() => open('PicInfoPage', { urls: pic })}
      />
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  lockers: { paddingHorizontal: 15, fontSize: 14, lineHeight: 20, color: ThemeColors.lightAssistColor },
});
