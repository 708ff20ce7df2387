import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useAppSelector } from '@/app/store/hooks';
import { saveCard, shareCard } from '@/business/components/qrCard/cardPicture';
import { QrCard } from '@/business/components/qrCard/QrCard';
import { getMyPackageLink } from '@/business/domain/shareLinks';
import { PictureShareSheet } from '@/common/components/dialogs/ShareModal';
import { IconButton } from '@/common/components/inputs/IconButton';
import { ScrollPage } from '@/common/components/page/Page';
import { DropDownMenu } from '@/common/components/pickers/DropDownMenu';

/** The code by which customers join the queue. */
export default function CheckParcelQrcodePage() {
  const { userId = '', userPhone = '' } = useAppSelector(({ user }) => user.userInfo);
  const card = useRef<View>(null);
  const [shown, setShown] = useState<'menu' | 'share'>();
  const link = getMyPackageLink(userId);
  const close = () => setShown(undefined);
  const save = useSubmit(() => {
    close();
    return saveCard(card.current);
  });
  return (
    <ScrollPage title="查件二维码" right={<IconButton name="dots" label="更多" onPress={() => setShown('menu')} />}>
      <View style={styles.panel}>
        <QrCard ref={card} value={link} caption="微信【扫一扫】马上取件" footer={`联系电话:${userPhone}`} />
      </View>
      <DropDownMenu
        visible={shown === 'menu'}
        position="right"
        titles={[
          { title: '分享二维码', onPress: () => setShown('share') },
          { title: '下载二维码', onPress: () => save() },
        ]}
        onCancel={close}
      />
      <PictureShareSheet
        visible={shown === 'share'}
        onClose={close}
        onChoose={platformType => void shareCard(card.current, link, platformType)}
      />
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  panel: { margin: 15, paddingTop: 10, paddingBottom: 30, borderRadius: 10, backgroundColor: 'white' },
});
