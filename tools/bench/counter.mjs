// Looks phone tails up at the counter of a large station.
import { flowHelper, median, signInWithContacts, slowDown, slowdown, timeInPage, withApp } from '../measuring.mjs';

/**
 * Recipients per speed; busiest fetches twice as many, 14, so that no tail is looked up twice.
 */
const rounds = 7;

/** The recipients with the most parcels in stock. */
const busiest = ({ station }) =>
  station.platform.db.all(
    `SELECT substr(recipientMobile, -4) AS tail, max(mailNo) AS mailNo FROM parcel
     WHERE stationId = 1001 AND parcelStatus = 0 GROUP BY tail ORDER BY count(*) DESC LIMIT ?`,
    2 * rounds,
  );

export default () =>
  withApp({ scenario: 'large' }, async app => {
    await signInWithContacts(app);
    await flowHelper('openPage').openPage(app.page, 'HomePickupGoodsPage');
    const field = app.phone.getByPlaceholder('包裹编号/手机尾号/运单号');
    const timeAll = async recipients => {
      const times = [];
      for (const { tail, mailNo } of recipients) {
        await field.fill(tail);
        // Lets the work that typing sets off settle, so the time covers what Enter causes.
        await app.page.waitForTimeout(1000);
        // Waits for a parcel row with the end of this recipient's mailNo, so that rows of the
        // previous tail don't pass for the result.
        const sign = { type: 'keydown', selector: '[data-testid=parcel]', text: mailNo.slice(-4) };
        times.push(await timeInPage(app.phone, sign, () => field.press('Enter')));
      }
      return median(times);
    };
    const recipients = busiest(app);
    // Full speed has to be measured first, as nothing here takes the slowdown back. It gets the
    // seven less busy recipients; the busiest seven are kept for the slowed run that the goal
    // judges.
    const other = await timeAll(recipients.slice(rounds));
    await slowDown(app.page);
    const ours = await timeAll(recipients.slice(0, rounds));
    const figure = `counter, ${slowdown} times slower: Enter to a phone tail's parcels`;
    return [{ figure, ours, other, beside: 'full speed', goal: 'under 500 ms', isGood: ours < 500 }];
  });
