import type { Ref } from 'react';
import { ActionSheetView, type ActionSheetHandle } from '@/common/components/dialogs/ActionSheetView';
import type { PhotoSource } from './usePhotoUpload';

interface Props {
  ref: Ref<ActionSheetHandle>;
  cameraText?: string;
  albumText?: string;
  onChoose: (source: PhotoSource) => unknown;
}

/** Asks where a photo shall come from. */
export const PhotoSourceSheet = ({ ref, cameraText = '相机', albumText = '从相册中选择', onChoose }: Props) => (
  <ActionSheetView
    ref={ref}
    options={[
      { key: 'choiceFromCamera', name: cameraText },
      { key: 'choiceFromAlbum', name: albumText },
      { key: 'cancel', name: '取消' },
    ]}
    onPress={key => key !== 'cancel' && onChoose(key as PhotoSource)}
  />
);
