/*
 * Plays the part of a station's day in which a member signs in, a customer follows the shop, and
 * parcels are taken in and labelled. Parcels go through one of two forms, in a batch or singly,
 * and scanLabel serves both. It notes each pick-up code in the day's shared notes. The label check
 * reads those notes, so it has to run after both intakes.
 */
import assert from 'node:assert/strict';
import { asCustomer } from '../shopSteps';
import { until } from '../waits';
import type { Day } from './Day';
import { courier, memberSuffix, owner, parcels, people, shopName, type DayParcel } from './plan';

export async function memberSignsIn({ app, button }: Day) {
  await app.signOut();
  await app.signInAsMember(owner.mobile, memberSuffix);
  await button(shopName).waitFor();
}

export async function customerFollows({ app, world }: Day) {
  const address = await world.linkTo('店铺', '客户关注', shopName);
  assert.match(await asCustomer(app, address, people.lin.phone), /^关注成功/);
}

/** Scans a label, and notes the pick-up code that the form offers for it. */
async function scanLabel(day: Day, parcel: DayParcel) {
  const { button, input } = day;
  // The form must offer a parcel number before the scan, because the code noted below is built
  // from it.
  await until('a parcel number', () => input('包裹编号').inputValue());
  await day.scan(parcel);
  await day.holds('运单号', parcel.code);
  await day.holds('请输入手机号或后四位', parcel.phone);
  await button('选择快递').getByText(parcel.company).waitFor();
  await button('选择快递员').getByText(courier.name).waitFor();
  // Shelf and number make the code: a button reading "D2-1" and a parcel number "5" give "D2-1-5".
  const shelf = /[A-Z]\d+-\d+/.exec(await button('选择货架').innerText());
  day.noted.pickUpCodes.set(parcel.code, `${shelf?.[0]}-${await input('包裹编号').inputValue()}`);
}

/**
 * Both intakes filter by this one test, so no parcel is taken in twice or left out.
 */
const isSingle = ({ size, fate }: DayParcel) => size === '大件' || fate === 'counter';

export async function takeInBatch(day: Day) {
  const { button } = day;
  const batch = parcels.filter(parcel => !isSingle(parcel));
  await button('批量入库').click();
  await button('我知道了').click();
  await button('取消').click(); // the full-screen mode
  for (const parcel of batch) await scanLabel(day, parcel);
  await day.screenshot('batch');
  await button(`完成（${batch.length - 1}）`).click(); // the last is still on the form
  await day.mayGoBack();
  await button(`提交入库（${batch.length}）`).click();
  // Submitting has to empty the list before the day goes on.
  await button('完成（0）').waitFor();
  await day.backHome();
}

export async function takeInSingly(day: Day) {
  const { button, field } = day;
  await button('扫描入库').click();
  for (const parcel of parcels.filter(isSingle)) {
    if (parcel.size === '大件') {
      await button('选择货架').click();
      await day.tap('D大件', '2号货架', '确定');
      await button('选择货架').getByText('D2-1').waitFor();
    }
    await scanLabel(day, parcel);
    await field('姓名（选填）').fill(parcel.name);
    await button('提交入库').click();
    // The empty waybill field shows that the form is done with this parcel. Without the wait, the
    // next scan could meet the old entry.
    await day.holds('运单号', '');
  }
  await day.backHome();
}

export async function labelsArePrinted({ world, noted }: Day) {
  const codes = [...noted.pickUpCodes.values()];
  // The map has one entry per parcel code, so this fails both when a scan is missing and when two
  // parcels share a pick-up code.
  assert.equal(new Set(codes).size, parcels.length);
  const labels = await world.labels();
  for (const code of codes) await labels.and(world.console.getByLabel(code)).waitFor();
  assert.equal(await labels.count(), parcels.length);
}
