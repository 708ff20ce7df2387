/**
 * Triple DES in blocks of their own (ECB). All three of its keys are the same here, so enciphering, deciphering and
 * enciphering again comes to one plain pass.
 *
 * Phones run scripts without a JIT: what counts is the number of steps for a block. Both halves stay rotated by one
 * bit, and each table answers two substitution boxes in one look-up.
 */
const boxes = [
  'e4d12fb83a6c59070f74e2d1a6cb953841e8d62bfc973a50fc8249175b3ea06d',
  'f18e6b34972dc05a3d47f28ec01a69b50e7ba4d158c6932fd8a13f42b67c05e9',
  'a09e63f51dc7b428d709346a285ecbf1d6498f30b12c5ae71ad069874fe3b52c',
  '7de3069a1285bc4fd8b56f03472c1ae9a690cb7df13e52843f06a1d8945bc72e',
  '2c417ab6853fd0e9eb2c47d150fa3986421bad78f9c5630eb8c71e2d6f09a453',
  'c1af92680d34e75baf427c9561de0b389ef528c3704a1db6432c95fabe17608d',
  '4b2ef08d3c975a61d0b7491ae35c2f8614bdc37eaf6805926bd814a7950fe23c',
  'd2846fb1a93e50c71fd8a374c56b0e927b419ce206adf35821e74a8dfc90356b',
];
const boxOutputOrder = [
  16, 7, 20, 21, 29, 12, 28, 17, 1, 15, 23, 26, 5, 18, 31, 10, 2, 8, 24, 14, 32, 27, 3, 9, 19, 13, 30, 6, 22, 11, 4, 25,
];
const keyOrder = [
  57, 49, 41, 33, 25, 17, 9, 1, 58, 50, 42, 34, 26, 18, 10, 2, 59, 51, 43, 35, 27, 19, 11, 3, 60, 52, 44, 36, 63, 55,
  47, 39, 31, 23, 15, 7, 62, 54, 46, 38, 30, 22, 14, 6, 61, 53, 45, 37, 29, 21, 13, 5, 28, 20, 12, 4,
];
const roundKeyOrder = [
  14, 17, 11, 24, 1, 5, 3, 28, 15, 6, 21, 10, 23, 19, 12, 4, 26, 8, 16, 7, 27, 20, 13, 2, 41, 52, 31, 37, 47, 55, 30,
  40, 51, 45, 33, 48, 44, 49, 39, 56, 34, 53, 46, 42, 50, 36, 29, 32,
];
const keyShifts = [1, 2, 4, 6, 8, 10, 12, 14, 15, 17, 19, 21, 23, 25, 27, 28];

/** What one box gives for each of its 64 inputs, its four bits already where the next half needs them. */
function boxOutputs(box: number) {
  const values = boxes[box]!;
  return Int32Array.from({ length: 64 }, (_, input) => {
    const row = ((input >> 4) & 2) | (input & 1);
    const value = parseInt(values[row * 16 + ((input >> 1) & 15)]!, 16);
    let output = 0;
    for (let bit = 0; bit < 4; bit++) {
      // The output position stands one further to the right, as both halves do.
      if (value & (8 >> bit)) output |= 1 << ((31 - boxOutputOrder.indexOf(box * 4 + bit + 1) + 31) & 31);
    }
    return output;
  });
}

/** Two boxes in one table. Their inputs lie six bits long with two bits between them that don't count. */
function pairTable(first: number, second: number) {
  const high = boxOutputs(first);
  const low = boxOutputs(second);
  const table = new Int32Array(1 << 14);
  for (let input = 0; input < table.length; input++) table[input] = high[input >> 8]! ^ low[input & 63]!;
  return table;
}

let tables: Int32Array[] | undefined;

/** Two words for each round: the inputs of the boxes 1, 3, 5, 7 and of the boxes 2, 4, 6, 8. */
function roundKeys(key: Uint8Array, isDeciphering: boolean) {
  if (key.length !== 8) throw new RangeError('The key must have 8 bytes');
  const bits = keyOrder.map(position => (key[(position - 1) >> 3]! >> (7 - ((position - 1) & 7))) & 1);
  const words = new Int32Array(32);
  keyShifts.forEach((shift, round) => {
    const first = (isDeciphering ? 15 - round : round) * 2;
    roundKeyOrder.forEach((position, index) => {
      const half = position > 28 ? 28 : 0;
      const box = Math.floor(index / 6);
      const bit = bits[half + ((position - 1 - half + shift) % 28)]!;
      words[first + (box & 1)]! |= bit << (31 - (box >> 1) * 8 - (index % 6));
    });
  });
  return words;
}

/** Enciphers or deciphers whole blocks of eight bytes in place. */
export function tripleDes(bytes: Uint8Array, key: Uint8Array, isDeciphering: boolean) {
  tables ??= [pairTable(0, 2), pairTable(4, 6), pairTable(1, 3), pairTable(5, 7)];
  const [boxes13, boxes57, boxes24, boxes68] = tables as [Int32Array, Int32Array, Int32Array, Int32Array];
  const keys = roundKeys(key, isDeciphering);
  const end = bytes.length - 7;
  for (let at = 0; at < end; at += 8) {
    let left = (bytes[at]! << 24) | (bytes[at + 1]! << 16) | (bytes[at + 2]! << 8) | bytes[at + 3]!;
    let right = (bytes[at + 4]! << 24) | (bytes[at + 5]! << 16) | (bytes[at + 6]! << 8) | bytes[at + 7]!;

    let swap = ((left >>> 4) ^ right) & 0x0f0f0f0f;
    right ^= swap;
    left ^= swap << 4;
    swap = ((left >>> 16) ^ right) & 0xffff;
    right ^= swap;
    left ^= swap << 16;
    swap = ((right >>> 2) ^ left) & 0x33333333;
    left ^= swap;
    right ^= swap << 2;
    swap = ((right >>> 8) ^ left) & 0xff00ff;
    left ^= swap;
    right ^= swap << 8;
    swap = ((left >>> 1) ^ right) & 0x55555555;
    right ^= swap;
    left ^= swap << 1;
    left = (left >>> 1) | (left << 31);
    right = (right >>> 1) | (right << 31);

    for (let round = 0; round < 32; round += 4) {
      let odd = right ^ keys[round]!;
      let even = ((right << 4) | (right >>> 28)) ^ keys[round + 1]!;
      left ^=
        boxes13[odd >>> 18]! ^ boxes57[(odd >>> 2) & 16383]! ^ boxes24[even >>> 18]! ^ boxes68[(even >>> 2) & 16383]!;
      odd = left ^ keys[round + 2]!;
      even = ((left << 4) | (left >>> 28)) ^ keys[round + 3]!;
      right ^=
        boxes13[odd >>> 18]! ^ boxes57[(odd >>> 2) & 16383]! ^ boxes24[even >>> 18]! ^ boxes68[(even >>> 2) & 16383]!;
    }

    // The halves leave in each other's place.
    let high = (right << 1) | (right >>> 31);
    let low = (left << 1) | (left >>> 31);
    swap = ((high >>> 1) ^ low) & 0x55555555;
    low ^= swap;
    high ^= swap << 1;
    swap = ((low >>> 8) ^ high) & 0xff00ff;
    high ^= swap;
    low ^= swap << 8;
    swap = ((low >>> 2) ^ high) & 0x33333333;
    high ^= swap;
    low ^= swap << 2;
    swap = ((high >>> 16) ^ low) & 0xffff;
    low ^= swap;
    high ^= swap << 16;
    swap = ((high >>> 4) ^ low) & 0x0f0f0f0f;
    low ^= swap;
    high ^= swap << 4;

    bytes[at] = high >>> 24;
    bytes[at + 1] = high >>> 16;
    bytes[at + 2] = high >>> 8;
    bytes[at + 3] = high;
    bytes[at + 4] = low >>> 24;
    bytes[at + 5] = low >>> 16;
    bytes[at + 6] = low >>> 8;
    bytes[at + 7] = low;
  }
}
