import busboy from 'busboy';
import { randomUUID } from 'node:crypto';
import { createWriteStream } from 'node:fs';
import { mkdir, readFile, rm } from 'node:fs/promises';
import type { IncomingMessage } from 'node:http';
import { join } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { drawParcelPhoto } from './parcelPhoto';
import type { Platform } from '@/station/plumbing/platform';
import { now } from '@/station/plumbing/time';
import { addWatermark, wantsWatermark } from './watermark';

const tokenLifetime = 12 * 3600;
const largestPicture = 20 * 1024 * 1024;

export const pictureFolder = (dataDir: string) => join(dataDir, 'pictures');

export const uploadToken = ({ seal }: Platform, stationId: number) =>
  seal.close(`${stationId} ${now() + tokenLifetime}`);

function isValidToken({ seal }: Platform, token: string) {
  try {
    return Number(seal.open(token).split(' ')[1]) > now();
  } catch {
    return false;
  }
}

/** Keeps a picture under the name that the phone gave it, and answers its address. The token comes first in the form. */
export async function takePicture(platform: Platform, request: IncomingMessage) {
  const fields: Record<string, string> = {};
  const folder = pictureFolder(platform.folder);
  await mkdir(folder, { recursive: true });
  const form = busboy({ headers: request.headers, limits: { files: 1, fileSize: largestPicture } });
  return new Promise<{ path?: string; message?: string }>((resolve, reject) => {
    let upload: Promise<{ path?: string; message?: string }> | undefined;
    form.on('field', (name, value) => (fields[name] = value));
    form.on('file', (_name, file) => {
      if (!isValidToken(platform, fields.token ?? '')) {
        upload = Promise.resolve({ message: '上传凭证已失效，请重试' });
        return void file.resume();
      }
      const name = safeName(fields.key);
      upload = pipeline(file, createWriteStream(join(folder, name))).then(async () => {
        if (!file.truncated) return { path: `http://${request.headers.host}/pictures/${name}` };
        await rm(join(folder, name));
        return { message: '图片过大' };
      });
    });
    form.on('close', () => resolve(upload ?? { message: '没有收到图片' }));
    form.on('error', reject);
    request.pipe(form);
  });
}

/** Only plain file names; two pictures never share one. */
function safeName(wanted = '') {
  const [, stem = 'picture', ending = 'jpg'] = /^([\w-]{1,100})\.(jpe?g|png)$/i.exec(wanted) ?? [];
  return `${stem}-${randomUUID().slice(0, 8)}.${ending.toLowerCase()}`;
}

/** A picture that is drawn when it's asked for: one of the first data set, or any with text on it. */
export async function drawPicture(platform: Platform, name: string, search: string) {
  const drawn = drawParcelPhoto(platform, name);
  if (!wantsWatermark(search)) return drawn;
  if (drawn) return addWatermark(Buffer.from(drawn), search);
  const isPlainName = /^[\w-]+\.(jpe?g|png)$/i.test(name);
  const picture = isPlainName && (await readFile(join(pictureFolder(platform.folder), name)).catch(() => undefined));
  return picture ? addWatermark(picture, search) : undefined;
}
