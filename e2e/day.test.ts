// One day at a new station, through the app's pages alone. Each step goes on from where the one before ended.
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { startAtNoon } from './day/clock';
import { dayWith, type Day } from './day/Day';
import * as earning from './day/earning';
import * as money from './day/eveningMoney';
import * as counts from './day/eveningParcels';
import * as handingOut from './day/handingOut';
import * as opening from './day/opening';
import * as setUp from './day/setUp';
import * as takingIn from './day/takingIn';
import { World } from './day/World';

/**
 * Assigned in the before hook, so a part receives it when its test runs; while the steps are being
 * registered it is still undefined.
 */
let day: Day;
let hasFailed = false;
before(async () => {
  // Must come before the start, because the browsers take over the time zone that this process has
  // when they are launched.
  startAtNoon();
  const app = await TestApp.start({ scenario: 'empty' });
  day = dayWith(app, await World.open(app));
});
after(() => day.app.stop());

function step(name: string, ...parts: ((day: Day) => Promise<void>)[]) {
  test(name, async context => {
    // A later step would begin on the wrong page or without the data it needs, so one failure
    // skips all the rest instead of causing a row of misleading ones.
    if (hasFailed) return context.skip('an earlier step failed');
    try {
      for (const part of parts) await part(day);
      // An uncaught error on a page fails the step even if every expected text appeared. World
      // adds the console page's errors to the same list.
      assert.deepEqual(day.app.errors, []);
    } catch (failure) {
      // Set before the screenshot, so that the later steps are skipped even if taking it fails.
      hasFailed = true;
      await day.screenshot('failed');
      throw failure;
    }
  });
}

/**
 * Registers the same three tests for two moments. The expected values come from the plan and from
 * day.noted, which lives in this process and outlasts a restart, so the second round demands
 * exactly what the first did.
 */
function evening(when: string) {
  step(
    `${when}, counters, lists and reports agree to the parcel`,
    counts.homeCounters,
    counts.parcelLists,
    counts.stockCheck,
    counts.reports,
  );
  step(`${when}, each recipient has had one notice for each parcel`, counts.notices);
  step(`${when}, orders, bills and the ledger agree to the fen`, money.sendBusiness, money.bills, money.ledger);
}

step('a station registers and is approved', opening.register);
step('its owner verifies the real name and adds brands', opening.verifyRealName, setUp.addBrands);
step('a courier is accepted', setUp.acceptCourier);
step('shelves, printer and print mode are chosen', setUp.addShelves, setUp.choosePrinting);
step('the account is topped up', setUp.payIn);
step('a template is written and approved, and a member added', setUp.writeTemplate, setUp.addMember);
step('sending is opened, with a coupon', setUp.openSending, setUp.createCoupon);

step('the member signs in, and a customer follows the shop', takingIn.memberSignsIn, takingIn.customerFollows);
step(
  "the courier's parcels come in and get labels",
  takingIn.takeInBatch,
  takingIn.takeInSingly,
  takingIn.labelsArePrinted,
);
step(
  'recipients collect at the counter, through the queue and by photo',
  handingOut.atTheCounter,
  handingOut.throughTheQueue,
  handingOut.byPhoto,
);
step('a parcel is refused and returned', handingOut.refuseAndReturn);
// Has to follow the hand-outs and the return: it expects a stock of three, the two parcels that
// stay and the missing one.
step('a stock check finds one missing', handingOut.checkStock);

step('a customer sends a parcel with the coupon and pays online', earning.sendWithCoupon);
step("the courier's bill is closed and settled", earning.settleBill);
step(
  'the owner sets a pay password, binds an account and withdraws',
  earning.ownerSignsIn,
  earning.setPayPassword,
  earning.withdraw,
);

evening('in the evening');
// Nothing is done between the two evenings but this, so a difference in the second round means
// that something was not kept.
step('station and app start anew', async ({ app }) => {
  await app.restartStation();
  await app.restart();
});
evening('after the restart');
