/*
 * Loads one coupon activity by its id, shows its terms in read-only rows and lets the user stop
 * it. Until data arrives the rows are drawn from default values. The foot button only opens a
 * question; confirming it sends the stop request, and the page closes once that has succeeded.
 */
import { useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useStationId } from '@/app/store/hooks';
import type { Id } from '@/business/domain/types/ids';
import { Toast } from '@/common/base/toast';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { factRow, SettingRow } from '@/common/components/rows/SettingRow';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { queryActivityAction, stopActivityAction } from './couponApi';
import { CouponFrame, FieldLabel, FieldRow } from './CouponFrame';
import { getWay, hasThreshold, limitUserType, rangeText, typeLabel, validityText } from './couponTexts';

/**
 * Keeps the amounts, counts and code lookups defined before the reply; fields of the loaded
 * activity replace these.
 */
const blank = { couponType: 1, limitMoney: 0, conponMoney: 0, totalCount: 0, limitUserType: 1, getWay: 1 };

/** Shows an activity, and stops it. */
export default function CouponDetailPage({ activityId }: { activityId?: Id }) {
  // Shared by loading and stopping, so both concern the same activity. A missing id is sent as
  // null.
  const request = { stationId: useStationId(), activityId: activityId ?? null };
  const ask = useAsk();
  const close = useClosePage();
  const { data } = useLoad(() => ask(queryActivityAction, request));
  const [isAsking, setAsking] = useState(false);
  const activity = { ...blank, ...data };

  // The question closes before the request is sent. If the request is rejected, neither the toast
  // nor the closing is reached, and the page stays open.
  const stop = useSubmit(async () => {
    setAsking(false);
    await ask(stopActivityAction, request);
    Toast.showShortBottom('停发成功');
    close();
    return 'done';
  });

  const facts = [
    factRow('发券数量（张）', String(activity.totalCount)),
    factRow('券有效期', validityText(activity)),
    factRow('活动有效期', rangeText(activity.activityBeginTime, activity.activityEndTime)),
    factRow('限用人群', limitUserType[activity.limitUserType]),
    factRow('领取方式', getWay[activity.getWay]),
  ];
  // With a threshold of 20 and a worth of 15 the labels read "满 ￥20" and "减 ￥15"; without one, "立减
  // ￥" and "15".
  return (
    <CouponFrame title="查看优惠券" action="停止发放" onAction={() => setAsking(true)}>
      <SettingRow title="券类型" value={typeLabel(activity)} right={null} />
      <FieldRow>
        <FieldLabel>{hasThreshold(activity) ? `满 ￥${activity.limitMoney}` : '立减 ￥'}</FieldLabel>
        <FieldLabel>{`${hasThreshold(activity) ? '减 ￥' : ''}${activity.conponMoney}`}</FieldLabel>
      </FieldRow>
      <SettingGroup hasGap={false} rows={facts} />
      <AlertDialog
        visible={isAsking}
        title="停止发放"
        content="确定停止发放优惠券？停止后客户不能再继续领取，已发放的优惠券可继续使用。"
        onCancel={() => setAsking(false)}
        button={[{ text: '取消' }, { text: '确定', onPress: stop }]}
      />
    </CouponFrame>
  );
}
