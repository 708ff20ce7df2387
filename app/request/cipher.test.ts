/*
 * Pins the ciphers and digests to literal results, then compares the DES routines with crypto-js
 * over many keys and lengths. The literals matter because a round trip alone would also pass if
 * both directions were wrong in the same way. Bytes that are no UTF-8 must throw instead of coming
 * back as damaged text.
 */
import Utf8 from 'crypto-js/enc-utf8';
import TripleDES from 'crypto-js/tripledes';
import ECB from 'crypto-js/mode-ecb';
import { decrypt, decryptByDES, decryptReply, encrypt, encryptByDES } from './cipher';
import { getPwdMD5, signRequest } from './signature';

const key = 'abc12345';

test.each([
  ['', '/gN1CGdXAI4='],
  ['1234567', 'R+cNri2AAd4='],
  ['12345678', 'k6nM7UdGf6T+A3UIZ1cAjg=='],
  ['取件码 A3-2-1 😀 é', 'j6EmCKJ1u+FZ4aFzIRhvmHas5/1h2X9H/gN1CGdXAI4='],
])('"%s" is enciphered as other systems do it', (text, ciphered) => {
  expect(encryptByDES(text, key)).toBe(ciphered);
  expect(decryptByDES(ciphered, key)).toBe(text);
});

test('every key bit and long texts agree with a second implementation', () => {
  const text = '包裹 parcel é'.repeat(2000);
  for (let bit = 0; bit < 56; bit++) {
    // Flips one of the low seven bits of one character, so the key stays ASCII and eight bytes
    // long. Bit 9 means 1 << 2 in character 1: "b" becomes "f".
    const other = String.fromCharCode(
      ...[...key].map((character, at) => character.charCodeAt(0) ^ (Math.floor(bit / 7) === at ? 1 << (bit % 7) : 0)),
    );
    // Bit 0 takes the whole text, as slice(0, 0) would be empty; bit 5 takes the ten characters
    // from index 5.
    const sample = bit ? text.slice(bit, bit * 3) : text;
    const ciphered = TripleDES.encrypt(sample, Utf8.parse(other), { mode: ECB }).toString();
    expect(encryptByDES(sample, other)).toBe(ciphered);
    expect(decryptByDES(ciphered, other)).toBe(sample);
  }
});

// The first two lengths fit into one step. 40000 characters are 56000 bytes, 56008 with padding,
// thus 74680 characters of Base64 and five steps.
test.each([0, 1, 12287, 12288, 40000])('a reply of %i characters is read in steps', async length => {
  const text = '驿站 parcel '.repeat(length / 9 + 1).slice(0, length);
  expect(await decryptReply(encryptByDES(text))).toBe(text);
});

test.each([
  ['a stray byte', 'n4nx8YzNX/0='],
  ['an overlong form', 'TxDpP7TXPe8='],
  ['a text cut short', 'nsh01ylPohY='],
  ['half a surrogate pair', 'wGIm85yPDMU='],
  ['a character broken off', 'h6v1qsocG6k='],
  ['a code beyond the last', 'O90Dd4AE/4c='],
])('%s is no text', (_, ciphered) => {
  expect(() => decryptByDES(ciphered, key)).toThrow('Malformed UTF-8 data');
});

// Text that is no JSON comes back as it is. A falsy `_value_` does not replace its record, so that
// row yields the whole object.
test.each([
  ['微信', '微信'],
  ['{"_value_":"支付宝"}', '支付宝'],
  ['{"_value_":""}', { _value_: '' }],
  ['12', 12],
  ['null', null],
  ['', ''],
])('the passphrase form of "%s" reads back as %p', (text, value) => {
  expect(decrypt(encrypt(text, 'pass'), 'pass')).toEqual(value);
  // The salt is drawn anew on each call, so equal texts give different results and only a round
  // trip can be compared.
  expect(encrypt(text)).not.toBe(encrypt(text));
});

test('signature and password digest stay what the server knows', () => {
  expect(signRequest('digest', '1790000000', '{"name":"驿站"}')).toBe(
    '405daadb85f04d282df897130fff1133d229725f8939c9cd777ab5c9d32e4ea9',
  );
  expect(getPwdMD5('a密码')).toBe('58cb710abb95342c787c9fd963184c4f');
});
