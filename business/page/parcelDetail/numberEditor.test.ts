/*
 * Follows a pick-up code through the editor: split into parts, opened, turned on the wheels or
 * retyped, and joined again by codeOf. The cases guard the gap between the wheels and the code,
 * since the wheels open on the first label and shelf whatever the parcel's own code says.
 */
import type { ShelfInfo } from '@/business/domain/types/shelf';
import {
  codeOf,
  isShelfCode,
  openEditor,
  splitNumber,
  turnWheel,
  typedPart,
  createPickerData,
  type NumberEditor,
} from './numberEditor';

/**
 * The second shelf has no code, so it is named by its place, '2号货架', and its layer count of '0'
 * still yields one layer, '0层'.
 */
const shelves = [
  { shelfCode: '7', layersNum: 2 },
  { shelfCode: '', layersNum: '0' },
  { shelfCode: '12', layersNum: 3 },
] as ShelfInfo[];
const open = (num: string, shelfInfoList = shelves) => openEditor(splitNumber(num), isShelfCode(num), shelfInfoList);
/**
 * Applies the turns in order, each to the editor left by the one before.
 */
const turn = (editor: NumberEditor, ...turns: [wheel: number, text: string][]) =>
  turns.reduce((turned, [wheel, text]) => turnWheel(turned, wheel, text), editor);

// Numbers stay strings, so '0005' keeps its zeros. 'AD1-2-731' has 'D1' as its shelf part after
// the letter 'A'.
test.each([
  ['A12-3-0005', { frameCode: 'A12-3', num: '0005' }],
  ['12-3-0005', { frameCode: '12-3', num: '0005' }],
  ['F005', { frameCode: 'F', num: '005' }],
  ['5', { frameCode: '', num: '5' }],
  ['AD1-2-731', { frameCode: 'AD1-2', num: '731' }],
])('%s is saved as it was when nothing is changed', (num, code) => {
  expect(codeOf(open(num))).toEqual(code);
});

test.each([
  ['B3-2-731', 'AB3-2'],
  ['731', 'A'],
])('the hidden letter of %s is saved with another number', (num, frameCode) => {
  // The hidden 'A' is put before the code for splitting but kept out of parcelNumType, so it is
  // saved until a label is chosen. '731' has no shelf, so typedPart points at parcelNumRack there.
  const editor = openEditor(splitNumber(num, 'A'), isShelfCode(num), shelves);
  expect(editor.parcelNumType).toBe('');
  expect(codeOf({ ...editor, [typedPart(editor)]: '831' })).toEqual({ frameCode, num: '831' });
  expect(codeOf(turn(editor, [0, 'F防水袋']))?.frameCode.charAt(0)).toBe('F');
});

test('a parcel moves away from a shelf that is named like a label', () => {
  expect(codeOf(turn(open('AD1-2-731'), [1, '12号货架']))).toEqual({ frameCode: 'A12-1', num: '731' });
});

test('shelves go by their own code, by their place when they have none', () => {
  expect(createPickerData(open('A7-2-1')).map(({ value }) => value)).toEqual([
    ['A普通', 'F防水袋', 'H盒子', 'D大件', 'W文件', 'Q其他'],
    ['7号货架', '2号货架', '12号货架'],
    ['1层', '2层'],
  ]);
  // Without a '-' the code has no shelf, which leaves the label wheel alone.
  expect(createPickerData(open('A5'))).toHaveLength(1);
  expect(createPickerData(open('A7-2-1', []))).toEqual([]);
});

// Each row starts from Q12-3-88 with the wheels on 'A普通' and '7号货架'. Turning to '7号货架' therefore
// still counts as a change, because the code's shelf is 12, and gives Q7-1. A layer turned alone
// gives Q12-2, while the layers offered remain those of shelf 7.
test.each<[string, [number, string][], string, string[]]>([
  ['another label starts at the first shelf', [[0, 'F防水袋']], 'F7-1', ['1层', '2层']],
  ['the label that is shown changes only the letter', [[0, 'A普通']], 'A12-3', ['1层', '2层']],
  [
    'another shelf starts at its first layer',
    [
      [0, 'F防水袋'],
      [1, '12号货架'],
    ],
    'F12-1',
    ['1层', '2层', '3层'],
  ],
  ['a shelf without layers', [[1, '2号货架']], 'Q2-0', ['0层']],
  ['the shelf that is shown, while the parcel lies on another', [[1, '7号货架']], 'Q7-1', ['1层', '2层']],
  ['a layer alone', [[2, '2层']], 'Q12-2', ['1层', '2层']],
])('%s', (_, turns, frameCode, layers) => {
  const editor = turn(open('Q12-3-88'), ...turns);
  expect(codeOf(editor)).toEqual({ frameCode, num: '88' });
  expect(createPickerData(editor)[2]!.value).toEqual(layers);
});

test('a number that is missing or no whole one is not saved', () => {
  const editor = open('A7-2-1');
  expect(
    [{ parcelNum: '' }, { parcelNum: '1.5' }, { parcelNumRack: '' }].map(part => codeOf({ ...editor, ...part })),
  ).toEqual([undefined, undefined, undefined]);
  // A code without a shelf holds its number in parcelNumRack, so emptying that part alone blocks
  // the save.
  expect(codeOf({ ...open('A5'), parcelNumRack: '' })).toBeUndefined();
});
