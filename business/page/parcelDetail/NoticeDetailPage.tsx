/*
 * Shows the result of each notice channel and the log of notices for one parcel, with a button
 * that sends the notice again. Both parts are drawn by `NoticeRecord` from the same `noticeInfo`,
 * which the opener hands over; the page itself loads nothing.
 */
import { StyleSheet, Text } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { ScrollPage } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';
import { SectionTitle } from '@/common/components/rows/SectionTitle';
import { useDirectResend } from '@/business/components/parcel/useDirectResend';
import type { Id } from '@/business/domain/types/ids';
import type { ParcelNoticeInfo } from '@/business/domain/types/parcelData';
import { NoticeLog, NoticeResults } from './NoticeRecord';

/** How a parcel's recipient was told, as its detail knew it. */
export default function NoticeDetailPage({ noticeInfo, parcelId }: { noticeInfo: ParcelNoticeInfo; parcelId: Id }) {
  // The hook takes a list of parcels, here a list of one. `noticeInfo` is a prop that isn't
  // touched by this call, so the results and the log below stay as they were when the page was
  // opened.
  const resend = useDirectResend([parcelId], { toast: '重发成功~' });
  return (
    <ScrollPage title="通知详情">
      <SectionTitle
        title="通知结果"
        needBottomLine={false}
        rightComponent={
          <ThemeButton title="重发通知" style={styles.resend} titleStyle={styles.resendTitle} onPress={resend} />
        }
      />
      <NoticeResults noticeInfo={noticeInfo} />
      <Text style={styles.note}>{'重发通知将以"短信/微信"通知方式重发'}</Text>
      <Spacer />
      <SectionTitle title="通知记录" />
      <NoticeLog noticeInfo={noticeInfo} />
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  resend: { height: 36, paddingHorizontal: 15 },
  resendTitle: { color: 'white' },
  note: {
    paddingHorizontal: 10,
    paddingBottom: 10,
    fontSize: 13,
    lineHeight: 18,
    textAlign: 'right',
    color: ThemeColors.contentColor,
    backgroundColor: 'white',
  },
});
