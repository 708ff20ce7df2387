/** Texts as bytes and back, by tables: a reply may be a megabyte, and a phone runs this without a JIT. */
const alphabet = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
/**
 * Characters outside the alphabet keep 0, so "=" adds no bits and foreign characters raise no
 * error.
 */
const sextets = new Uint8Array(256);
for (let value = 0; value < 64; value++) sextets[alphabet.charCodeAt(value)] = value;

export function fromBase64(text: string) {
  const padding = text.endsWith('==') ? 2 : text.endsWith('=') ? 1 : 0;
  // "YQ==" gives 3 - 2 = 1 byte; unpadded "YQ" gives 1 too, by rounding 1.5 down. A lone "=" would
  // come to -1, which no array can have as its length.
  const length = Math.max(0, Math.floor((text.length * 3) / 4) - padding);
  const bytes = new Uint8Array(length);
  // Writes beyond the end are dropped, so the padding needs no case of its own.
  for (let from = 0, to = 0; to < length; from += 4, to += 3) {
    const group =
      (sextets[text.charCodeAt(from)]! << 18) |
      (sextets[text.charCodeAt(from + 1)]! << 12) |
      (sextets[text.charCodeAt(from + 2)]! << 6) |
      sextets[text.charCodeAt(from + 3)]!;
    // The array keeps the low 8 bits of what is stored, so the higher ones need no mask.
    bytes[to] = group >> 16;
    bytes[to + 1] = group >> 8;
    bytes[to + 2] = group;
  }
  return bytes;
}

export function toBase64(bytes: Uint8Array) {
  const groups: string[] = [];
  for (let at = 0; at < bytes.length; at += 3) {
    const group = (bytes[at]! << 16) | ((bytes[at + 1] ?? 0) << 8) | (bytes[at + 2] ?? 0);
    groups.push(
      alphabet[group >> 18]! + alphabet[(group >> 12) & 63]! + alphabet[(group >> 6) & 63]! + alphabet[group & 63]!,
    );
  }
  const text = groups.join('');
  // One byte leaves 2 missing, so the last two letters become "==". With none missing the text
  // must skip the slice, as slice(0, -0) would empty it.
  const missing = (3 - (bytes.length % 3)) % 3;
  return missing ? text.slice(0, -missing) + '='.repeat(missing) : text;
}

export function toUtf8(text: string) {
  // Three bytes per UTF-16 unit are enough: a character of four bytes takes up two units.
  const bytes = new Uint8Array(text.length * 3);
  let length = 0;
  for (const character of text) {
    const code = character.codePointAt(0)!;
    if (code < 0x80) bytes[length++] = code;
    else if (code < 0x800) {
      bytes[length++] = 0xc0 | (code >> 6);
      bytes[length++] = 0x80 | (code & 63);
    } else if (code < 0x10000) {
      bytes[length++] = 0xe0 | (code >> 12);
      bytes[length++] = 0x80 | ((code >> 6) & 63);
      bytes[length++] = 0x80 | (code & 63);
    } else {
      bytes[length++] = 0xf0 | (code >> 18);
      bytes[length++] = 0x80 | ((code >> 12) & 63);
      bytes[length++] = 0x80 | ((code >> 6) & 63);
      bytes[length++] = 0x80 | (code & 63);
    }
  }
  // A view on the larger buffer, not a copy: its `buffer` is longer than the text.
  return bytes.subarray(0, length);
}

/** Fails on bytes that are no text: the sign of a wrong key or a damaged reply. */
export function fromUtf8(bytes: Uint8Array) {
  const parts: string[] = [];
  const units = new Uint16Array(4096);
  const { length } = bytes;
  let count = 0;
  let at = 0;
  while (at < length) {
    const lead = bytes[at++]!;
    if (lead < 0x80) units[count++] = lead;
    else {
      const more = lead < 0xe0 ? 1 : lead < 0xf0 ? 2 : 3;
      // Keeps the lead's payload: 5, 4 or 3 bits for 1, 2 or 3 following bytes.
      let code = lead & (0x3f >> more);
      let isBroken = lead < 0xc2 || lead > 0xf4 || at + more > length;
      for (let index = 0; index < more; index++) {
        const next = bytes[at++]!;
        isBroken ||= (next & 0xc0) !== 0x80;
        code = (code << 6) | (next & 63);
      }
      // Refuses three-byte forms of codes that fit in fewer bytes, and lone halves of surrogate
      // pairs.
      if (isBroken || (more === 2 && (code < 0x800 || (code >= 0xd800 && code < 0xe000))))
        throw new Error('Malformed UTF-8 data');
      if (more === 3) {
        if (code < 0x10000 || code > 0x10ffff) throw new Error('Malformed UTF-8 data');
        // 0xd7c0 is 0xd800 less 0x40, which takes off the 0x10000: 0x1f600 becomes 0xd83d and
        // 0xde00.
        units[count++] = 0xd7c0 + (code >> 10);
        units[count++] = 0xdc00 | (code & 1023);
      } else units[count++] = code;
    }
    // A step adds at most two units, so flushing above 4093 never overruns the 4096, and each call
    // gets a bounded number of arguments.
    if (count > 4093 || at >= length) {
      parts.push(String.fromCharCode.apply(null, units.subarray(0, count) as unknown as number[]));
      count = 0;
    }
  }
  return parts.join('');
}
