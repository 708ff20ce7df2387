import { readCredential, removeCredential, writeCredential } from '@/native/credentials';
import { deSerializer, parseOrNull, serializer } from './storage';

const secretFields = new Set([
  'userPwd',
  'password',
  'token',
  'superPwd',
  'superPassword',
  'verifyCode',
  'payPwd',
  'newPayPwd',
  'oldPayPwd',
  'subPwd',
  'idCard',
  'userCradNo',
  'bankCard',
]);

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

let lastTurn: Promise<unknown> = Promise.resolve();

/** One after the other: a record and its secrets must never come from two different writes. */
function inTurn<Result>(work: () => Promise<Result>) {
  const done = lastTurn.then(work);
  lastTurn = done.catch(() => {});
  return done;
}

/**
 * Stores a record or a list under the key, its passwords, digests and tokens in protected storage only.
 * `asText` keeps it as JSON text, as the accounts pages always have.
 */
export const writeSecretRecord = (key: string, value: unknown, { asText = false } = {}) =>
  inTurn(() => write(key, value, asText));

/** The record as it was written. One that an older version stored whole is read too. */
export const readSecretRecord = <Value>(key: string) => inTurn(() => read<Value>(key));

async function write(key: string, value: unknown, asText: boolean) {
  const secrets: Secret[] = [];
  const plain = withoutSecrets(value, secrets);
  if (secrets.length) await writeCredential(key, JSON.stringify(secrets));
  else await removeCredential(key);
  await serializer(key, asText ? JSON.stringify(plain) : plain);
}

async function read<Value>(key: string): Promise<Value | null> {
  const stored = await deSerializer(key);
  const value: unknown = typeof stored === 'string' ? parseOrNull(stored) : stored;
  const secrets = parseOrNull(await readCredential(key)) as Secret[] | null;
  for (const secret of secrets ?? []) putBack(value, secret);
  return value as Value | null;
}
