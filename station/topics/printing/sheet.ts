/** What stands on a label. Lengths are dots of the print head, eight to a millimetre. */
export type Mark =
  | { kind: 'text'; x: number; y: number; size: number; text: string }
  | { kind: 'bars'; x: number; y: number; height: number; unit: number; text: string }
  | { kind: 'qr'; x: number; y: number; cell: number; text: string }
  | { kind: 'line'; x: number; y: number; width: number; height: number };

const dotsPerMillimetre = 8;
/** The heights that printers have, with their enlargements. */
const sizes = [144, 128, 120, 96, 80, 72, 64, 60, 48, 40, 32, 24, 20, 16];

const isWide = (letter: string) => letter > '\u00ff';
/** Printer fonts give a letter or digit half the width of a Chinese character. */
const widthOf = (text: string, size: number) =>
  Array.from(text).reduce((sum, letter) => sum + (isWide(letter) ? size : size / 2), 0);

/** The largest letters, up to `largest`, with which the text fits. */
export const fitSize = (text: string, width: number, largest: number) =>
  sizes.find(size => size <= largest && widthOf(text, size) <= width) ?? sizes.at(-1)!;

function wrap(text: string, size: number, width: number) {
  const lines = [''];
  for (const letter of text) {
    if (widthOf(lines.at(-1) + letter, size) > width) lines.push('');
    lines[lines.length - 1] += letter;
  }
  return lines;
}

interface TextBox {
  x: number;
  y: number;
  size: number;
  /** Longer text goes on below. */
  width?: number;
  align?: 'left' | 'centre' | 'right';
}

/** One label, filled from the top. */
export class Sheet {
  readonly width: number;
  readonly height: number;
  readonly marks: Mark[] = [];

  /** In millimetres. */
  constructor(width: number, height: number) {
    this.width = width * dotsPerMillimetre;
    this.height = height * dotsPerMillimetre;
  }

  /** Returns the place below. */
  text(content: string, { x, y, size, width = this.width - x, align = 'left' }: TextBox) {
    // A control character would end the printer's command.
    const lines = wrap(content.replace(/\p{Cc}+/gu, ' ').trim(), size, width);
    lines.forEach((text, index) => {
      const free = width - widthOf(text, size);
      const left = x + { left: 0, centre: free / 2, right: free }[align];
      if (text)
        this.marks.push({ kind: 'text', x: Math.round(left), y: y + index * Math.round(size * 1.25), size, text });
    });
    return y + lines.length * Math.round(size * 1.25);
  }

  /** A Code 128 in the middle of the sheet, with its text below in letters of this size. Returns the place below. */
  barcode(content: string, { y, height, size }: { y: number; height: number; size?: number }) {
    const text = content.replace(/[^\x20-\x7e]/g, '');
    if (!text) return y;
    const modules = countModules(text);
    const unit = Math.max(1, Math.min(3, Math.floor((this.width - 16) / modules)));
    this.marks.push({ kind: 'bars', x: Math.round((this.width - modules * unit) / 2), y, height, unit, text });
    return size ? this.text(text, { x: 0, y: y + height + 4, size, align: 'centre' }) : y + height;
  }

  qr(text: string, x: number, y: number, cell: number) {
    this.marks.push({ kind: 'qr', x, y, cell, text });
  }

  line(y: number, thickness = 2) {
    this.marks.push({ kind: 'line', x: 8, y, width: this.width - 16, height: thickness });
    return y + thickness;
  }
}

/** Printers write four and more digits in pairs. */
function countModules(text: string) {
  const parts = text.match(/(\d\d){2,}|./g) ?? [];
  const changes = parts.filter((part, index) => index > 0 && part.length > 1 !== parts[index - 1]!.length > 1).length;
  const symbols = parts.reduce((sum, part) => sum + Math.ceil(part.length / 2), 0);
  return (symbols + changes + 2) * 11 + 13;
}
