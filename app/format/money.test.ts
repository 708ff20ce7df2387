/*
 * Checks fenOf on typed amounts: the third decimal rounds, and malformed, negative or unsafely
 * large input gives undefined.
 */
import { fenOf } from './money';

test.each([
  ['0.29', 29],
  ['1.1', 110],
  ['66.6', 6660],
  ['1.005', 101],
  ['0.994', 99],
  [' 12 ', 1200],
  ['.5', 50],
  ['3.', 300],
  ['0', 0],
  ...['', '.', '1.2.3', '-1', '1e3', '5元', '9'.repeat(20)].map((text): [string, undefined] => [text, undefined]),
])('typed yuan %j are %j fen', (typed, fen) => expect(fenOf(typed)).toBe(fen));
