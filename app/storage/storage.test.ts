import { deviceStore } from '@/native/deviceStore';
import { readCredential } from '@/native/credentials';
import { readSecretRecord, writeSecretRecord } from './secretRecord';
import { deSerializer, getDeSerializer, serializer, setItem, setSerializer } from './storage';

jest.mock('@/native/credentials', () => {
  const entries = new Map<string, string>();
  return {
    readCredential: async (key: string) => entries.get(key) ?? null,
    writeCredential: async (key: string, text: string) => void entries.set(key, text),
    removeCredential: async (key: string) => void entries.delete(key),
  };
});

test.each([['abc'], [''], [3], [0], [false], [[1, '2']], ['[1]'], [{ a: null }]])(
  '%j comes back as it was stored',
  async value => {
    await serializer('key', value);
    expect(await deSerializer('key')).toEqual(value);
  },
);

test('what was never stored or is unreadable reads as null, and as an empty text for a callback', async () => {
  await setItem('5/raw', 'need');
  const callback = jest.fn();
  expect(await getDeSerializer({ userId: 5, key: 'raw', callback })).toBeNull();
  expect(await getDeSerializer({ userId: 5, key: 'none', callback })).toBeNull();
  await setSerializer({ userId: 5, key: 'zero', value: 0 });
  expect(await getDeSerializer({ userId: 5, key: 'zero', callback })).toBe(0);
  expect(callback.mock.calls).toEqual([[''], [''], ['']]);
});

test.each([false, true])('secrets stay out of the plain record at any depth (as text: %s)', async asText => {
  const accounts = [
    { userName: 'a', password: 'secret1' },
    { userName: 'b', password: 'secret2', more: { token: 'secret3' } },
  ];
  await writeSecretRecord('accounts', accounts, { asText });
  expect(await deviceStore.getItem('accounts')).not.toContain('secret');
  expect(await readSecretRecord('accounts')).toEqual(accounts);
});

test('emptying a record removes its secrets; a record of an older version is still read', async () => {
  await Promise.all([writeSecretRecord('user', { userPwd: 'x' }), writeSecretRecord('user', {})]);
  expect(await readSecretRecord('user')).toEqual({});
  expect(await readCredential('user')).toBeNull();
  await serializer('user', { userPwd: 'old' });
  expect(await readSecretRecord('user')).toEqual({ userPwd: 'old' });
});

test('a list read while it is written never gives an account the password of another', async () => {
  const [first, second] = ['a', 'b'].map(userName => ({ userName, password: `of ${userName}` }));
  await writeSecretRecord('accounts', [first, second]);
  void writeSecretRecord('accounts', [second]);
  expect(await readSecretRecord('accounts')).toEqual([second]);
});
