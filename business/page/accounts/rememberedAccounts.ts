import { readSecretRecord, writeSecretRecord } from '@/app/storage/secretRecord';
import { deviceUser, UserStorageKey } from '@/app/storage/storage';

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

async function changeAccounts(userName: string, ...entries: LoginHistoryEntry[]) {
  const others = (await readAccounts()).filter(account => account.userName !== userName);
  await writeSecretRecord(historyKey, [...others, ...entries], { asText: true });
}

/** An account moves to the end each time it signs in. */
export const rememberAccount = (entry: LoginHistoryEntry) => changeAccounts(entry.userName, entry);

export const forgetAccount = (userName: string) => changeAccounts(userName);
