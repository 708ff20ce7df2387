/*
 * Shows photos full screen and saves one to the album on request. The addresses come as a list or
 * joined in a record, and are turned into the viewer's images once, when the page opens.
 */
import { useState } from 'react';
import { useGate } from '@/app/hooks/useGate';
import { useSubmit } from '@/app/hooks/useSubmit';
import { Toast } from '@/common/base/toast';
import { Page } from '@/common/components/page/Page';
import { ZoomImageViewer } from '@/common/components/media/ZoomImageViewer';
import { savePictureToAlbum } from '@/native/album';
import { logForDeveloper } from '@/native/developerLog';
import { isIos } from '@/native/platform';

interface PicInfoParams {
  /** Photo addresses, or a record that holds them joined by ",". */
  urls: readonly string[] | { picUrlAll?: string | null; errorPicUrl?: string | null };
  /** Position of the photo shown first. */
  index?: number;
}

/**
 * A guard of its own, since Array.isArray doesn't narrow a readonly array out of the union.
 */
const isList = (urls: PicInfoParams['urls']): urls is readonly string[] => Array.isArray(urls);

/**
 * `||` passes over an empty string as well as null, so errorPicUrl counts when picUrlAll is blank.
 * "a,b" gives two images. A record with neither gives one image with an empty address, because
 * splitting an empty string yields one item.
 */
const readPhotos = (urls: PicInfoParams['urls']) =>
  (isList(urls) ? urls : (urls.picUrlAll || urls.errorPicUrl || '').split(',')).map(url => ({ url }));

/**
 * Failures end here: the cause goes to the log, the user sees a short notice, and the promise
 * still resolves.
 */
async function saveToLocal(url: string) {
  try {
    await savePictureToAlbum(url);
    if (isIos()) Toast.showLongCenter('图片已存入相册');
    else Toast.showShortCenter('图片已存入相册');
  } catch (error) {
    logForDeveloper(`图片保存失败：${String(error)}`);
    Toast.showShortCenter('图片保存失败');
  }
}

/** The photos of a parcel or an order, full screen. */
export default function PicInfoPage({ navParams: { urls, index = 0 } }: { navParams: PicInfoParams }) {
  const [images] = useState(() => readPhotos(urls));
  const save = useGate(useSubmit(saveToLocal));
  return (
    <Page title="拍照详情" ground="white">
      <ZoomImageViewer
        whenRender={images.length > 0}
        images={images}
        imageIndex={index}
        failImage={{ url: '' }}
        onSave={save}
      />
    </Page>
  );
}
