/*
 * Turns passwords and tokens into hashes that can be compared but not read back, and texts into
 * AES-256-GCM ciphertext that can. A kept password carries its own salt, so checking it takes
 * nothing but the kept string. A Seal takes its key from the folder it is given, so text closed by
 * one instance opens in another as long as the key file stays the same.
 */
import { createCipheriv, createDecipheriv, createHash, randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** What is kept of a password: a salted hash. */
export function hashPassword(password: string) {
  const salt = randomBytes(16);
  return `${salt.toString('base64')}:${scryptSync(password, salt, 32).toString('base64')}`;
}

export function isPassword(password: string, kept: string) {
  const [salt = '', hash = ''] = kept.split(':');
  // Kept text without a colon has an empty hash and matches no password.
  return hash !== '' && sameText(scryptSync(password, Buffer.from(salt, 'base64'), 32).toString('base64'), hash);
}

/**
 * timingSafeEqual throws on unequal lengths; digests are 32 bytes whatever the texts' lengths.
 */
export const sameText = (one: string, other: string) => timingSafeEqual(digest(one), digest(other));

export const hashToken = (token: string) => digest(token).toString('base64');

const digest = (text: string) => createHash('sha256').update(text).digest();

/** Enciphers what the station must be able to read again, with a key that lies beside the data and not in it. */
export class Seal {
  private readonly key: Buffer;

  constructor(folder: string) {
    const file = join(folder, 'station.key');
    mkdirSync(folder, { recursive: true });
    // An existing key must stay: what was closed with it opens with no other.
    if (!existsSync(file)) writeFileSync(file, randomBytes(32), { mode: 0o600 });
    this.key = readFileSync(file);
  }

  close(text: string) {
    const start = randomBytes(12);
    const cipher = createCipheriv('aes-256-gcm', this.key, start);
    const sealed = Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]);
    // Layout: 12 bytes of start, 16 of tag, then the ciphertext. open() cuts at the same 12 and
    // 28.
    return Buffer.concat([start, cipher.getAuthTag(), sealed]).toString('base64');
  }

  open(text: string) {
    const bytes = Buffer.from(text, 'base64');
    const decipher = createDecipheriv('aes-256-gcm', this.key, bytes.subarray(0, 12)).setAuthTag(
      bytes.subarray(12, 28),
    );
    // final() throws if the tag does not fit, as with altered text or another key.
    return Buffer.concat([decipher.update(bytes.subarray(28)), decipher.final()]).toString('utf8');
  }
}
