/*
 * Joins the parcel's data, its editors and its dialogs into one screen. useParcelDetail supplies
 * the record, the dialog flags and the actions in `detail`; the header, tabs and bottom bar show
 * that record and send presses back to `detail` or to another page. Resending a notice, marking a
 * problem and changing the pick-up number each have a hook whose result is spread into its own
 * dialog or sheet. Corrections depend on the parcel's status, which is worked out anew from the
 * record on each render.
 */
import { useRef, useState, type ComponentRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { targetOf, type ParamsOf, type Target, type TargetArgs } from '@/app/navigation/targets';
import { useGate } from '@/app/hooks/useGate';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { hostURL } from '@/app/request/hosts';
import { useActions, useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { ActionSheetView } from '@/common/components/dialogs/ActionSheetView';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { Icon } from '@/common/components/media/Icon';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { Page } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';
import { NavRightButton } from '@/common/components/page/NavBar';
import { PageTabs } from '@/common/components/page/PageTabs';
import { copyText } from '@/native/clipboard';
import { ProblemDialog, useProblemDialog } from '@/business/components/parcel/ProblemDialog';
import { RemarkDialog } from '@/business/components/parcel/RemarkDialog';
import { ResendNoticeDialog } from '@/business/components/parcel/ResendNoticeDialog';
import { useResendNotice } from '@/business/components/parcel/useResendNotice';
import { reprintLabel } from '@/business/components/printing/inboundLabels';
import { keepPrinter } from '@/business/components/printing/printerConnection';
import { useReleasePrinter } from '@/business/components/printing/printerHooks';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { BottomBar } from './BottomBar';
import { NumberSheet } from './NumberSheet';
import { statusTypeOf, type ParcelDetailParams } from './ParcelDetail';
import { ParcelDetailHeader } from './ParcelDetailHeader';
import { detailTabs, ParcelDetailTabs } from './ParcelDetailTabs';
import { useNumberEditor } from './useNumberEditor';
import { useParcelDetail } from './useParcelDetail';

/**
 * The sheet reports the key of the pressed option. This one has no branch in the handler, so
 * choosing it starts nothing on the page.
 */
const cancel = { key: 'cancel', name: '取消' };
const photograph = { key: 'photograph', name: '拍照出库' };
const question = { key: 'question', name: '问题件' };

/**
 * Builds the address of the tracking page. Both values are encoded so that a space or '&' in them
 * can't split the query: '78 01' becomes expressNum=78%2001. A missing number or company is sent
 * as an empty value, and the current time makes the address differ between presses, so a copy
 * cached under an earlier address is not matched.
 */
function logisticsPage({ mailNo = '', companyId = '' }: ParcelRecord): Target {
  const query = `expressNum=${encodeURIComponent(mailNo)}&expressId=${encodeURIComponent(companyId)}&tt=${Date.now()}`;
  return { page: 'WebviewHelper', params: { uri: hostURL('newH5', `/newSearchParcel/index.html?${query}`) } };
}

function copyWaybill(mailNo: string) {
  copyText(mailNo);
  Toast.showShortBottom('复制成功~');
}

/** One parcel of the station, with its notices and its history, and all that can be done with it. */
export default function ParcelDetailPage({ detailData, type }: ParcelDetailParams) {
  // The rest object gathers the flags that show the three dialogs below. `comment` is shared by
  // the two remark dialogs, and both change it through detail.typeComment.
  const { detail, parcelDetail, hasFailed, noticeInfo, handleList, pic, comment, ...dialogs } = useParcelDetail({
    detailData,
    type,
  });
  const expressCompanyList = useAppSelector(({ express }) => express.expressCompanyList);
  const { pushTo } = useNavigation();
  const { reprintTo } = useActions({ reprintTo: reprintLabel });
  // Kept here and not in the tabs, so the chosen tab survives a reload of the record. It indexes
  // detailTabs, and the `!` at the lookup relies on PageTabs reporting positions from that same
  // list.
  const [topMenuFilterIndex, setTopMenuFilterIndex] = useState(0);
  // The sheet is opened by calling show() on this ref, not by a visible flag. The ref is null
  // until the sheet is mounted, hence the `?.` at the call.
  const moreSheet = useRef<ComponentRef<typeof ActionSheetView>>(null);

  // Taken from the page's parameters, so the hooks below have it before the record is loaded.
  const { parcelId } = detailData;
  const resend = useResendNotice({
    parcelIds: [parcelId],
    retentionTime: '很久了',
    reload: detail.changed,
    toast: '操作成功~',
  });
  const problem = useProblemDialog(detail.markProblem);
  // The time handed to the page wins, and the record's own fills in when that is null or
  // undefined. It stays undefined while neither is known. The edit pages receive it as
  // lastTimestamp.
  const arriveTimestamp = detailData.arriveTimestamp ?? parcelDetail?.arriveTimestamp;
  const number = useNumberEditor(detail, parcelDetail, arriveTimestamp);
  // Reads the parcel again before printing instead of using the record on screen, and prints
  // nothing when that read gives no parcel. The returned promise settles once the label is handed
  // to reprintTo, without waiting for its result.
  const printLabel = async () => {
    const parcel = await detail.readForLabel();
    if (parcel) void reprintTo({ code: parcel.num ?? '', mailNo: parcel.mailNo });
  };
  // printLabel is called here, so keepPrinter receives a promise that is already running, not a
  // function to start later.
  const reprint = useGate(useSubmit(() => keepPrinter(printLabel())));
  useReleasePrinter();
  useLoad(resend.getDefaultTemplate);

  const statusType = statusTypeOf(parcelDetail);
  // The one status in which corrections are allowed. The edit icon is merely greyed otherwise and
  // can still be pressed, so the handlers test this flag themselves.
  const canEdit = statusType === '待出库';
  // The rest tuple keeps a page name and its parameters checked together. `void` drops the
  // promise, so press handlers have nothing to wait for.
  const open = (...target: TargetArgs) => void pushTo(targetOf(...target));
  // Opens the text editor for one field. A field that is undefined opens as '', and `more` is
  // spread last, so it can add to or replace the common parameters; the waybill uses it to pass
  // the company's name. When editing is barred the result is false, which the callers ignore.
  const edit = (title: ParamsOf<'Edit'>['title'], content = '', more?: Partial<ParamsOf<'Edit'>>) =>
    canEdit && open('Edit', { title, content, parcelId, lastTimestamp: arriveTimestamp, ...more });

  // The retry view needs both a failure and no record, so a failed reload leaves the shown parcel
  // in place. The bottom bar stands outside the ScrollView and doesn't scroll away. The problem
  // option is left out of the sheet when is_sign_not_out is 1.
  return (
    <Page
      title="包裹详情"
      right={
        <NavRightButton
          contentEl={
            <Icon
              name="edit"
              size={24}
              color={canEdit ? ThemeColors.titleColor : ThemeColors.lightAssistColor}
              accessibilityLabel="编辑运单号"
            />
          }
          onPress={() => edit('运单号', parcelDetail?.mailNo, { companyName: parcelDetail?.companyName })}
        />
      }
    >
      <ScrollView style={styles.body} contentContainerStyle={styles.content}>
        <Spacer />
        <ListEmptyComponent kind="offline" whenRender={hasFailed && !parcelDetail} onRetry={detail.getDetail} />
        {parcelDetail && (
          <>
            <ParcelDetailHeader
              {...parcelDetail}
              expressCompanyList={expressCompanyList}
              copyPress={copyWaybill}
              checkLogisticsPress={
                parcelDetail.isSupportLogisticsTrace === 1 ? () => void pushTo(logisticsPage(parcelDetail)) : undefined
              }
            />
            <Spacer />
            <PageTabs tabs={detailTabs} selected={topMenuFilterIndex} onPress={setTopMenuFilterIndex} />
            <ParcelDetailTabs
              menuTitle={detailTabs[topMenuFilterIndex]!.title}
              parcelDetail={parcelDetail}
              noticeInfo={noticeInfo}
              handleList={handleList}
              pic={pic}
              goPageByParams={request => void pushTo(request)}
              canEdit={canEdit}
              numPress={() => canEdit && number.numPress()}
              expNamePress={() =>
                canEdit &&
                open('ExpModifyMemberPage', {
                  companyId: parcelDetail.companyId ?? '',
                  parcelId: parcelDetail.parcelId,
                })
              }
              sendTypePress={() =>
                canEdit &&
                open('TakeGoodsTypePage', { parcelId, lastTimestamp: arriveTimestamp, sendType: parcelDetail.sendType })
              }
              recipientNamePress={() => edit('姓名', parcelDetail.recipientName)}
              recipientMobilePress={() => edit('手机号', parcelDetail.recipientMobile)}
              commentPress={() => edit('备注', parcelDetail.comment)}
            />
          </>
        )}
      </ScrollView>
      {parcelDetail && (
        <BottomBar
          statusType={statusType}
          morePress={() => moreSheet.current?.show()}
          reprintPress={reprint}
          handOutPress={detail.askHandOut}
          noticePress={resend.open}
          returnPress={detail.askReturn}
          takeInAgainPress={detail.askTakeInAgain}
        />
      )}
      <ActionSheetView
        ref={moreSheet}
        options={parcelDetail?.is_sign_not_out === 1 ? [cancel, photograph] : [cancel, photograph, question]}
        onPress={key => {
          if (key === photograph.key) open('PhotographOutGoodsPage');
          // Just opens the dialog; detail.markProblem is handed to the problem hook.
          if (key === question.key) problem.questionPress();
        }}
      />
      <RemarkDialog
        visible={dialogs.inputShelfModal}
        title="确定签收出库？"
        placeholder="备注"
        comment={comment}
        onChange={detail.typeComment}
        onCancel={detail.closeDialog}
        onConfirm={detail.handOut}
      />
      <RemarkDialog
        visible={dialogs.inputShelfModalUnusual}
        title="确定要退回吗？"
        placeholder="请输入备注"
        comment={comment}
        onChange={detail.typeComment}
        onCancel={detail.closeDialog}
        onConfirm={detail.returnProblem}
      />
      <AlertDialog
        visible={dialogs.reWareHouseModal}
        title="重新入库"
        hiddenLine
        titleStyle={styles.question}
        content="包裹重新入库后不发送取件通知，不重复上传物流，确定重新入库？"
        onCancel={detail.closeDialog}
        button={[
          { text: '取消', onPress: detail.closeDialog },
          { text: '确定', onPress: detail.takeInAgain },
        ]}
      />
      <ResendNoticeDialog {...resend.dialog} confirmText="确定" />
      <ProblemDialog {...problem.dialog} />
      <NumberSheet {...number} />
    </Page>
  );
}

/**
 * The body fills the height left over by the bottom bar, while the padding belongs to the scrolled
 * content and moves with it.
 */
const styles = StyleSheet.create({
  body: { flex: 1 },
  content: { paddingBottom: 20 },
  question: { marginTop: 0 },
});
