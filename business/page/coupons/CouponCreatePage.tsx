/*
 * Collects the terms of a new coupon activity, checks them and creates it. Input goes through
 * `change` into one form state, while two further states remember amounts around the focus of
 * their boxes. Submitting merges these, validates, and turns the form into an activity. If an
 * earlier creation got no reply, the server's list is asked first, so that a retry doesn't create
 * a second coupon.
 */
import { useState } from 'react';
import { omit } from 'es-toolkit/object';
import { getNowFormatDate } from '@/app/format/dates';
import { notingNoReply } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useStationId } from '@/app/store/hooks';
import type { NewCouponActivity } from '@/business/domain/types/coupon';
import { Toast } from '@/common/base/toast';
import { useSelectDates } from '@/common/components/pickers/useDateRange';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { emitDeviceEvent } from '@/native/events';
import { createActivityAction, queryActivitiesAction } from './couponApi';
import {
  activityOf,
  cleanAmount,
  firstForm,
  formObjection,
  isSameActivity,
  rangeObjection,
  type CouponForm,
} from './couponForm';
import { CouponFrame, FieldLabel, FieldRow } from './CouponFrame';
import { couponType, getWay, hasThreshold, limitUserType, rangeText } from './couponTexts';
import { CodeRow, NumberBox } from './formRows';

/**
 * Also the source of `AmountName`, so the boxes and the reset share the same two fields.
 */
const noAmounts = { limitMoney: '', conponMoney: '' };
type AmountName = keyof typeof noAmounts;
/**
 * Code 3 can't be chosen here, but the detail page still looks its label up in the full table.
 */
const offeredUserTypes = omit(limitUserType, [3]);

/** "未开始" or "进行中" of the list. */
const tabOf = ({ activityBeginTime }: NewCouponActivity) => (activityBeginTime > getNowFormatDate() ? 0 : 1);

/** The form for a new coupon activity. */
export default function CouponCreatePage() {
  const stationId = useStationId();
  const ask = useAsk();
  const close = useClosePage();
  const selectDates = useSelectDates({ acrossMonths: true, pastScrollRange: 0, futureScrollRange: 3 });
  const [form, setForm] = useState(firstForm);
  // What blur writes back into the form: after typing "15", a focus and blur without typing shows
  // "15" again.
  const [lastTyped, setLastTyped] = useState(noAmounts);
  /** What a box held before it was emptied for typing. It counts until something is typed. */
  const [held, setHeld] = useState<Partial<typeof noAmounts>>({});
  /** Its creation got no reply, so it may exist. */
  const [unanswered, setUnanswered] = useState<NewCouponActivity>();
  // Works on the latest state, so several changes within one event don't overwrite each other.
  const change = (fields: Partial<CouponForm>) => setForm(last => ({ ...last, ...fields }));

  // Remembers the activity as sent, not the form, since the form may be edited before the retry.
  const create = (activity: NewCouponActivity) =>
    notingNoReply(ask(createActivityAction, { stationId, ...activity }), () => setUnanswered(activity));
  // Looks only in the tab where the activity belongs by its begin time, and there on page 1. The
  // tab index 0 or 1 becomes status 1 or 2. A reply without data counts as not listed.
  const isListed = async (activity: NewCouponActivity) => {
    const reply = await ask(queryActivitiesAction, { stationId, activityStatus: tabOf(activity) + 1, pageIndex: 1 });
    return (reply?.data ?? []).some(listed => isSameActivity(activity, listed));
  };

  const submit = useSubmit(async () => {
    // On phones the press leaves the focus where it is.
    const finished = { ...form, ...held };
    // Checks the merged values, so an amount that focus has hidden counts: with "15" set aside and
    // an empty box, 15 is submitted.
    const objection = formObjection(finished);
    if (objection) return Toast.showLongBottom(objection);
    const activity = activityOf(finished);
    // Without an unanswered creation no query is made.
    const earlier = unanswered && (await isListed(unanswered)) ? unanswered : undefined;
    if (!earlier) await create(activity);
    // The earlier coupon stands as it was sent. Success is told only if the form still describes
    // the same one; otherwise the user learns that the edits weren't submitted.
    if (!earlier || isSameActivity(activity, earlier)) Toast.showShortBottom('优惠券创建成功');
    else Toast.showLongBottom('上次提交的优惠券已创建，本次修改未提交');
    // Names the tab of the coupon that exists, which may be the earlier one and not the one in the
    // form.
    emitDeviceEvent('coupon', tabOf(earlier ?? activity));
    setTimeout(close, 100);
    return 'done';
  });

  // A box is emptied for typing, and gets its text back when nothing is typed.
  const amountBox = (label: string, name: AmountName) => (
    <>
      <FieldLabel>{label}</FieldLabel>
      <NumberBox
        accessibilityLabel={label}
        value={form[name]}
        onChangeText={typed => {
          change({ [name]: cleanAmount(typed) });
          setLastTyped({ ...lastTyped, [name]: cleanAmount(typed) });
          // From the first keystroke the typed text counts, even if it is deleted again; a text
          // left in `held` would override it on submitting.
          setHeld({});
        }}
        onFocus={() => {
          change({ [name]: '' });
          // `form` is still that of the last render, so this reads the text from before the
          // emptying above.
          setHeld({ [name]: form[name] });
        }}
        onBlur={() => {
          change({ [name]: lastTyped[name] });
          // Drops only this box's entry, as the focus of the other box may already have set its
          // own.
          setHeld(last => omit(last, [name]));
        }}
      />
    </>
  );

  // `which` names the form field that is both shown and changed.
  const rangeRow = (title: string, which: 'activity' | 'coupon') => (
    <SettingRow
      title={title}
      value={rangeText(form[which].startDate, form[which].endDate)}
      onPress={() =>
        selectDates(form[which], days => {
          // Gets the whole form, and so the other range too. A refused choice leaves the form as
          // it was.
          const objection = rangeObjection(form, which, days);
          if (objection) Toast.showLongBottom(objection);
          else change({ [which]: days });
        })
      }
    />
  );

  return (
    <CouponFrame title="创建优惠券" action="提交" onAction={submit}>
      <CodeRow
        title="券类型"
        labels={couponType}
        code={form.couponType}
        onChoose={code => {
          change({ couponType: code, ...noAmounts });
          // Without this, an amount set aside by focus would return on submitting, although the
          // new type has emptied the boxes.
          setHeld({});
        }}
      />
      <FieldRow>
        {hasThreshold(form) && amountBox('满 ￥', 'limitMoney')}
        {amountBox(hasThreshold(form) ? '减 ￥' : '立减 ￥', 'conponMoney')}
      </FieldRow>
      <FieldRow>
        <FieldLabel>发券数量（张）</FieldLabel>
        <NumberBox
          accessibilityLabel="发券数量"
          value={form.totalCount}
          onChangeText={typed => change({ totalCount: typed.replace(/\D/g, '') })}
        />
      </FieldRow>
      {rangeRow('活动有效期', 'activity')}
      {rangeRow('券有效期', 'coupon')}
      <CodeRow
        title="限用人群"
        labels={offeredUserTypes}
        code={form.limitUserType}
        onChoose={code => change({ limitUserType: code })}
      />
      <CodeRow
        title="领取方式"
        pickerTitle="领券方式"
        labels={getWay}
        code={form.getWay}
        onChoose={code => change({ getWay: code })}
        isLast
      />
    </CouponFrame>
  );
}
