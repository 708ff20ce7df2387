/*
 * Feeds one sample job in each printer language to `readLabels` and checks the order of the marks,
 * their measures and the joining of split commands.
 */
import { readLabels } from './labels';

/**
 * Reduces each label to its texts; marks without text, such as lines, show as their kind.
 */
const texts = (commands: string[]) =>
  readLabels(commands).map(label => label.marks.map(mark => ('text' in mark ? mark.text : mark.kind)));

/**
 * `PRINT 1,2` asks for two copies but must give one label.
 */
const tspl = `SIZE 60 mm,40 mm
GAP 2 mm,0 mm
CLS
TEXT 24,30,"TSS24.BF2",0,3,3,"A3-2-0018"
TEXT 24,120,"TSS24.BF2",0,1,1,"尾号 8642, 请 \\["]当面\\["] 核对"
BARCODE 24,170,"128",60,1,0,2,4,"78912045563317"
QRCODE 340,30,M,5,A,0,"http://127.0.0.1/mailcode?idCode=77"
BAR 0,160,480,2
PRINT 1,2
CLS
TEXT 24,30,"3",0,1,1,"A3-2-0019"
PRINT 1,1
`;

const cpcl = `! 0 200 200 320 1
PAGE-WIDTH 576
SETBOLD 1
SETMAG 2 2
TEXT 24 0 20 30 A3-2-0018
SETMAG 1 1
TEXT 55 0 20 100 收 陈志远 138****8642
BARCODE 128 1 1 60 20 150 78912045563317
BARCODE QR 400 30 M 2 U 6
MA,http://127.0.0.1/mailcode?idCode=77
ENDQR
LINE 0 140 576 140 2
FORM
PRINT
`;

test('reads the labels of both printer languages', () => {
  expect(texts([tspl])).toEqual([
    ['A3-2-0018', '尾号 8642, 请 "当面" 核对', '78912045563317', 'http://127.0.0.1/mailcode?idCode=77', 'block'],
    ['A3-2-0019'],
  ]);
  expect(texts([cpcl])).toEqual([
    ['A3-2-0018', '收 陈志远 138****8642', '78912045563317', 'http://127.0.0.1/mailcode?idCode=77', 'block'],
  ]);
});

test('takes size, place and enlargement from the commands', () => {
  const [label] = readLabels([tspl]);
  expect(label).toMatchObject({ width: 480, height: 320 });
  // Font TSS24 enlarged three times gives 72 dots; below, CPCL font 24 under `SETMAG 2 2` gives
  // 48.
  expect(label?.marks[0]).toMatchObject({ x: 24, y: 30, size: 72 });
  expect(readLabels([cpcl])[0]?.marks[0]).toMatchObject({ x: 20, y: 30, size: 48, isBold: true });
});

test('joins a label that was sent in several commands', () => {
  // One command per line must read the same as the whole job in one text.
  expect(texts(tspl.split('\n'))).toEqual(texts([tspl]));
});
