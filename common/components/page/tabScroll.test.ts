/*
 * Checks both scroll rules of the tab strip with plain numbers, without rendering anything.
 */
import { offsetAfterTap, snapOffset } from './tabScroll';

test.each([
  [1.15, 0, 1],
  [1.25, 0, 2],
  [1.75, 2, 1],
  [1.85, 2, 2],
])('a drag to tab %d from tab %d rests on tab %d', (to, from, rest) => {
  expect(snapOffset(to * 90, { tabWidth: 90, offset: from * 90 })).toBe(rest * 90);
});

test('taps at either edge move a strip of eight tabs by one, never past its ends', () => {
  let offset = 0;
  // Each result is the offset for the next tap, so the order of the taps matters.
  const visited = [3, 4, 2, 1, 7, 7, 7, 7, 7, 5].map(
    tapped => (offset = offsetAfterTap(tapped, { tabWidth: 90, offset, tabs: 8, stripWidth: 360 })),
  );
  expect(visited).toEqual([90, 180, 90, 0, 90, 180, 270, 360, 360, 360]);
  // Five tabs of 72 fill 360 exactly, so nothing moves.
  expect(offsetAfterTap(4, { tabWidth: 72, offset: 0, tabs: 5, stripWidth: 360 })).toBe(0);
});
