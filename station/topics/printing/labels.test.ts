/*
 * Draws pick-up labels, shelf labels, waybills and a sticker from long names and addresses, and
 * checks that texts and QR codes stay on the paper and off each other. Nothing is rendered: the
 * areas are estimated from the marks of each sheet. Two further tests cover typed text within
 * commands and the reduced font.
 */
import { printCommands, printerLanguages } from './commands';
import { drawPickupLabel, drawShelfLabel, labelPapers, type LabelChoices, type LabelPaper } from './pickupLabel';
import type { Sheet } from './sheet';
import { drawSticker } from './sticker';
import { drawWaybill } from './waybill';

/**
 * Read from labelPapers, so a new paper size is tested without a change here.
 */
const papers = Object.keys(labelPapers) as LabelPaper[];
const stationName = '快收驿站幸福里小区南门旗舰店';
const parcel = {
  code: 'A12-13-260018',
  mailNo: '',
  stationName,
  date: '12/26',
  customerPage: 'http://192.168.100.100:8080/share/mypackage?id=1001',
};
/**
 * The starting point for the cases below, which each override one choice and the paper.
 */
const choices: LabelChoices = { paper: 'threefive', hasLargeTail: false, isReduced: false, isNewLayout: true };
const party = {
  name: '欧阳晓晓晓',
  phone: '13857128642',
  region: '新疆维吾尔自治区伊犁哈萨克自治州察布查尔锡伯自治县',
  address: '科技园南区高新南一道8号创维大厦A座12楼1203室，请放前台，不要放快递柜，谢谢',
};
const waybill = {
  expressNum: 'YT1234567890123',
  companyName: '中国邮政/平邮',
  orderNum: 'S2026122610010001-12',
  sender: party,
  receiver: party,
  goods: '衣物箱包 12.5kg',
  freight: '1210.00',
  note: '易碎品，请轻拿轻放。到了先打电话，没人接就发短信，晚上七点以后在家',
  stationName,
  time: '2026-12-26 08:30',
};

/**
 * Letters beyond Latin-1 count as wide as they are high, others as half: "A1店" at size 24 takes 12
 * + 12 + 24 = 48 dots.
 */
const widthOf = (text: string, size: number) =>
  Array.from(text).reduce((sum, letter) => sum + (letter > '\u00ff' ? size : size / 2), 0);

/** How many letters the five smallest QR codes hold; each is four cells wider than the one before. */
const qrCapacities = [14, 26, 42, 62, 84];
/**
 * A text of 51 letters exceeds three of the capacities, so it needs 21 + 12 = 33 cells, or 99 dots
 * with cells of 3. More than 84 letters would be estimated too small.
 */
const sideOf = (text: string, cell: number) => (21 + 4 * qrCapacities.filter(most => most < text.length).length) * cell;

/** Texts and QR codes as the areas that they cover. */
const areasOf = ({ marks }: Sheet) =>
  marks.flatMap(mark => {
    // Barcodes and lines get no area, so the test says nothing about a text that runs into one of
    // them.
    if (mark.kind !== 'text' && mark.kind !== 'qr') return [];
    const { text, x: left, y: top } = mark;
    const height = mark.kind === 'text' ? mark.size : sideOf(text, mark.cell);
    const width = mark.kind === 'text' ? widthOf(text, mark.size) : height;
    return { text, left, top, right: left + width, bottom: top + height };
  });

/**
 * Three papers, four choices and two waybill values make 24 pick-up labels; with three shelf
 * labels, two waybills and the sticker that is 30 sheets. The first entry of each pair becomes the
 * test's name.
 */
const drawn: [string, Sheet][] = [
  ...papers.flatMap(paper =>
    [{}, { hasLargeTail: true }, { isReduced: true }, { isNewLayout: false }].flatMap<[string, Sheet]>(choice =>
      ['', 'YT1234567890123'].map(mailNo => [
        `${paper} ${JSON.stringify(choice)} ${mailNo}`,
        drawPickupLabel({ ...parcel, mailNo }, { ...choices, ...choice, paper }),
      ]),
    ),
  ),
  ...papers.map<[string, Sheet]>(paper => [`shelf ${paper}`, drawShelfLabel('A12-13', stationName, paper)]),
  ...[false, true].map<[string, Sheet]>(isTwoPart => [
    `waybill ${isTwoPart ? 2 : 1}`,
    drawWaybill(waybill, { isTwoPart, hasPrintedMark: false }),
  ]),
  [
    'sticker',
    drawSticker({
      number: '00000016',
      address: 'http://127.0.0.1:8080/mailcode?idCode=00000016',
      brand: 'Tovik快收',
      stationName,
      stationPhone: '0571-86001001',
    }),
  ],
];

test.each(drawn)('%s: all texts and QR codes stand on the paper and none on another', (_, sheet) => {
  const areas = areasOf(sheet);
  expect(
    areas.filter(({ left, top, right, bottom }) => left < 0 || top < 0 || right > sheet.width || bottom > sheet.height),
  ).toEqual([]);
  // Compares each pair once, as the slice starts after the area in hand. The comparisons are
  // strict, so areas that merely touch, one ending at 100 where the other begins, don't clash.
  const clashes = areas.flatMap((one, index) =>
    areas
      .slice(index + 1)
      .filter(
        other => one.left < other.right && other.left < one.right && one.top < other.bottom && other.top < one.bottom,
      ),
  );
  expect(clashes).toEqual([]);
});

test.each(printerLanguages)('%s: what is typed never becomes a command', language => {
  // The code carries a quote and line breaks around PRINT 99, which would form a command line if
  // written out unchanged.
  const commands = printCommands(drawPickupLabel({ ...parcel, code: 'A-1"\r\nPRINT 99\r\n' }, choices), language, 2);
  const lines = commands.split('\r\n');
  // The only such line is the command's own; what was typed has to remain in one line with its
  // code.
  expect(lines.filter(line => line.startsWith('PRINT'))).toHaveLength(1);
  expect(lines.some(line => line.includes('A-1') && line.includes('PRINT 99'))).toBe(true);
});

// The reduction shrinks the height that a code may fill as well as the width, so even three
// characters with room to spare must come out smaller.
test.each(['A-1', 'A1-1-26005'])('the smaller font makes %s smaller, however much room it has', code => {
  const label = { code, mailNo: '', stationName: '幸福里店', date: '12/26', customerPage: 'http://127.0.0.1/' };
  const largest = (isReduced: boolean) => {
    const { marks } = drawPickupLabel(label, { paper: 'threefive', hasLargeTail: true, isNewLayout: true, isReduced });
    // Marks other than texts count as 0, so the code's own size decides the result.
    return Math.max(...marks.map(mark => (mark.kind === 'text' ? mark.size : 0)));
  };
  expect(largest(true)).toBeLessThan(largest(false));
});
