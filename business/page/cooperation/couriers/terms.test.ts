/*
 * Checks the price rules for couriers as pure functions, with no page rendered. Tables of cases
 * lay small changes over one shared base object and compare the exact texts or problem codes. A
 * further test follows a mistyped price from saving to correcting it, so that saving, display and
 * validation are seen to agree.
 */
import dayjs from 'dayjs';
import * as terms from './terms';

const { nameInAddress, priceProblem, sizes, waitingPricesLine, waitingPriceText } = terms;

const may3 = dayjs('2027-05-03').unix();
/**
 * Cooperated, with no price waiting and an audit code other than 0, so a row shows a waiting text
 * only through its own changes.
 */
const working = { branchState: '0', proxyAuditStatus: 1, largeModifiedPrice: 0, modifiedPrice: 0 };

test.each<[terms.Cooperation, line: string, small: string]>([
  [{ modifiedPrice: 60, proxyAuditStatus: 0 }, ' 小件0.6元/件(代理审核)', '0.6元/件(代理审核中)'],
  [{ largeModifiedPrice: 150, largeModifiedTime: may3 }, '大件1.5元/件(05-03生效),', ''],
  [
    { largeModifiedPrice: 200, modifiedPrice: 5, modifiedTime: may3, proxyAuditStatus: 0 },
    '大件2元/件(代理审核) 小件0.05元/件(05-03生效)',
    '0.05元/件(2027-05-03生效)',
  ],
  [{ proxyAuditStatus: 0 }, '', ''],
  [{ branchState: '1', modifiedPrice: 60, proxyAuditStatus: 0 }, '', ''],
])('waiting prices of %j', (changes, line, small) => {
  const cooperation = { ...working, ...changes };
  expect([waitingPricesLine(cooperation), waitingPriceText(cooperation, sizes[1])]).toEqual([line, small]);
});

/**
 * The least price here is 0.2 yuan of subsidy plus 10 fen, so 0.3 passes and 0.299 is too low.
 */
const rules = { saved: 1.5, subsidySinglePrice: 0.2, isUnderAgreement: true };

// Twenty nines match the digit pattern, so that case rests on `fenOf` giving undefined.
test.each(['', '.5', '-1', '+1', '1e2', '0x10', ' 1', '1 ', '1.2.3', '9'.repeat(20)])('"%s" is no price', text =>
  expect(priceProblem(text, rules)).toBe('noNumber'),
);

// "Unchanged" compares text, not numbers: "1.50" passes although 1.5 was saved.
test.each([
  ['1.5', {}, 'unchanged'],
  ['1.50', {}, undefined],
  ['1.5', { saved: undefined }, undefined],
  ['0.3', {}, undefined],
  ['0.299', {}, 'tooLow'],
  ['0', { isUnderAgreement: false }, undefined],
])('%s with %j: %s', (text, changes, problem) => expect(priceProblem(text, { ...rules, ...changes })).toBe(problem));

test.each([
  [true, '0.5元/件', '5元/件(代理审核中)'],
  [false, '5元/件', ''],
])('a price typed wrong is shown, and can be corrected (under the agreement: %s)', (isUnderAgreement, holds, waits) => {
  // Under the agreement the 500 fen wait beside the 50 that still hold; without it they replace
  // them.
  const saved = terms.withPrice({ ...working, singlePrice: 50 }, 'modifiedPrice', 500, isUnderAgreement);
  expect([terms.perParcel(saved.singlePrice), waitingPriceText(saved, sizes[1])]).toEqual([holds, waits]);
  const problemOf = (text: string) => priceProblem(text, { ...rules, saved: terms.latestPrice(saved, sizes[1]) / 100 });
  expect(['0.5', '5'].map(problemOf)).toEqual([undefined, 'unchanged']);
});

test('a name stays one field of an address', () => {
  expect(nameInAddress('王 五&expid=1#+%')).toBe('王 五%26expid=1%23%2B%25');
});
