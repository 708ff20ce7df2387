import { getGenericPassword, resetGenericPassword, setGenericPassword } from 'react-native-keychain';

/** Small secret texts in the phone's own key store, one entry for each key. */
export async function readCredential(key: string): Promise<string | null> {
  const entry = await getGenericPassword({ service: key });
  return entry ? entry.password : null;
}

export async function writeCredential(key: string, text: string): Promise<void> {
  await setGenericPassword(key, text, { service: key });
}

export async function removeCredential(key: string): Promise<void> {
  await resetGenericPassword({ service: key });
}
