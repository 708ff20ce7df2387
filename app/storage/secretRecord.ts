import { readCredential, removeCredential, writeCredential } from '../../native/credentials';
import { deSerializer, serializer } from './storage';

const secretFields = new Set(['userPwd', 'password', 'token', 'superPwd']);

type Path = (string | number)[];
type Secret = [Path, unknown];

const isRecord = (value: unknown): value is Record<string | number, unknown> =>
  typeof value === 'object' && value !== null;

/** The value without its secrets, at any depth; `found` gets each of them with its place. */
export function withoutSecrets(value: unknown, found: Secret[] = [], path: Path = []): unknown {
  if (Array.isArray(value)) return value.map((element, index) => withoutSecrets(element, found, [...path, index]));
  if (!isRecord(value)) return value;
  const plain: Record<string, unknown> = {};
  for (const [name, field] of Object.entries(value)) {
    if (secretFields.has(name)) found.push([[...path, name], field]);
    else plain[name] = withoutSecrets(field, found, [...path, name]);
  }
  return plain;
}

function putBack(value: unknown, [path, secret]: Secret) {
  const owner = path.slice(0, -1).reduce<unknown>((place, step) => (isRecord(place) ? place[step] : undefined), value);
  const name = path.at(-1);
  if (isRecord(owner) && name !== undefined) owner[name] = secret;
}

/**
 * Stores a record or a list under the key, its passwords, digests and tokens in protected storage only.
 * `asText` keeps it as JSON text, as the accounts pages always have.
 */
export function writeSecretRecord(key: string, value: unknown, { asText = false } = {}) {
  // One after the other: a record and its secrets must never come from two different writes.
  const written = lastWrite.then(() => write(key, value, asText));
  lastWrite = written.catch(() => {});
  return written;
}

let lastWrite = Promise.resolve();

async function write(key: string, value: unknown, asText: boolean) {
  const secrets: Secret[] = [];
  const plain = withoutSecrets(value, secrets);
  if (secrets.length) await writeCredential(key, JSON.stringify(secrets));
  else await removeCredential(key);
  await serializer(key, asText ? JSON.stringify(plain) : plain);
}

/** The record as it was written. One that an older version stored whole is read too. */
export async function readSecretRecord<Value>(key: string): Promise<Value | null> {
  const stored = await deSerializer(key);
  const value: unknown = typeof stored === 'string' ? parseOrNull(stored) : stored;
  const secrets = parseOrNull((await readCredential(key)) ?? '[]') as Secret[] | null;
  for (const secret of secrets ?? []) putBack(value, secret);
  return value as Value | null;
}

function parseOrNull(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
