import {
  DocumentDirectoryPath,
  downloadFile,
  exists,
  ExternalDirectoryPath,
  mkdir,
  unlink,
} from '@dr.pogodin/react-native-fs';
import { isIos } from './platform';

/** Where the app keeps files for its user. */
export const documentsFolder = () => (isIos() ? DocumentDirectoryPath : ExternalDirectoryPath);

export const fileExists = (path: string) => exists(path);

export const deleteFile = (path: string) => unlink(path);

export const makeFolder = (path: string) => mkdir(path);

const appFolder = /\/Application\/[^/]+/;

/** Where a file is now whose path was stored: each update gives an iPhone's app a new folder, and moves its files there. */
export const movedPath = (path: string) => path.replace(appFolder, appFolder.exec(DocumentDirectoryPath)?.[0] ?? '$&');

/** Settles when the whole file is there; fails with a readable message. */
export async function saveDownload(
  address: string,
  path: string,
  onProgress?: (received: number, total: number) => void,
): Promise<void> {
  const progress =
    onProgress &&
    (({ bytesWritten, contentLength }: { bytesWritten: number; contentLength: number }) =>
      onProgress(bytesWritten, contentLength));
  const { statusCode } = await downloadFile({ fromUrl: address, toFile: path, progress }).promise;
  if (statusCode >= 200 && statusCode < 300) return;
  await unlink(path).catch(() => undefined);
  throw new Error(`下载失败（${statusCode}）`);
}

/** The address under which a picture view shows a local file. */
export const fileAddress = (path: string) => (path.startsWith('/') ? `file://${path}` : path);

/** What native modules take: a path without a scheme. */
export const filePath = (address: string) => (isIos() ? address : address.replace(/^file:\/\//, ''));
