import { fitSize, Sheet } from './sheet';

/** Width and height in millimetres. */
export const labelPapers = { threefive: [50, 30], foursix: [60, 40], threefour: [40, 30] } as const;
export type LabelPaper = keyof typeof labelPapers;

function labelSheet(paper: LabelPaper) {
  const [width, height] = labelPapers[paper];
  return new Sheet(width, height);
}

export interface PickupLabel {
  code: string;
  /** Printed as a barcode where it's given. */
  mailNo: string;
  stationName: string;
  /** "12/26" */
  date: string;
  /** Where customers queue, send and look for their parcels. */
  customerPage: string;
}

export interface LabelChoices {
  paper: LabelPaper;
  /** The number after the last "-" stands out. */
  hasLargeTail: boolean;
  /** For printers that print too large. */
  isReduced: boolean;
  /** Without it the label has the code and the station alone. */
  isNewLayout: boolean;
}

const margin = 12;

function writeCode(sheet: Sheet, code: string, y: number, height: number, { hasLargeTail, isReduced }: LabelChoices) {
  const scale = isReduced ? 0.8 : 1;
  const width = (sheet.width - 2 * margin) * scale;
  const split = hasLargeTail ? code.lastIndexOf('-') + 1 : 0;
  const [head, tail] = [code.slice(0, split), code.slice(split)];
  const headSize = head ? fitSize(head, width * 0.35, 40) : 0;
  const headWidth = (head.length * headSize) / 2;
  const tailSize = fitSize(tail, width - headWidth, height * scale);
  const x = Math.round((sheet.width - headWidth - (tail.length * tailSize) / 2) / 2);
  const bottom = y + Math.round((height + tailSize) / 2);
  if (head) sheet.text(head, { x, y: bottom - headSize, size: headSize });
  sheet.text(tail, { x: x + headWidth, y: bottom - tailSize, size: tailSize });
}

/** The label that goes onto a parcel. */
export function drawPickupLabel({ code, mailNo, stationName, date, customerPage }: PickupLabel, choices: LabelChoices) {
  const sheet = labelSheet(choices.paper);
  const { width, height } = sheet;
  const nameWidth = width - 2 * margin - 70;
  sheet.text(stationName, { x: margin, y: 10, size: fitSize(stationName, nameWidth, 24), width: nameWidth });
  sheet.text(date, { x: width - margin - 60, y: 10, size: 24, width: 60, align: 'right' });
  const hasFoot = Boolean(mailNo) || choices.isNewLayout;
  // High enough for the QR code of a long address.
  const foot = hasFoot ? height - 108 : height - 10;
  writeCode(sheet, code, 40, foot - 48, choices);
  if (!hasFoot) return sheet;
  sheet.line(foot - 4);
  if (mailNo) {
    sheet.barcode(mailNo, { y: foot + 6, height: 64, size: 24 });
  } else {
    sheet.qr(customerPage, margin, foot + 4, 3);
    const textWidth = width - 2 * margin - 112;
    const lines = ['微信扫一扫，寄件、', '取件、查件更方便'];
    lines.forEach((line, index) =>
      sheet.text(line, {
        x: margin + 112,
        y: foot + 20 + index * 34,
        size: fitSize(line, textWidth, 24),
        width: textWidth,
      }),
    );
  }
  return sheet;
}

/** The label on a layer of a shelf, which is scanned when a parcel is put there. */
export function drawShelfLabel(code: string, stationName: string, paper: LabelPaper) {
  const sheet = labelSheet(paper);
  const { width, height } = sheet;
  const size = fitSize(code, width - 2 * margin, 120);
  sheet.text(code, { x: 0, y: Math.round((height - 110 - size) / 2), size, align: 'centre' });
  sheet.barcode(code, { y: height - 104, height: 60 });
  sheet.text(stationName, {
    x: margin,
    y: height - 32,
    size: fitSize(stationName, width - 2 * margin, 20),
    width: width - 2 * margin,
    align: 'centre',
  });
  return sheet;
}
