/** One divisor for all frequencies: enough for line drawings. */
const quantum = 12;

/** The places of a block from the lowest frequency to the highest. */
const zigzag = Array.from({ length: 64 }, (_, place) => ({ u: place % 8, v: place >> 3 })).sort(
  (a, b) => a.u + a.v - b.u - b.v || ((a.u + a.v) % 2 ? a.v - b.v : a.u - b.u),
);

// Symbols in the order of their codes. Codes of one length need no statistics, and the pictures are small anyway.
const firstSymbols = Array.from({ length: 12 }, (_, size) => size);
/**
 * The high half counts the zeros before a value, the low half is the value's size, 1 to 10. 0x00
 * ends a block and 0xf0 stands for sixteen zeros.
 */
const otherSymbols = [
  0x00,
  0xf0,
  ...Array.from({ length: 160 }, (_, index) => ((index % 16) << 4) | (1 + (index >> 4))),
];
/**
 * Codes of one length count up from 0, so a symbol's index is its code. 12 symbols fit in 4 bits
 * without reaching all ones, which JPEG reserves.
 */
const firstLength = 4;
const otherLength = 8;

const bits = (value: number, length: number) => (length ? value.toString(2).padStart(length, '0') : '');
const sizeOf = (value: number) => (value ? Math.floor(Math.log2(Math.abs(value))) + 1 : 0);
/**
 * Negative values are moved up to start with a 0 bit: 5 becomes 101 and -5 becomes 010. Zero has
 * no bits.
 */
const amplitude = (value: number) => bits(value > 0 ? value : value + 2 ** sizeOf(value) - 1, sizeOf(value));

/**
 * The length counts its own two bytes but not the marker.
 */
const segment = (marker: number, ...content: number[]) => [
  0xff,
  marker,
  (content.length + 2) >> 8,
  (content.length + 2) & 0xff,
  ...content,
];
const codeTable = (id: number, length: number, symbols: number[]) =>
  segment(
    0xc4,
    id,
    ...Array.from({ length: 16 }, (_, index) => (index + 1 === length ? symbols.length : 0)),
    ...symbols,
  );

const wave = Array.from({ length: 8 }, (_, u) =>
  Array.from({ length: 8 }, (_, x) => Math.cos(((2 * x + 1) * u * Math.PI) / 16) * (u ? 0.5 : Math.SQRT1_2 / 2)),
);

/**
 * Shades are centred around 0 before the transform, and the result is in zigzag order. A fully
 * white block sums to 127 × 64 / 8 = 1016, which is kept as 85.
 */
function frequencies(shade: (x: number, y: number) => number, left: number, top: number) {
  const block = Array.from({ length: 64 }, (_, place) => shade(left + (place % 8), top + (place >> 3)) - 128);
  return zigzag.map(({ u, v }) => {
    const sum = block.reduce((total, value, place) => total + value * wave[u]![place % 8]! * wave[v]![place >> 3]!, 0);
    return Math.round(sum / quantum);
  });
}

/**
 * The first value is written as its change from the previous block, so blocks must be encoded in
 * the order they are scanned.
 */
function encodeBlock([first = 0, ...others]: number[], previous: number) {
  const change = first - previous;
  let text = bits(sizeOf(change), firstLength) + amplitude(change);
  const put = (zeros: number, size: number) => (text += bits(otherSymbols.indexOf((zeros << 4) | size), otherLength));
  let zeros = 0;
  // Zeros at the end are cut off here; if all are zero, the index is -1 and the loop doesn't run.
  for (const value of others.slice(0, others.findLastIndex(Boolean) + 1)) {
    if (!value) {
      zeros++;
      continue;
    }
    // A symbol can count at most 15 zeros: 20 zeros give one 0xf0 and leave 4 for the next symbol.
    for (; zeros > 15; zeros -= 16) put(15, 0);
    put(zeros, sizeOf(value));
    text += amplitude(value);
    zeros = 0;
  }
  // A block whose last value isn't zero is full and needs no end symbol.
  if (others.at(-1) === 0) put(0, 0);
  return text;
}

/** A grey picture whose sides are multiples of 8, from a shade (0 black, 255 white) for each point. */
export function greyJpeg(width: number, height: number, shade: (x: number, y: number) => number) {
  let text = '';
  let previous = 0;
  for (let top = 0; top < height; top += 8) {
    for (let left = 0; left < width; left += 8) {
      const block = frequencies(shade, left, top);
      text += encodeBlock(block, previous);
      previous = block[0]!;
    }
  }
  // Ones fill the last byte and the surplus is dropped: 13 bits take three ones, and a full last
  // byte takes none.
  const scan = (text + '1111111').match(/.{8}/g) ?? [];
  return Buffer.from([
    0xff,
    0xd8,
    ...segment(0xe0, 0x4a, 0x46, 0x49, 0x46, 0, 1, 1, 0, 0, 1, 0, 1, 0, 0), // "JFIF"
    ...segment(0xdb, 0, ...zigzag.map(() => quantum)),
    ...segment(0xc0, 8, height >> 8, height & 0xff, width >> 8, width & 0xff, 1, 1, 0x11, 0),
    ...codeTable(0x00, firstLength, firstSymbols),
    ...codeTable(0x10, otherLength, otherSymbols),
    ...segment(0xda, 1, 1, 0, 0, 63, 0),
    ...scan.map(byte => parseInt(byte, 2)).flatMap(byte => (byte === 0xff ? [byte, 0] : [byte])),
    0xff,
    0xd9,
  ]);
}
