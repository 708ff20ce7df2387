import AES from 'crypto-js/aes';
import { lib } from 'crypto-js/core';
import Utf8 from 'crypto-js/enc-utf8';
import { settings } from '@/settings';
import { fromBase64, fromUtf8, toBase64, toUtf8 } from '../format/bytes';
import { parseJson } from '../format/json';
import { tripleDes } from './tripleDes';

/** Shared with the server. */
export const ENCRYPT_3DES_KEY = settings.transportKey;

export function encryptByDES(text = '', key = ENCRYPT_3DES_KEY) {
  const plain = toUtf8(text);
  const padding = 8 - (plain.length % 8);
  const bytes = new Uint8Array(plain.length + padding).fill(padding);
  bytes.set(plain);
  tripleDes(bytes, toUtf8(key), false);
  return toBase64(bytes);
}

export function decryptByDES(text = '', key = ENCRYPT_3DES_KEY) {
  const bytes = fromBase64(text);
  tripleDes(bytes, toUtf8(key), true);
  return readPadded(bytes);
}

const stepLength = 16384; // whole blocks in whole groups of Base64
const longestStep = 10;

/** The same for a reply of any length, in steps of some milliseconds between which the app goes on rendering. */
export async function decryptReply(text: string) {
  if (text.length <= stepLength) return decryptByDES(text);
  const key = toUtf8(ENCRYPT_3DES_KEY);
  const bytes = new Uint8Array(Math.ceil(text.length / 4) * 3);
  let length = 0;
  let stepStart = Date.now();
  for (let at = 0; at < text.length; at += stepLength) {
    const part = fromBase64(text.slice(at, at + stepLength));
    tripleDes(part, key, true);
    bytes.set(part, length);
    length += part.length;
    if (Date.now() - stepStart < longestStep) continue;
    await new Promise(resolve => setTimeout(resolve, 0));
    stepStart = Date.now();
  }
  return readPadded(bytes.subarray(0, length));
}

/** The last byte tells how many were added to fill the last block. */
function readPadded(bytes: Uint8Array) {
  const padding = bytes[bytes.length - 1] ?? 0;
  return fromUtf8(bytes.subarray(0, Math.max(0, bytes.length - padding)));
}

/** A salt only has to differ from text to text, and phones may lack a secure random source. */
const randomSalt = () => lib.WordArray.create([0, 0].map(() => Math.floor(Math.random() * 2 ** 32) | 0));

/** AES in the salted passphrase form. */
export const encrypt = (text = '', passphrase = ENCRYPT_3DES_KEY) =>
  AES.encrypt(text, passphrase, { salt: randomSalt() } as object).toString();

/** The text, or what it says as JSON; of a record with `_value_` that field. */
export function decrypt(text = '', passphrase = ENCRYPT_3DES_KEY): unknown {
  const plain = text && AES.decrypt(text, passphrase).toString(Utf8);
  const value = parseJson(plain) as { _value_?: unknown } | null;
  return value?._value_ || value;
}
