/*
 * Renders the banner and drives it through presses, touch events and fake timers. The auto-scroll
 * cases watch calls of `scrollTo` on the scroll view, since a step of the carousel shows itself
 * there.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { BannerView } from './BannerView';

const ads = (...titles: string[]) => titles.map(title => ({ title, uri: `https://host/${title}.png` }));
const onPress = jest.fn();

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a press names the advert on the picture, although the list has been replaced', () => {
  render(<BannerView adList={ads('a', 'b')} onPress={onPress} />);
  screen.rerender(<BannerView adList={ads('c', 'd')} onPress={onPress} />);
  fireEvent.press(screen.getAllByRole('button')[1]!);
  expect(onPress).toHaveBeenCalledWith(1, ads('b')[0]);
});

test.each([
  ['went on to scroll the page', ['touchStart', 'touchCancel'], true],
  ['is dragging them', ['touchStart', 'touchCancel', 'scrollBeginDrag'], false],
  ['has dragged them', ['touchStart', 'touchCancel', 'scrollBeginDrag', 'scrollEndDrag'], true],
])('whether adverts take turns when a finger %s', (_, events, takeTurns) => {
  render(<BannerView adList={ads('a', 'b')} onPress={onPress} />);
  const pages = screen.UNSAFE_getByType(ScrollView);
  // Earlier calls are dropped, so the count covers what happens after the touch events.
  const scrollTo = jest.spyOn(pages.instance as ScrollView, 'scrollTo').mockClear();
  for (const event of events) fireEvent(pages, event);
  // Exactly one interval, as BannerView sets 1500: a carousel that was started again steps once, a
  // held one not at all.
  jest.advanceTimersByTime(1500);
  expect(scrollTo).toHaveBeenCalledTimes(Number(takeTurns));
});
