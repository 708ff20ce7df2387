/*
 * Lists a station's coupon activities under three tabs and leads on to creating one, opening one
 * or sharing its poster. The tab index drives the list: index + 1 is the status sent to the
 * server, and a change of tab empties the records before they are opened with the new status. The
 * list is opened again when the page gets focus or a 'coupon' device event arrives. Sharing first
 * asks for the activity's details, and the poster dialog stands as long as that answer is kept in
 * state.
 */
import { useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation, usePageFocus } from '@/app/navigation/hooks';
import { useDeviceEvent } from '@/app/navigation/usePageEvent';
import { useStationId } from '@/app/store/hooks';
import type { CouponActivity } from '@/business/domain/types/coupon';
import { RecordList } from '@/common/components/lists/RecordList';
import { usePagedRecords } from '@/common/components/lists/usePagedRecords';
import { FooterButton } from '@/common/components/page/FooterButton';
import { Page } from '@/common/components/page/Page';
import { WhiteTabs } from '@/common/components/page/WhiteTabs';
import { queryActivitiesAction, queryActivityAction, queryCountsAction } from './couponApi';
import { CouponCard } from './CouponCard';
import { PosterDialog } from './PosterDialog';

/**
 * The order matters, because a tab's position plus one is the status asked for: 已失效 at index 2
 * asks for status 3. The second entry names the field of the counts reply that goes into the tab's
 * title.
 */
const tabs = [
  ['未开始', 'noStartCount'],
  ['进行中', 'startingCount'],
  ['已失效', 'lapsedCount'],
] as const;
const lapsedTab = 2;

const keyOf = ({ couponActivityId }: CouponActivity) => String(couponActivityId);

/** The station's coupon activities by their state. */
export default function CouponPage() {
  const stationId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  const [tab, setTab] = useState(1);
  const [shared, setShared] = useState<CouponActivity>();
  // The request carries no page size, so the 10 here has to agree with the server's own full page
  // of ten.
  const records = usePagedRecords({
    pageSize: 10,
    keyOf,
    fetchPage: async (pageIndex: string, activityStatus: number) => ({
      rows: (await ask(queryActivitiesAction, { stationId, activityStatus, pageIndex }))?.data ?? [],
    }),
  });
  usePageFocus({ componentWillAppear: () => void records.open(tab + 1) });
  const { data: counts, reload: reloadCounts } = useLoad(() => ask(queryCountsAction, { stationId }), {
    onEachAppear: true,
  });

  // Rows of one tab never stand under another.
  const turnTo = (index: number) => {
    setTab(index);
    records.update(() => []);
  };
  // The form may have been left before its coupon was saved, so this list is on show by then.
  useDeviceEvent('coupon', index => {
    // The event carries a tab index counted from 0, not a status. If that tab is already on show,
    // its rows aren't emptied here before the list is opened again.
    if (index !== tab) turnTo(index);
    void records.open(index + 1);
    void reloadCounts();
  });

  // An empty reply still opens the dialog, since {} is truthy where undefined would keep it
  // closed.
  const share = useSubmit(async ({ couponActivityId }: CouponActivity) =>
    setShared((await ask(queryActivityAction, { stationId, activityId: couponActivityId ?? null })) ?? {}),
  );

  return (
    <Page title="优惠券管理">
      <WhiteTabs
        titles={tabs.map(([title, count]) => `${title}(${counts?.[count] ?? 0})`)}
        selected={tab}
        onSelect={index => {
          turnTo(index);
          void records.open(index + 1);
        }}
      />
      <RecordList
        records={records}
        keyExtractor={keyOf}
        emptyTitle="快去创建优惠券吸引更多客户下单吧~"
        renderRow={({ item: activity }) => (
          <CouponCard
            activity={activity}
            isLapsed={tab === lapsedTab}
            onPress={() => void pushTo({ page: 'CouponDetailPage', params: { activityId: activity.couponActivityId } })}
            onShare={() => share(activity)}
          />
        )}
      />
      <FooterButton title="创建优惠券" onPress={() => void pushTo({ page: 'CouponCreatePage' })} />
      {shared && <PosterDialog activity={shared} onClose={() => setShared(undefined)} />}
    </Page>
  );
}
