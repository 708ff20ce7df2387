/*
 * Pins down which differences make `dataChangeDiff` ask for a render. The table varies the state
 * alone; the second test covers the props and the options that steer their comparison.
 */
import { createElement } from 'react';
import { dataChangeDiff } from './dataChangeDiff';

const hasStateChanged = (state: object, nextState: object) =>
  dataChangeDiff({ target: { props: {}, state }, nextProps: {}, nextState });
/**
 * Shared by both sides of a case, because functions count as equal only by identity.
 */
const press = () => {};

// At the top level just the present keys are compared, so an added `b` goes unnoticed. Deeper down
// both sides count: in the renamed field each row has one key and `a` is undefined in both, but
// `b: 1` has no partner and makes the difference. An emptied text differs because blank values
// equal only themselves.
test.each<[string, object, object, boolean]>([
  ['a new list with the same rows', { list: [1, { id: 2 }] }, { list: [1, { id: 2 }] }, false],
  [
    'a row that differs deep inside',
    { list: [{ parcel: { status: 0 } }] },
    { list: [{ parcel: { status: 1 } }] },
    true,
  ],
  ['a longer list', { list: [1] }, { list: [1, 2] }, true],
  ['a renamed field', { row: { a: undefined } }, { row: { b: 1 } }, true],
  ['an equal date', { day: { at: new Date(0) } }, { day: { at: new Date(0) } }, false],
  ['a later date', { day: { at: new Date(0) } }, { day: { at: new Date(1) } }, true],
  ['a number that became text', { count: 1 }, { count: '1' }, false],
  ['an emptied text', { name: '' }, { name: null }, true],
  ['only a new field', { a: 1 }, { a: 1, b: 2 }, false],
  ['the same callback', { press }, { press }, false],
  ['a new callback', { press }, { press: () => {} }, true],
  ['a new element', { icon: createElement('b') }, { icon: createElement('b') }, true],
])('%s', (_, state, nextState, expected) => {
  expect(hasStateChanged(state, nextState)).toBe(expected);
});

test('the page stack in the props is looked at only on request', () => {
  // Only `routes` grows while `tab` stays, so the answer depends on whether `routes` is ignored,
  // as it is by default.
  const change = {
    target: { props: { routes: [1], tab: 0 }, state: null },
    nextProps: { routes: [1, 2], tab: 0 },
    nextState: null,
  };
  expect(dataChangeDiff(change)).toBe(false);
  expect(dataChangeDiff({ ...change, ignorePropKeys: [] })).toBe(true);
  expect(dataChangeDiff({ ...change, ignorePropKeys: [], isDiffProps: false })).toBe(false);
  // `diff` decides alone: it returns true here although the default comparison of the same change
  // gives false.
  expect(dataChangeDiff({ ...change, diff: next => next.tab === 0 })).toBe(true);
});
