/*
 * Runs the hand-out on a terminal, where scans come in as broadcasts and photos as page events.
 * Both go to one engine: a scan or a typed number starts a hand-out, while a photo event only sets
 * lastPicPath, and the engine pairs the two by looking for the waybill in the path. The screen is
 * drawn from the engine's state.
 */
import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { scanField } from '@/app/device/scanField';
import { useTerminalScan } from '@/app/device/scanBroadcast';
import { usePageEvent } from '@/app/navigation/usePageEvent';
import { SearchField } from '@/common/components/inputs/SearchField';
import { ThemeColors } from '@/common/base/theme';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { Page } from '@/common/components/page/Page';
import { fileAddress } from '@/native/files';
import { UserInfoUtils } from '@/native/modules';
import { OtherParcels } from './OtherParcels';
import { usePhotoOut } from './usePhotoOut';

/** Hands out what a shop terminal scans; its scan engine takes the photo. */
export default function BarGunPhotographOutGoodsPage() {
  useEffect(() => {
    // Holds while the page is mounted. The cleanup puts 'input' back, or 'outGood' would stay set
    // after leaving.
    UserInfoUtils.setImageType('outGood');
    return () => UserInfoUtils.setImageType('input');
  }, []);
  const { engine, state } = usePhotoOut('terminal');
  // No check is needed here: scan ignores what is no string or fails the waybill check.
  useTerminalScan(text => engine.scan(scanField(text, 'barcode')));
  usePageEvent('takePhoto', engine.takeTerminalPhoto);

  // A refusal or the upload may delete the file before it is shown.
  const [lostPath, setLostPath] = useState('');
  // Compared with the path that failed instead of a flag, so that a new photo shows at once: after
  // /a.jpg failed, /b.jpg differs from lostPath and is drawn.
  const { lastPicPath } = state;
  return (
    <Page title="拍照出库">
      <View style={styles.head}>
        <SearchField
          isLarge
          placeholder="运单号"
          value={state.mailNo}
          onChangeText={engine.type}
          onSearch={engine.submitTyped}
        />
        <Text style={styles.note}>注：扫描后自动上传图片</Text>
      </View>
      {lastPicPath && lastPicPath !== lostPath ? (
        <Image
          style={styles.preview}
          source={{ uri: fileAddress(lastPicPath) }}
          resizeMode="contain"
          accessibilityLabel="出库照片"
          onError={() => setLostPath(lastPicPath)}
        />
      ) : (
        <ListEmptyComponent title="请扫描运单" />
      )}
      {state.isSheetOpen && <OtherParcels parcels={state.noParcelList} onClose={engine.closeSheet} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  head: { gap: 10, padding: 10, backgroundColor: 'white' },
  note: { fontSize: 13, lineHeight: 18, textAlign: 'center', color: ThemeColors.contentColor },
  preview: { height: 200, margin: 10 },
});
