import { useState } from 'react';
import { useAppSelector } from '@/app/store/hooks';
import { usePhotoUpload, type PhotoSource } from '@/business/components/photos/usePhotoUpload';

/** The front and the back. */
export type CardSide = 'firstPic' | 'secondPic';

interface CardPhoto {
  /** Where the picture store keeps it; empty until it does. */
  path: string;
  /** On the device, while it's on its way there. */
  uploading?: string;
}

/** The photos of an identity card's two sides. */
export function useCardPhotos() {
  const userId = useAppSelector(({ user }) => user.userInfo.userId);
  const [photos, setPhotos] = useState<Record<CardSide, CardPhoto>>({
    firstPic: { path: '' },
    secondPic: { path: '' },
  });
  const road = usePhotoUpload({ owner: userId });

  async function upload(side: CardSide, uri: string) {
    setPhotos(current => ({ ...current, [side]: { path: '', uploading: uri } }));
    const path = await road.upload(uri);
    // A photo chosen for this side meanwhile has taken its place.
    setPhotos(current => (current[side].uploading === uri ? { ...current, [side]: { path } } : current));
  }

  async function choose(side: CardSide, source: PhotoSource) {
    const uri = await road.pick(source);
    if (uri) void upload(side, uri);
  }

  return { photos, choose };
}
