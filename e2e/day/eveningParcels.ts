/*
 * Checks that the app's counters, lists, stock check, reports and notices all tell the same story
 * of the nine parcels. The expected numbers come from the plan; the pick-up codes, which the
 * station gives out, come from day.noted and must have been filled in before. Each function begins
 * and ends on the home page and changes nothing, so the order among them is free and they can be
 * repeated.
 */
import assert from 'node:assert/strict';
import dayjs from 'dayjs';
import type { Day } from './Day';
import { handedOut, inStock, returned, toldBySms, toldByWechat } from './figures';
import { brands, courier, memberSuffix, owner, parcels, parcelsThat, template, type DayParcel } from './plan';
import { reads } from './reading';

/**
 * Nine came; six handed out and one returned make seven that left, with two still in stock.
 */
const [came, left] = [parcels.length, handedOut.length + returned.length];
/**
 * Shared by the home page and the data page, which must agree. No problem parcel is open, since
 * the refused one has been returned.
 */
const counters = [`${came} 今日入库`, `${left} 今日出库`, '0 今日问题件', `${inStock.length} 库存量`];
const ofBrand = (list: DayParcel[], brand: string) => list.filter(({ company }) => company === brand).length;
/**
 * A function, because this module is loaded before the clock is moved; a date taken at loading
 * could belong to another time zone.
 */
const today = () => dayjs().format('MM-DD');
/**
 * Leaves out heading rows, which have no td cells.
 */
const tableRows = ({ web }: Day) => web().locator('tr:has(td)');

export async function homeCounters(day: Day) {
  await reads(day.button(/^\d+ (今日.+|库存量)$/), counters);
  await reads(day.button(/^\d+ (.*通知.*|超时滞留)$/), ['0 定时通知', '0 通知中', '0 通知失败', '0 超时滞留']);
  await day.screenshot('evening');
}

export async function parcelLists(day: Day) {
  const { noted, parcelRows, tab, text } = day;
  await tab('包裹').click();
  for (const [name, listed] of Object.entries({ 待出库: inStock, 已出库: handedOut, 问题件: returned })) {
    await tab(name).click();
    await text(`共${listed.length}件`).waitFor();
    for (const parcel of listed) {
      const row = parcelRows().filter({ hasText: parcel.code });
      // With one expected text, reads also demands that exactly one row has this code.
      await reads(row, [`…${parcel.phone}…${noted.pickUpCodes.get(parcel.code)} ${parcel.code}…`]);
      await row.getByLabel(toldByWechat.includes(parcel) ? '微信已发送' : '短信已发送').waitFor();
    }
    // The loop proves that the planned parcels are there, and the count that no others are.
    assert.equal(await parcelRows().count(), listed.length);
  }
  // The loop ended on 问题件, so this reads the returned parcel; reordering the tabs above would
  // break it.
  await reads(parcelRows(), ['…拒收出库 备注：退回网点']);
  await day.screenshot('returned');
  await tab('首页').click();
}

export async function stockCheck(day: Day) {
  await day.tap('盘库', '盘点记录');
  for (const [title, { length }] of Object.entries({ 未出库包裹: inStock, 盘库出库包裹: parcelsThat('missing') }))
    await day.text(`${title}${length}`).waitFor();
  await day.screenshot('stock-checks');
  await day.backHome();
}

export async function reports(day: Day) {
  const { tab, web } = day;
  await tab('数据').click();
  await reads(web().locator('.totals > *'), counters);
  for (const brand of brands)
    await reads(tableRows(day).filter({ hasText: brand }), [
      `${brand} ${ofBrand(parcels, brand)} ${ofBrand(inStock, brand)}`,
    ]);
  await day.screenshot('data');
  // With the plan's numbers the rows end in 9 1, in 9 7 and in 9 2 1. All parcels count for the
  // member, who therefore has to be the one signed in while they come and go.
  for (const [link, row] of Object.entries({
    寄件统计: `${today()} ${came} 1`,
    员工业绩: `${owner.mobile}-${memberSuffix} ${came} ${left}`,
    快递员派件: `${courier.name} ${came} ${inStock.length} ${returned.length}`,
  })) {
    await web().getByRole('link', { name: link }).click();
    await reads(tableRows(day), [row]);
    await day.back();
  }
  await tab('首页').click();
  await day.tap('更多', '包裹统计');
  // The day's row reads 9 6 1, the missing parcel being among the six, and the brands have 6 and
  // 3.
  await reads(tableRows(day), [
    `${today()} ${came} ${handedOut.length} ${returned.length}`,
    ...brands.map(brand => `${brand} ${ofBrand(parcels, brand)}`),
  ]);
  await day.backHome();
}

export async function notices(day: Day) {
  const { world, noted } = day;
  const arrival = ({ phone, code }: DayParcel) => `${phone}…${template}${noted.pickUpCodes.get(code)}`;
  for (const [card, told] of Object.entries({ 短信: toldBySms, 微信和语音通知: toldByWechat })) {
    // Other notices are listed on these cards too, so only those with the arrival template's words
    // are counted.
    const arrivals = (await world.rows('通知', card)).filter({ hasText: template });
    for (const parcel of told)
      await reads(arrivals.filter({ hasText: noted.pickUpCodes.get(parcel.code) }), [arrival(parcel)]);
    assert.equal(await arrivals.count(), told.length);
  }
  await day.tap('更多', '通知统计');
  const byWechat = 2 * toldByWechat.length; // a follower hears of the hand-out too
  // Two parcels told by WeChat give 4, and the other seven give 7 by SMS.
  await reads(tableRows(day), [`${today()} ${byWechat} ${toldBySms.length} 0 0`]);
  await day.backHome();
}
