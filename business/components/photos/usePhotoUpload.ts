import { useRef } from 'react';
import { ensurePermissions } from '@/app/device/permissions';
import { getPictureCamera, getPictureImageLibrary, uploadQiNiuImage } from '@/app/device/photos';
import { passOnFault } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { getQiniuUpTokenAction } from '@/app/request/commonApi';
import type { Toast } from '@/common/base/toast';
import { isAndroid } from '@/native/platform';

const pickers = { choiceFromCamera: getPictureCamera, choiceFromAlbum: getPictureImageLibrary };
export type PhotoSource = keyof typeof pickers;

interface Options {
  /** Stands in the file's name before the time. */
  owner?: string | number;
  /** The sources before which Android asks for the camera. */
  asksBefore?: PhotoSource[];
  /** Tells of a refused permission. */
  toast?: typeof Toast;
  /** Fetches a new upload token each time the page is on top again. */
  onEachAppear?: boolean;
}

const bothSources: PhotoSource[] = ['choiceFromCamera', 'choiceFromAlbum'];

/** A photo's way from the camera or the album to the picture store. */
export function usePhotoUpload({ owner = '', asksBefore = bothSources, toast, onEachAppear }: Options = {}) {
  const ask = useAsk();
  const qiNiuToken = useRef(''); // may arrive while the picker is open
  const fetchToken = async () => {
    qiNiuToken.current = (await ask(getQiniuUpTokenAction, {}))?.upToken ?? '';
  };
  useLoad(fetchToken, { onEachAppear });

  /** The picture's address on the phone; undefined when the user refuses or cancels. */
  async function pick(source: PhotoSource) {
    if (asksBefore.includes(source) && !(await ensurePermissions('Camera', undefined, toast))) return undefined;
    const picked: string[] = [];
    await pickers[source](({ uri }) => picked.push(uri));
    return picked[0];
  }

  /** Its path in the store; the empty text after a failure, which a toast has shown. */
  async function upload(uri: string, fileName = `shop_${owner}${Date.now()}.jpg`) {
    // Or a token that never came would bar all photos until the page, with what was typed, is left.
    if (!qiNiuToken.current) await fetchToken().catch(passOnFault);
    const filePath = isAndroid() ? uri.replace(/^file:\/\//, '') : uri;
    const path = await uploadQiNiuImage({ qiNiuToken: qiNiuToken.current, filePath, fileName });
    if (!path) qiNiuToken.current = ''; // it may have expired on a page that stays open
    return path;
  }

  async function pickAndUpload(source: PhotoSource) {
    const uri = await pick(source);
    return uri === undefined ? undefined : upload(uri);
  }

  return { pick, upload, pickAndUpload };
}
