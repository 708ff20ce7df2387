/*
 * Shows parcels by the state of their notice, in three tabs, and resends notices from the two tabs
 * that have a help text. The current tab supplies the status for the query and decides on ticks,
 * date range, batch bar and warning. A resend starts at the batch bar, passes through
 * useResendPress and ends in the resend dialog; for notices still under way a warning comes in
 * between.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { BatchActionBar } from '@/common/components/page/BatchActionBar';
import { Page } from '@/common/components/page/Page';
import { PageTabs } from '@/common/components/page/PageTabs';
import { useDateRange } from '@/common/components/pickers/useDateRange';
import { BarRoom } from '@/business/components/parcel/BarRoom';
import { asSent, recentDays } from '@/business/components/parcel/dayRanges';
import { FilterLine, RangeButton, Total } from '@/business/components/parcel/FilterLine';
import { ParcelList } from '@/business/components/parcel/ParcelList';
import { ParcelRow } from '@/business/components/parcel/ParcelRow';
import { ResendNoticeDialog } from '@/business/components/parcel/ResendNoticeDialog';
import { useFetchStationParcels } from '@/business/components/parcel/useFetchParcels';
import { useParcelRecords, useParcelSelection } from '@/business/components/parcel/useParcelRecords';
import { useResendNotice } from '@/business/components/parcel/useResendNotice';
import { HelpOverlay, HelpTip, noticeHelps } from './NoticeHelp';
import { useAccountCheck, useResendPress } from './noticeListHooks';

/**
 * `help` does more than hold a text: a tab without it offers no resending. `warns` puts the
 * warning before the resend dialog. The index of an entry is what `type` refers to, so the order
 * matters to links.
 */
const tabs = [
  { title: '定时通知', noticeStatus: '6' },
  { title: '通知中', noticeStatus: '2', help: noticeHelps.sending, warns: true },
  { title: '通知失败', noticeStatus: '5', help: noticeHelps.failed },
];

/** The parcels behind the home tab's notice counters. `type` is the tab; links give it as text. */
export default function HomeNoticeListPage({ type }: { type?: number | string }) {
  // '1' opens the second tab. For undefined or '7' the lookup finds no tab, so the first one is
  // taken.
  const [place, setPlace] = useState(tabs[Number(type)] ? Number(type) : 0);
  // One state for overlay and warning, so at most one of them is open.
  const [shown, setShown] = useState<'help' | 'warning'>();
  const { noticeStatus, help, warns } = tabs[place]!;
  const days = useDateRange(() => recentDays(3), asSent);
  const records = useParcelRecords({
    fetchParcels: useFetchStationParcels(),
    pageSize: 20,
    days,
    query: { isNeedCorner: '1', noticeStatus, parcelStatus: '0,2,5' },
  });
  const selection = useParcelSelection(records);
  // The same isArrivalOnly is also given to the dialog below; hook and dialog have to agree on it.
  const resend = useResendNotice({
    parcelIds: selection.parcelIds,
    isArrivalOnly: true,
    reload: selection.loadUnticked,
  });
  // On the warning tab a press only raises the warning; `goOn` then opens the dialog that the
  // failed tab reaches directly.
  const pressResend = useResendPress(selection, noticeStatus, warns ? () => setShown('warning') : resend.open);
  useAccountCheck();

  const close = () => setShown(undefined);
  // Without closing first, an overlay left open would go on to show the help of the tab turned to,
  // as it is drawn from the current tab's `help`.
  const turnTo = (index: number) => {
    close();
    setPlace(index);
    records.loadAnew();
  };
  // The warning goes before the resend dialog opens, so the two don't stand on top of each other.
  const goOn = () => {
    close();
    resend.open();
  };
  // False on the first tab: its rows are then plain, the total is centred, and range button and
  // batch bar are off.
  const canResend = help !== undefined;

  return (
    <Page title="通知状态">
      <PageTabs tabs={tabs} selected={place} onPress={turnTo} />
      <View style={styles.body}>
        {help && <HelpTip help={help} isOpen={shown === 'help'} onPress={() => setShown('help')} />}
        <FilterLine isCentred={!canResend}>
          {canResend && <RangeButton {...days} />}
          <Total count={records.reply?.count ?? 0} />
        </FilterLine>
        <ParcelList
          records={records.source}
          emptyKind="parcels"
          renderRow={({ item }) =>
            canResend ? (
              <ParcelRow {...selection.rowProps(item)} />
            ) : (
              <ParcelRow item={item} isNeedShowStatus={false} originType="HomeNoticeListPage" />
            )
          }
        />
        {canResend && <BarRoom />}
        <BatchActionBar isBatch={canResend} title="重发通知" {...selection.barProps} onPrintPress={pressResend} />
        {help && shown === 'help' && <HelpOverlay help={help} onClose={close} />}
      </View>
      <AlertDialog
        visible={shown === 'warning'}
        title="温馨提示"
        content="通知中包裹可能客户已经收到通知，重发后客户可能再次收到取件通知，确定继续重发？"
        onCancel={close}
        button={[{ text: '不发了' }, { text: '继续', onPress: goOn }]}
      />
      <ResendNoticeDialog {...resend.dialog} isArrivalOnly confirmText="确定发送" />
    </Page>
  );
}

/**
 * Gives the list, the bar and the help overlay the height that is left under the tabs.
 */
const styles = StyleSheet.create({ body: { flex: 1 } });
