import busboy from 'busboy';
import { randomUUID } from 'node:crypto';
import { createWriteStream } from 'node:fs';
import { mkdir, readFile, rm } from 'node:fs/promises';
import type { IncomingMessage } from 'node:http';
import { join } from 'node:path';
import type { Readable } from 'node:stream';
import { finished, pipeline } from 'node:stream/promises';
import { drawParcelPhoto } from './parcelPhoto';
import type { Platform } from '@/station/plumbing/platform';
import { now } from '@/station/plumbing/time';
import { addWatermark, wantsWatermark } from './watermark';

const tokenLifetime = 12 * 3600;
const largestPicture = 20 * 1024 * 1024;

interface Upload {
  path?: string;
  message?: string;
}

const brokenOff: Upload = { message: '上传失败，请重试' };

export const pictureFolder = (dataDir: string) => join(dataDir, 'pictures');

export const uploadToken = ({ seal }: Platform) => seal.close(`upload ${now() + tokenLifetime}`);

function isValidToken({ seal }: Platform, token: string) {
  try {
    return Number(seal.open(token).split(' ')[1]) > now();
  } catch {
    return false;
  }
}

/** Keeps a picture under the name that the phone gave it, and answers its address. The token comes first in the form. */
export async function takePicture(platform: Platform, request: IncomingMessage): Promise<Upload> {
  const fields = new Map<string, string>();
  const folder = pictureFolder(platform.folder);
  await mkdir(folder, { recursive: true });
  let upload: Promise<Upload> | undefined;
  try {
    const form = busboy({ headers: request.headers, limits: { files: 1, fileSize: largestPicture } });
    form.on('field', (name, value) => fields.set(name, value));
    form.on('file', (_name, file) => {
      if (isValidToken(platform, fields.get('token') ?? '')) {
        const name = safeName(fields.get('key'));
        upload = keepFile(file, join(folder, name), `http://${request.headers.host}/pictures/${name}`);
      } else {
        upload = Promise.resolve({ message: '上传凭证已失效，请重试' });
        file.on('error', () => undefined).resume(); // the form reports the same error
      }
    });
    // A malformed part is only reported: the form would wait for the rest.
    form.on('error', failure => form.destroy(failure as Error));
    // Not a pipeline: a broken form would take the connection with it, and the answer too.
    request.on('error', failure => form.destroy(failure)).pipe(form);
    await finished(form);
    return (await upload) ?? { message: '没有收到图片' };
  } catch {
    request.unpipe().resume();
    await upload; // until its half file is gone
    return brokenOff;
  }
}

/** Keeps the whole file or nothing. */
async function keepFile(file: Readable & { truncated?: boolean }, name: string, path: string): Promise<Upload> {
  const written = createWriteStream(name);
  const closed = new Promise<void>(resolve => written.on('close', resolve));
  const failure = await pipeline(file, written).then(
    () => file.truncated && { message: '图片过大' },
    () => brokenOff,
  );
  if (!failure) return { path };
  await closed; // the file may be made only now
  await rm(name).catch(() => undefined);
  return failure;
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
