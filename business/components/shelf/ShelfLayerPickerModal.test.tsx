/*
 * Drives the picker as a user does: it opens with a value, rows are pressed by their titles, and
 * then the head's text and the confirmed value are compared. The last test looks at which layers
 * are offered.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ShelfLayerPickerModal } from './ShelfLayerPickerModal';

jest.useFakeTimers();
afterEach(() => void jest.advanceTimersByTime(1000)); // the last dialog has gone

/**
 * Codes and layer counts come as numbers and as strings, and the picker has to treat both alike.
 */
const shelfInfoList = [
  { shelfCode: 1, layersNum: 3 },
  { shelfCode: '2', layersNum: 0 },
  { shelfCode: '7', layersNum: '2' }, // typed on the shelf page
];

// Each case gives its name, the opening value, the titles tapped in order, the head's text and the
// confirmed value.
test.each<[string, string[] | undefined, string[], string, string[]]>([
  ['confirmed as it opened', ['F', '1', '2'], [], 'F1-2', ['F', '1', '2']],
  ['a label type by its whole name', ['A普通', '1', '2'], ['H盒子'], 'H1-2', ['H', '1', '2']],
  ['a shelf starts at its first layer', ['A', '1', '3'], ['7号货架', '2层'], 'A7-2', ['A', '7', '2']],
  ['a shelf without layers', ['A', '1', '3'], ['2号货架'], 'A2-0', ['A', '2', '0']],
  ['the same shelf again', ['A', '1', '3'], ['1号货架'], 'A1-1', ['A', '1', '1']],
  ['no shelf yet', ['W'], [], 'W-0', ['W', '', '0']],
  ['nothing yet', undefined, ['1号货架', '3层'], 'A1-3', ['A', '1', '3']],
])('%s', (_, selectPickerValue, taps, head, confirmed) => {
  const onConfirm = jest.fn();
  render(
    <ShelfLayerPickerModal modalVisible {...{ selectPickerValue, shelfInfoList, onConfirm }} onCancel={() => {}} />,
  );
  for (const title of taps) fireEvent.press(screen.getByText(title));
  expect(screen.getByText(head)).toBeOnTheScreen();
  fireEvent.press(screen.getByText('确定'));
  expect(onConfirm).toHaveBeenCalledWith(confirmed);
});

test('only the layers of the chosen shelf are offered', () => {
  // Neither the head nor the shelf titles end in 层, so this finds layer rows only.
  const layers = () => screen.queryAllByText(/层$/).map(text => text.props.children);
  render(
    <ShelfLayerPickerModal
      modalVisible
      selectPickerValue={['A', '9', '1']}
      shelfInfoList={shelfInfoList}
      onConfirm={() => {}}
      onCancel={() => {}}
    />,
  );
  // Shelf 9 isn't in the list, so layer 0 alone is offered.
  expect(layers()).toEqual(['0层']);
  fireEvent.press(screen.getByText('1号货架'));
  expect(layers()).toEqual(['1层', '2层', '3层']);
});
