import { CarouselSteps } from './carouselSteps';

jest.mock('@/native/platform', () => ({ isAndroid: () => true }));

const pageWidth = 360;

/** A scroll view that tells where it is, as the phone's does, and how it gets there: slower over several pages. */
function createCarousel(pageCount: number, scrollTime = 0) {
  const shown: number[] = [];
  const marks: number[] = [];
  const steps = new CarouselSteps({ pageCount, pageWidth, scrollInterval: 1500, markPage: page => marks.push(page) });
  steps.attach({
    scrollTo({ x }) {
      // Counted from 1, whereas marks count from 0: x = 360 is noted as 2 here and marked as 1.
      shown.push(x / pageWidth + 1);
      if (!scrollTime) return steps.onScroll(x);
      setTimeout(() => steps.onScroll(x), scrollTime);
      setTimeout(steps.onMomentumScrollEnd, scrollTime);
    },
  });
  steps.onScroll(0); // the first event after mounting
  return { steps, shown, marks };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([0, 300, 700])(
  'pictures take turns every interval, a single one stands still (a step takes %i ms)',
  scrollTime => {
    const { steps, shown, marks } = createCarousel(3, scrollTime);
    steps.startAutoScroll();
    // The added scroll time lets the fourth step arrive and be marked too.
    jest.advanceTimersByTime(4 * 1500 + scrollTime);
    expect([shown, marks]).toEqual([
      [2, 3, 1, 2],
      [1, 2, 0, 1],
    ]);
    const single = createCarousel(1);
    single.steps.startAutoScroll();
    single.steps.onTouchStart();
    single.steps.onTouchEnd();
    jest.advanceTimersByTime(5000);
    expect(single.shown).toEqual([]);
  },
);

test('a finger holds the pictures and takes them where it wants', () => {
  const { steps, shown, marks } = createCarousel(3);
  steps.startAutoScroll();
  steps.onTouchStart();
  jest.advanceTimersByTime(5000);
  expect(shown).toEqual([]);
  // 1.4 pages round to page 1, so the settling scroll goes to x = 360, noted as 2.
  steps.onScroll(pageWidth * 1.4);
  expect(marks).toEqual([1.4]); // the mark slides with the finger
  steps.onTouchEnd();
  jest.advanceTimersByTime(100);
  expect(shown).toEqual([2]); // held between two pages
  steps.stop();
  jest.advanceTimersByTime(5000);
  expect(shown).toEqual([2]);
});
