import { readSecretRecord, writeSecretRecord } from '../../../app/storage/secretRecord';
import { deviceUser, UserStorageKey } from '../../../app/storage/storage';

export interface LoginHistoryEntry {
  userName: string;
  password: string;
  stationName?: string;
  /** The station's pictures, joined by ",". */
  url: string;
}

interface LastLogin {
  userName?: string;
  password?: string;
}

const lastLoginKey = UserStorageKey({ userId: deviceUser, key: 'loginInfo' });
const historyKey = UserStorageKey({ userId: deviceUser, key: 'loginHistoryAccount' });

export const readLastLogin = async () => (await readSecretRecord<LastLogin>(lastLoginKey)) ?? {};

export const storeLastLogin = (login: LastLogin) => writeSecretRecord(lastLoginKey, login, { asText: true });

/** Every account that signed in with a password, oldest first. */
export async function readAccounts() {
  const accounts = await readSecretRecord<LoginHistoryEntry[]>(historyKey);
  return Array.isArray(accounts) ? accounts : [];
}

/** An account moves to the end each time it signs in. */
export async function rememberAccount(entry: LoginHistoryEntry) {
  const others = (await readAccounts()).filter(({ userName }) => userName !== entry.userName);
  await writeSecretRecord(historyKey, [...others, entry], { asText: true });
}
