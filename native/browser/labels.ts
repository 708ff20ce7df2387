/** What a label printer makes of its commands, in dots from the top left. */
export interface Label {
  width: number;
  height: number;
  marks: Mark[];
}

/**
 * For text, `size` is the height in dots after enlargement and `stretch` the width relative to
 * that height, so 1 means even proportions.
 */
export type Mark =
  | { kind: 'text'; x: number; y: number; size: number; stretch: number; turn: number; isBold: boolean; text: string }
  | { kind: 'bars'; x: number; y: number; height: number; unit: number; text: string; isReadable: boolean }
  | { kind: 'qr'; x: number; y: number; cell: number; text: string }
  | { kind: 'block'; x: number; y: number; width: number; height: number }
  | { kind: 'frame'; x: number; y: number; width: number; height: number; line: number };

/**
 * A label of 60 by 40 mm is thus 480 by 320 dots.
 */
const dotsPerMillimetre = 8;
const usualLabel = { width: 76 * dotsPerMillimetre, height: 40 * dotsPerMillimetre };

/** Reads CPCL and TSPL; each PRINT ends a label. Unknown commands print nothing. */
export function readLabels(commands: string[]): Label[] {
  // A label may arrive in pieces, so the commands are joined before anything is read.
  const text = commands.join('\n');
  // A line that starts with "!" and a space opens a CPCL job. One such line makes the whole batch
  // CPCL.
  return /^\s*!\s/m.test(text) ? readCpcl(text) : readTspl(text);
}

/**
 * Collects marks on a current label until it is printed. `resize` and `clear` put a new object in
 * its place instead of changing it, and `clear` brings a new marks array, so a label already in
 * `labels` isn't altered by what follows. The size outlives `clear` and holds for the next label.
 */
class Sheet {
  readonly labels: Label[] = [];
  private label: Label = { ...usualLabel, marks: [] };

  resize(size: Partial<Pick<Label, 'width' | 'height'>>) {
    this.label = { ...this.label, ...size };
  }

  clear() {
    this.label = { ...this.label, marks: [] };
  }

  add(mark: Mark) {
    this.label.marks.push(mark);
  }

  /** The copies of one label are one picture. */
  print() {
    // An empty label is dropped, which lets both readers call `print` once more at the end.
    if (this.label.marks.length) this.labels.push(this.label);
    this.clear();
  }
}

/**
 * Units fall away ("60 mm" gives 60), and a word that is no number gives 0, so positions stay
 * aligned and the `||` defaults below can step in.
 */
const numbers = (words: string[]) => words.map(word => parseFloat(word) || 0);

function readTspl(text: string) {
  const sheet = new Sheet();
  for (const line of text.split(/\r?\n/)) {
    // A line that doesn't start with letters leaves the name empty and matches no case.
    const [, name = '', rest = ''] = /^\s*([A-Z]+)\s*(.*)$/i.exec(line) ?? [];
    const words = splitArguments(rest);
    const last = words.at(-1) ?? '';
    // The letters are argument positions, whose meaning changes with the command. In `TEXT
    // 24,30,"TSS24.BF2",0,3,3,"…"` a and b are the place, d the turn, e and f the enlargement in
    // width and height; the content is the last word.
    const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0, g = 0] = numbers(words);
    switch (name.toUpperCase()) {
      case 'SIZE':
        sheet.resize({ width: a * dotsPerMillimetre, height: (b || 40) * dotsPerMillimetre });
        break;
      case 'CLS':
        sheet.clear();
        break;
      case 'TEXT':
        sheet.add({
          kind: 'text',
          x: a,
          y: b,
          size: tsplFont(words[2]) * (f || 1),
          stretch: (e || 1) / (f || 1),
          turn: d,
          isBold: false,
          text: last,
        });
        break;
      case 'BARCODE':
        sheet.add({ kind: 'bars', x: a, y: b, height: d, unit: g || 2, text: last, isReadable: e > 0 });
        break;
      case 'QRCODE':
        sheet.add({ kind: 'qr', x: a, y: b, cell: d || 4, text: last });
        break;
      case 'BAR':
        sheet.add({ kind: 'block', x: a, y: b, width: c, height: d });
        break;
      case 'BOX':
        // The command gives two opposite corners; the mark wants a width and a height.
        sheet.add({ kind: 'frame', x: a, y: b, width: c - a, height: d - b, line: e || 1 });
        break;
      case 'PRINT':
        sheet.print();
        break;
    }
  }
  // Keeps a last label that no PRINT followed.
  sheet.print();
  return sheet.labels;
}

/** Words between commas; a quoted one may hold commas, and quotes written as \["] or \". */
function splitArguments(text: string) {
  // Quoted words are tried first, so the comma in "尾号 8642, 请" doesn't split it.
  const words = text.match(/"(?:\\\["\]|\\"|[^"])*"|[^,]+/g) ?? [];
  return words.map(word =>
    word
      .trim()
      .replace(/^"|"$/g, '')
      .replace(/\\\["\]|\\"/g, '"'),
  );
}

const tsplFonts: Record<string, number> = { 1: 12, 2: 20, 3: 24, 4: 32, 5: 48, 6: 19, 7: 27, 8: 25 };
/**
 * Numbered fonts come from the table, names such as "TSS24.BF2" carry their height, and the rest
 * count as 24.
 */
const tsplFont = (name = '') => tsplFonts[name] ?? (Number(/TSS(\d+)/i.exec(name)?.[1]) || 24);

const cpclFonts: Record<string, number> = {
  0: 12,
  1: 24,
  2: 24,
  3: 20,
  4: 32,
  5: 24,
  6: 36,
  7: 24,
  8: 24,
  20: 20,
  24: 24,
  28: 28,
  55: 16,
};

function readCpcl(text: string) {
  const sheet = new Sheet();
  let magnify = { width: 1, height: 1 };
  let isBold = false;
  // Set between `BARCODE QR` and `ENDQR`, while the lines are data and not commands.
  let qr: { x: number; y: number; cell: number } | undefined;
  const place = (x: number, y: number, size: number, turn: number, content: string) =>
    sheet.add({
      kind: 'text',
      x,
      y,
      size: size * magnify.height,
      stretch: magnify.width / magnify.height,
      turn,
      isBold,
      text: content,
    });

  for (const line of text.split(/\r?\n/)) {
    if (qr) {
      if (/^ENDQR/i.test(line)) qr = undefined;
      else sheet.add({ kind: 'qr', ...qr, text: line.replace(/^[LMQH]?[AM],/, '') });
      continue;
    }
    const [name = '', ...rest] = line.trim().split(/\s+/);
    const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0] = numbers(rest);
    // Joins the words again with single spaces, so wider gaps in a text shrink to one.
    const after = (count: number) => rest.slice(count).join(' ');
    switch (name.toUpperCase()) {
      case '!':
        magnify = { width: 1, height: 1 };
        isBold = false;
        // In "! 0 200 200 320 1" the fourth number is the height. Enlargement and bold start
        // afresh with each job; the width stays until a PAGE-WIDTH.
        sheet.resize({ height: d || usualLabel.height });
        break;
      case 'PAGE-WIDTH':
      case 'PW':
        sheet.resize({ width: a });
        break;
      case 'SETMAG':
        magnify = { width: a || 1, height: b || 1 };
        break;
      case 'SETBOLD':
        isBold = a > 0;
        break;
      case 'T':
      case 'TEXT':
        // The numbers after the command are font, font size, x and y; the text starts at the fifth
        // word.
        place(c, d, cpclFonts[rest[0] ?? ''] ?? 24, 0, after(4));
        break;
      case 'T90':
      case 'VT':
      case 'TEXT90':
        place(c, d, cpclFonts[rest[0] ?? ''] ?? 24, -90, after(4));
        break;
      case 'B':
      case 'BARCODE':
        // A QR command has its place right after the word QR, and its cell size after "U". Other
        // codes have unit, ratio and height before the place: "128 1 1 60 20 150" is 60 high at
        // 20, 150.
        if (rest[0]?.toUpperCase() === 'QR') qr = { x: b, y: c, cell: Number(/\bU\s+(\d+)/i.exec(line)?.[1]) || 6 };
        else sheet.add({ kind: 'bars', x: e, y: f, height: d, unit: b || 1, text: after(6), isReadable: false });
        break;
      case 'L':
      case 'LINE':
        // A level or upright line has no extent in one direction, where its thickness steps in: "0
        // 140 576 140 2" becomes a block of 576 by 2.
        sheet.add({
          kind: 'block',
          x: Math.min(a, c),
          y: Math.min(b, d),
          width: Math.abs(c - a) || e,
          height: Math.abs(d - b) || e,
        });
        break;
      case 'BOX':
        sheet.add({ kind: 'frame', x: a, y: b, width: c - a, height: d - b, line: e || 1 });
        break;
      case 'PRINT':
        sheet.print();
        break;
    }
  }
  sheet.print();
  return sheet.labels;
}
