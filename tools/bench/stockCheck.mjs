// Checks the whole stock of a large station at five scans a second: with an empty list, then with 1,000 rows listed.
import { flowHelper, withApp } from '../measuring.mjs';
import { pace, timeScans } from './scan.mjs';

const listed = 1000;
const scans = 50;

export default async function measure() {
  const { Stock } = flowHelper('Stock');
  return withApp({ scenario: 'large' }, async app => {
    const { button, text } = flowHelper('locators').locators(() => app);
    const parcels = app.station.platform.db.all(
      'SELECT id AS fParcelId, mailNo FROM parcel WHERE stationId = 1001 AND parcelStatus IN (0, 2, 3, 4, 5)',
    );
    // Taken from behind the first 1,000 parcels, which are listed beforehand in the second run, so
    // no scan repeats a listed row. Both runs scan these same 50.
    const labels = parcels.slice(listed, listed + scans);
    const scanAll = async rowsBefore => {
      await text('扫描运单号').waitFor();
      await app.page.waitForTimeout(2000);
      const { mean } = await timeScans(app, labels, ({ mailNo }) => app.emit('scanZbarResult', { code: mailNo }));
      // Leaves the last scan one more interval to reach the count on the button.
      await app.page.waitForTimeout(pace);
      // The button shows the total, so rows listed earlier come off: 1,048 with 1,000 before means
      // 48 taken.
      return { mean, taken: Number(/\d+/.exec(await button(/^完成/).innerText())) - rowsBefore };
    };
    await app.signIn();
    await text('盘库').click();
    await button('全库存盘点').click();
    const empty = await scanAll(0);
    await app.goBack();

    // A second client fills the check through the server's API, which spares 1,000 scans in the
    // page. The page has left the check by then and opens it again afterwards.
    const other = new Stock(app);
    await other.signIn();
    const check = await other.call('checkParcelApi/selectCheckShelfHave.do', { checkscope: '0' });
    await other.call('checkParcelApi/insertCheckOrder.do', { ...check, checkOrderInfo: parcels.slice(0, listed) });
    await button('全库存盘点').click();
    await button('是').click();
    const full = await scanAll(listed);
    const drawn = await app.phone.getByTestId('scanned').count();
    // Of 100 scans over both runs, 50 and 48 taken leave 2 lost.
    const lost = 2 * scans - empty.taken - full.taken;
    return [
      {
        figure: 'stock check, a scan with 1,000 rows listed: own work',
        ours: full.mean,
        other: empty.mean,
        beside: 'empty list',
        goal: 'under 50 ms',
        isGood: full.mean < 50,
      },
      { figure: 'stock check, scans lost', ours: `${lost} of ${2 * scans}`, goal: 'none', isGood: lost === 0 },
      {
        figure: 'stock check, rows drawn',
        ours: `${drawn} of ${listed + scans}`,
        goal: 'under 50',
        isGood: drawn < 50,
      },
    ];
  });
}
