/*
 * Checks both limits of rangeProblem on each side of the boundary, against a fixed time.
 */
import dayjs from 'dayjs';
import { rangeProblem } from './codes';

// The last range breaks both limits and expects the message about the span, which fixes the order
// of the checks.
test.each([
  ['20270531', '20270630', undefined],
  ['20270530', '20270630', '日期跨度最大为31天哦~'],
  ['20270502', '20270503', undefined],
  ['20270501', '20270503', '只能查询近60天的数据~'],
  ['20270401', '20270630', '日期跨度最大为31天哦~'],
])('statistics from %s to %s, asked late on 30 June: %s', (startDate, endDate, problem) => {
  expect(rangeProblem({ startDate, endDate }, dayjs('2027-06-30 23:59'))).toBe(problem);
});
