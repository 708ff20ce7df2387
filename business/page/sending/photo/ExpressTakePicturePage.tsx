/*
 * Takes a photo, marks it and uploads it for one order. The `photo` state drives the page: while
 * empty, the camera and shutter show; once it holds a file address, the picture shows with buttons
 * to retake or submit. Submitting captures the photo area as it stands on the screen, uploads that
 * capture, links the result to the order and then returns to the detail page.
 */
import { useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { ensurePermissions } from '@/app/device/permissions';
import { getNowFormatDate } from '@/app/format/dates';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import type { SendOrder } from '@/business/domain/types/sendOperations';
import { useAppSelector } from '@/app/store/hooks';
import { usePhotoUpload } from '@/business/components/photos/usePhotoUpload';
import { uploadTakePhotosAction } from '@/business/domain/sendOrder/onlineExpressApi';
import { Toast } from '@/common/base/toast';
import { Page } from '@/common/components/page/Page';
import { CameraView, type CameraViewHandle } from '@/native/CameraView';
import { fileAddress } from '@/native/files';
import { ImageMarker } from '@/native/modules';
import { captureToFile } from '@/native/viewCapture';
import { ActionButton } from '../parts/buttons';
import { look } from '../parts/look';
import { PhotoBar, ShutterButton } from './PhotoBar';

const stamp = { X: 30, Y: 200, color: '#FF0000', fontSize: 50, scale: 1, quality: 100 };
/**
 * The milliseconds keep a second photo of the same order from reusing the first one's name.
 */
const photoName = ({ id }: SendOrder) => `order_${id}_${Date.now()}.jpg`;

/** Photographs the parcel of an order, stamped with time, operator and station. */
export default function ExpressTakePicturePage({ sendExpressInfo }: { sendExpressInfo: SendOrder }) {
  const ask = useAsk();
  const { popTo } = useNavigation();
  const { userId = '', userName = '', stationName = '' } = useAppSelector(state => state.user.userInfo);
  const { upload } = usePhotoUpload();
  // Undefined until the permission question is settled, and the camera isn't mounted before that.
  const { data: mayFilm } = useLoad(() => ensurePermissions('Camera'));
  const [photo, setPhoto] = useState('');
  const camera = useRef<CameraViewHandle>(null);
  const photoArea = useRef<View>(null);

  const shoot = useSubmit(async () => {
    const text = [
      `拍照时间：${getNowFormatDate({ format: 'YYYY-MM-DD HH:mm:ss' })}`,
      `操作人：${userName}`,
      stationName,
    ].join(' \n');
    // With no camera mounted the whole chain is skipped and gives undefined; a failed shot or a
    // failed marking gives ''. Both end in the same toast, and the camera stays for another try.
    const stamped = await camera.current
      ?.takePhoto()
      .then(src => ImageMarker.markText({ ...stamp, src, text }))
      .catch(() => '');
    if (stamped) setPhoto(fileAddress(stamped));
    else Toast.showShortCenter('图片拍照失败');
  });

  const submit = useSubmit(async () => {
    // The capture needs the area as a real native view, hence `collapsable={false}` on it below. A
    // missing view and a failed capture both leave `file` empty and ask for a new photo.
    const file = photoArea.current && (await captureToFile(photoArea.current).catch(() => ''));
    if (!file) return Toast.showShortCenter('该图片不能正常使用,请重新拍照~');
    const takePhotos = await upload(file, photoName(sendExpressInfo));
    // Without an uploaded file nothing is linked to the order; the photo stays in state, so submit
    // can be pressed again.
    if (!takePhotos) return undefined;
    // Awaited before the success toast and the way back, so neither happens if the request throws.
    // The user's `userId` is what goes out as `stationId`.
    await ask(uploadTakePhotosAction, { takePhotos, stationId: userId, id: sendExpressInfo.id });
    Toast.showShortCenter('上传成功');
    return popTo({ page: 'SendExpressDetailPage' });
  });

  return (
    <Page title="拍照" ground="black">
      <View ref={photoArea} collapsable={false} style={styles.area}>
        {photo ? (
          <Image style={look.fill} source={{ uri: photo }} resizeMode="contain" />
        ) : (
          mayFilm && <CameraView ref={camera} style={look.fill} />
        )}
      </View>
      <PhotoBar>
        {photo ? (
          <>
            <ActionButton title="重拍" kind="themed" onPress={() => setPhoto('')} />
            <ActionButton title="提交" kind="filled" onPress={submit} />
          </>
        ) : (
          <ShutterButton onPress={shoot} />
        )}
      </PhotoBar>
    </Page>
  );
}

const styles = StyleSheet.create({ area: { flex: 1, backgroundColor: 'black' } });
