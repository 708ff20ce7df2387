import { getAssetByID } from 'react-native-web/dist/modules/AssetRegistry';

interface SoundFolder {
  (path: string): number;
  keys(): string[];
}

declare const require: { context(folder: string, deep: boolean, names: RegExp): SoundFolder };

const sounds = require.context('../business/resource/sounds', false, /\.(wav|mp3|ogg)$/);
const paths = new Set(sounds.keys());

/** Where the browser finds a sound that the phones carry in their package. */
export function soundAddress(fileName: string) {
  const path = `./${fileName}`;
  if (!paths.has(path)) return undefined;
  const { httpServerLocation, name, type } = getAssetByID(sounds(path));
  return `${httpServerLocation}/${name}.${type}`;
}
