/*
 * Shows an order's existing photo full size; the shutter takes no picture here but opens the
 * camera page for the same order, passing `sendExpressInfo` on because that page names and links
 * the new photo by its id.
 */
import { Image } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import type { SendOrder } from '@/business/domain/types/sendOperations';
import { Page } from '@/common/components/page/Page';
import { look } from '../parts/look';
import { PhotoBar, ShutterButton } from './PhotoBar';

export default function ExpressTakePicturePreviewPage({
  uri,
  sendExpressInfo,
}: {
  uri: string;
  sendExpressInfo: SendOrder;
}) {
  const { pushTo } = useNavigation();
  return (
    <Page title="预览" ground="black">
      <Image style={look.fill} source={{ uri }} resizeMode="contain" />
      <PhotoBar>
        <ShutterButton onPress={() => void pushTo({ page: 'ExpressTakePicturePage', params: { sendExpressInfo } })} />
      </PhotoBar>
    </Page>
  );
}
