import { getAssetByID } from 'react-native-web/dist/modules/AssetRegistry';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import readerBinary from 'zxing-wasm/reader/zxing_reader.wasm';

/** Our own copy: the package would fetch its binary from the internet. */
function locateFile() {
  const { httpServerLocation, name, type } = getAssetByID(readerBinary as unknown as number);
  return `${httpServerLocation}/${name}.${type}`;
}

const pauseBetweenFrames = 60;
/** A code that was out of sight for so long is told again. */
const forgottenAfter = 800;
const wait = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));

/** Reads what the video shows until the returned function is called. A code is told once for as long as it stays in view. */
export function readCodes(video: HTMLVideoElement, onCode: (code: string) => void): () => void {
  prepareZXingModule({ overrides: { locateFile } });
  const canvas = document.createElement('canvas');
  const pen = canvas.getContext('2d', { willReadFrequently: true });
  let isStopped = false;
  let inView = '';
  let seenAt = 0;

  async function readFrame() {
    if (!pen || !video.videoWidth) return;
    canvas.width = video.videoWidth;
    canvas.height = video.videoHeight;
    pen.drawImage(video, 0, 0);
    const [found] = await readBarcodes(pen.getImageData(0, 0, canvas.width, canvas.height), { maxNumberOfSymbols: 1 });
    const text = found?.isValid ? found.text.trim() : '';
    const now = Date.now();
    if (!text) return;
    const isNew = text !== inView || now - seenAt > forgottenAfter;
    inView = text;
    seenAt = now;
    if (isNew && !isStopped) onCode(text);
  }

  void (async () => {
    while (!isStopped) {
      await readFrame().catch((error: unknown) => console.log('cannot read the camera picture', error));
      await wait(pauseBetweenFrames);
    }
  })();
  return () => {
    isStopped = true;
  };
}
