import { useEffect, useEffectEvent, useState } from 'react';
import { ensurePermissions } from '@/app/device/permissions';
import { getPictureCamera, getPictureImageLibrary, uploadQiNiuImage } from '@/app/device/photos';
import { getQiniuUpTokenAction } from '@/app/request/commonApi';
import { useActions, useAppSelector } from '@/app/store/hooks';
import { isAndroid } from '@/native/platform';

/** The front and the back. */
export type CardSide = 'firstPic' | 'secondPic';

interface CardPhoto {
  /** Where the picture store keeps it; empty until it does. */
  path: string;
  /** On the device, while it's on its way there. */
  uploading?: string;
}

const pickers = { choiceFromCamera: getPictureCamera, choiceFromAlbum: getPictureImageLibrary };

/** The photos of an identity card's two sides. */
export function useCardPhotos() {
  const userId = useAppSelector(({ user }) => user.userInfo.userId);
  const [photos, setPhotos] = useState<Record<CardSide, CardPhoto>>({
    firstPic: { path: '' },
    secondPic: { path: '' },
  });
  const [qiNiuToken, setQiNiuToken] = useState('');
  const { getTokenTo } = useActions({ getTokenTo: getQiniuUpTokenAction });

  const askForToken = useEffectEvent(() => getTokenTo({ callback: reply => setQiNiuToken(reply?.upToken ?? '') }));
  useEffect(() => void askForToken(), []);

  async function upload(side: CardSide, uri: string) {
    setPhotos(current => ({ ...current, [side]: { path: '', uploading: uri } }));
    const filePath = isAndroid() ? uri.replace(/^file:\/\//, '') : uri;
    const path = await uploadQiNiuImage({ qiNiuToken, filePath, fileName: `shop_${userId}${Date.now()}.jpg` });
    // A photo chosen for this side meanwhile has taken its place.
    setPhotos(current => (current[side].uploading === uri ? { ...current, [side]: { path } } : current));
  }

  /** `way` is an entry of the action sheet. Android asks for the camera whichever it is. */
  async function choose(side: CardSide, way: string) {
    if (!(await ensurePermissions('Camera'))) return;
    if (Object.hasOwn(pickers, way)) await pickers[way as keyof typeof pickers](({ uri }) => void upload(side, uri));
  }

  return { photos, choose };
}
