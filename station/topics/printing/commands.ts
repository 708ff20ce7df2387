/*
 * Turns a drawn sheet into the command text of a label printer, in TSPL or CPCL. The chosen
 * language writes its opening commands, then the sheet's marks in their order, then the command to
 * print. Both share fontOf, which makes a text size from a built-in font and a whole enlargement.
 */
import type { Mark, Sheet } from './sheet';

/** Fonts by their height. Others come from enlarging one of these. */
const tsplFonts = { 32: 'TSS32.BF2', 24: 'TSS24.BF2', 20: 'TSS20.BF2', 16: 'TSS16.BF2' };
const cpclFonts = { 32: '4', 24: '24', 20: '20', 16: '55' };
const heights = [32, 24, 20, 16] as const;

/**
 * Takes the tallest font whose height divides the size: 48 is 24 doubled, and 40 is 20 doubled.
 * When none divides it, 24 is enlarged to the nearest multiple, so 70 becomes three times 24,
 * which is 72.
 */
function fontOf(size: number, fonts: Record<(typeof heights)[number], string>) {
  const height = heights.find(known => size % known === 0) ?? 24;
  return { font: fonts[height], times: Math.max(1, Math.round(size / height)) };
}

/**
 * A bare quote would end the argument early, so each one is written as \["] instead.
 */
const quoted = (text: string) => `"${text.replaceAll('"', '\\["]')}"`;

function tsplLine(mark: Mark) {
  const { x, y } = mark;
  switch (mark.kind) {
    case 'text': {
      const { font, times } = fontOf(mark.size, tsplFonts);
      return `TEXT ${x},${y},"${font}",0,${times},${times},${quoted(mark.text)}`;
    }
    case 'bars':
      return `BARCODE ${x},${y},"128",${mark.height},0,0,${mark.unit},${mark.unit},${quoted(mark.text)}`;
    case 'qr':
      return `QRCODE ${x},${y},M,${mark.cell},A,0,${quoted(mark.text)}`;
    case 'line':
      return `BAR ${x},${y},${mark.width},${mark.height}`;
  }
}

function cpclLines(mark: Mark) {
  const { x, y } = mark;
  switch (mark.kind) {
    case 'text': {
      const { font, times } = fontOf(mark.size, cpclFonts);
      // Magnification and boldness stay in force for later texts, so each text sets both anew.
      return [
        `SETMAG ${times} ${times}`,
        `SETBOLD ${Number(mark.size >= 40)}`,
        `TEXT ${font} 0 ${x} ${y} ${mark.text}`,
      ];
    }
    case 'bars':
      return [`BARCODE 128 ${mark.unit} 1 ${mark.height} ${x} ${y} ${mark.text}`];
    case 'qr':
      // The content stands on a line of its own, and ENDQR closes the code.
      return [`BARCODE QR ${x} ${y} M 2 U ${mark.cell}`, `MA,${mark.text}`, 'ENDQR'];
    case 'line':
      // CPCL takes an end point and a thickness: x 10 with width 80 ends at 90.
      return [`LINE ${x} ${y} ${x + mark.width} ${y} ${mark.height}`];
  }
}

const languages = {
  // Eight dots make a millimetre, so a width of 400 is written as 50 mm.
  TSPL: ({ width, height, marks }: Sheet, copies: number) => [
    `SIZE ${width / 8} mm,${height / 8} mm`,
    'GAP 2 mm,0 mm',
    'DIRECTION 1',
    'CLS',
    ...marks.map(tsplLine),
    `PRINT 1,${copies}`,
  ],
  // Here the number of copies belongs to the first line, not to PRINT.
  CPCL: ({ width, height, marks }: Sheet, copies: number) => [
    `! 0 200 200 ${height} ${copies}`,
    `PAGE-WIDTH ${width}`,
    'GAP-SENSE',
    ...marks.flatMap(cpclLines),
    'FORM',
    'PRINT',
  ],
};

export type PrinterLanguage = keyof typeof languages;
export const printerLanguages = Object.keys(languages) as PrinterLanguage[];

/** One command text that prints the sheet. */
export const printCommands = (sheet: Sheet, language: PrinterLanguage, copies = 1) =>
  languages[language](sheet, copies).join('\r\n') + '\r\n';
