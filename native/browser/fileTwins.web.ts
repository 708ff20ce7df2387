/*
 * Gives the app its file operations: uploading, opening, stamping text on a picture and handing
 * over a picture for cropping. Each reads its source through `readFile`, which answers undefined
 * for a file it can't get, and each decides for itself whether that is an error or an ordinary
 * answer. New pictures go back through `saveFile`, so the app receives a path that it can show or
 * upload.
 */
import { offerDownload, readFile, saveFile } from './deviceFiles';
import type { ModuleTwins } from './moduleTwins';
import type { Phone } from './phone';

/**
 * Splitting at "#" as well finds the name in a blob address, where `saveFile` appends it. Kept
 * paths are percent-encoded, hence the decoding.
 */
const nameOf = (path: string) => decodeURIComponent(path.split(/[/#]/).at(-1) ?? '');

function toBase64(content: Blob) {
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    // Cuts the data URL's head up to the first comma: "data:image/jpeg;base64,AAAA" becomes
    // "AAAA".
    reader.onload = () => resolve(String(reader.result).replace(/^[^,]*,/, ''));
    reader.onerror = () => reject(reader.error as Error);
    reader.readAsDataURL(content);
  });
}

export function fileTwins(phone: Phone): ModuleTwins {
  return {
    /** The practice station keeps the pictures that a phone sends to the picture store. */
    UploadQiniuUtils: {
      async upLoadImage({ qiNiuToken, filePath, fileName }) {
        const content = await readFile(filePath);
        // A missing picture is answered with a message, while a failed connection below rejects.
        if (!content) return { message: '图片不存在' };
        const form = new FormData();
        form.append('token', qiNiuToken);
        form.append('key', fileName);
        form.append('file', content, fileName);
        const response = await fetch('/upload', { method: 'POST', body: form }).catch(() => {
          throw new Error('网络连接异常，图片上传失败');
        });
        return (await response.json()) as { path?: string; message?: string };
      },
    },
    DocumentOpener: {
      async open(path) {
        const content = await readFile(path);
        if (!content) throw new Error('文件不存在');
        offerDownload(content, nameOf(path));
        phone.log(`打开文件：${nameOf(path)}`, path);
      },
    },
    /** The browser's cache keeps the launch picture, so that there is nothing to fetch ahead but the picture itself. */
    DownloadUtils: {
      downloadSplashUrl: address => void (new Image().src = address),
      deleteFileUrl: () => phone.set({ launchPicture: undefined }),
    },
    ImageMarker: {
      async markText({ src, text, X, Y, color, fontSize, scale, quality }) {
        const content = await readFile(src);
        if (!content) throw new Error('图片不存在');
        const picture = await createImageBitmap(content);
        // The canvas has the scaled size, so X, Y and `fontSize` count in pixels of the result,
        // not of the source.
        const canvas = new OffscreenCanvas(picture.width * scale, picture.height * scale);
        const pen = canvas.getContext('2d')!;
        pen.drawImage(picture, 0, 0, canvas.width, canvas.height);
        Object.assign(pen, { fillStyle: color, font: `${fontSize}px sans-serif`, textBaseline: 'top' });
        // Lines are 1.2 font sizes apart: with Y 10 and size 20 they start at 10, 34 and 58. The
        // last argument squeezes a long line to leave a margin of X on the right too.
        text.split('\n').forEach((line, row) => pen.fillText(line, X, Y + row * fontSize * 1.2, canvas.width - 2 * X));
        return saveFile(
          `marked/${Date.now()}.jpg`,
          await canvas.convertToBlob({ type: 'image/jpeg', quality: quality / 100 }),
        );
      },
    },
    EditCropedImageUtils: {
      async chooseCropImage(request) {
        const { path = '' } = request as { path?: string };
        const content = path ? await readFile(path) : undefined;
        // No cropping takes place: the whole picture goes back, or an empty text if there is no
        // path or no readable file.
        return JSON.stringify({ path, cropedImage: content ? await toBase64(content) : '' });
      },
    },
  };
}
