/*
 * Keeps files in the browser's own store under paths that begin with /device-files/. Such a path
 * serves as the address too, so the conversions return their input.
 */
import { fetchFile, readFile, removeFile, saveFile } from './browser/deviceFiles';

export const documentsFolder = () => '/device-files/documents';

export const fileExists = async (path: string) => Boolean(await readFile(path));

export const deleteFile = (path: string) => removeFile(path);

export const movedPath = (path: string) => path;

/** Folders need no making here. */
export const makeFolder = async (_path: string) => undefined;

export async function saveDownload(
  address: string,
  path: string,
  onProgress?: (received: number, total: number) => void,
): Promise<void> {
  // saveFile gets the path without that root: /device-files/documents/a.pdf becomes
  // documents/a.pdf.
  await saveFile(path.replace(/^\/device-files\//, ''), await fetchFile(address, onProgress));
}

export const fileAddress = (path: string) => path;

export const filePath = (address: string) => address;
