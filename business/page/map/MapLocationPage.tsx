/*
 * Offers two pages on one map, chosen by isFromInfoPage. One saves the point under the marker as
 * the shop's position with the server. The other looks up the address of that point and hands both
 * to the page below. Both take the centre and the props of the map from useMapCentre, so the map's
 * reports reach them the same way.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { passOnFault } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useStationId } from '@/app/store/hooks';
import { MapWebService } from '@/business/domain/mapWebService';
import { updateUserLngLatAction } from '@/business/domain/user/userActions';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { FooterButton } from '@/common/components/page/FooterButton';
import { Page } from '@/common/components/page/Page';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { LocationUtils } from '@/native/modules';
import { MapFrame } from './MapFrame';
import { useMapCentre } from './useMapCentre';

/** Sets the shop's position, or picks one with its address for the page below. */
export default function MapLocationPage({ isFromInfoPage }: { isFromInfoPage?: boolean }) {
  // Each variant is a component of its own, so its hooks run just for it: saving a shop's position
  // never asks the phone where it is.
  return isFromInfoPage ? <AddressPicker /> : <ShopPosition />;
}

function ShopPosition() {
  const userId = useStationId();
  const ask = useAsk();
  const close = useClosePage();
  // Nothing has to be looked up when the map moves, because the coordinates themselves are shown.
  const { centre, hasMoved, frameProps } = useMapCentre(() => {});
  const save = useSubmit(async () => {
    // Compared with the start, so a map that was moved and brought back to the same point counts
    // as not moved.
    if (!hasMoved) return Toast.showShortBottom('请滑动地图来设置定位~');
    // If the request fails, the lines below don't run: no success is announced and the page stays
    // open.
    await ask(updateUserLngLatAction, { userId, ...centre });
    Toast.showShortBottom('设置成功~');
    close();
    return 'done';
  });
  return (
    <Page title="店铺LBS定位">
      <View style={styles.bar}>
        <Text style={styles.label}>经纬度</Text>
        <Text style={styles.degrees} numberOfLines={1}>{`${centre.lat}，${centre.lng}`}</Text>
        <ThemeButton title="保存" style={styles.save} titleStyle={styles.white} onPress={save} />
      </View>
      <MapFrame {...frameProps} />
    </Page>
  );
}

function AddressPicker() {
  // The phone's own address fills the row until the map's centre has been looked up.
  const { data: own } = useLoad(async () => LocationUtils.getLocation({}));
  const [lookedUp, setLookedUp] = useState<string>();
  const { confirm, frameProps } = useMapCentre(centre => {
    // A lookup that finds nothing keeps the address found before.
    MapWebService.addressAt(centre).then(found => setLookedUp(last => found ?? last), passOnFault);
  });
  // The looked-up address wins even if the phone's own arrives later. With neither, an empty text
  // is shown and confirmed.
  const address = lookedUp ?? own?.address ?? '';
  return (
    <Page title="地图标注">
      <SettingRow title="定位地址" value={address} right={null} />
      <MapFrame {...frameProps} />
      <FooterButton title="确认信息" onPress={() => confirm(address)} />
    </Page>
  );
}

/**
 * Digits of equal width keep the coordinates from jittering while the map moves.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 10, backgroundColor: 'white' },
  label: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  degrees: {
    flex: 1,
    padding: 10,
    borderRadius: 4,
    fontSize: 14,
    lineHeight: 22,
    fontVariant: ['tabular-nums'],
    color: ThemeColors.fontContentColor,
    backgroundColor: ThemeColors.inputBgColor,
  },
  save: { paddingHorizontal: 18 },
  white: { color: 'white' },
});
