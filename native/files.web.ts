import { readFile, removeFile, saveFile } from './browser/deviceFiles';

export const documentsFolder = () => '/device-files/documents';

export const fileExists = async (path: string) => Boolean(await readFile(path));

export const deleteFile = (path: string) => removeFile(path);

/** Folders need no making here. */
export const makeFolder = async (_path: string) => undefined;

export async function saveDownload(address: string, path: string, onProgress?: (received: number, total: number) => void): Promise<void> {
  const response = await fetch(address);
  if (!response.ok || !response.body) throw new Error(`下载失败（${response.status}）`);
  const total = Number(response.headers.get('content-length')) || 0;
  const parts: BlobPart[] = [];
  let received = 0;
  const reader = response.body.getReader();
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    parts.push(part.value);
    received += part.value.length;
    onProgress?.(received, total);
  }
  await saveFile(path.replace(/^\/device-files\//, ''), new Blob(parts, { type: response.headers.get('content-type') ?? '' }));
}

export const fileAddress = (path: string) => path;

export const filePath = (address: string) => address;
