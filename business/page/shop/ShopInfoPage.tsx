/*
 * Lists the shop's profile and leads to the places where its parts are changed. Account name,
 * mobile number and expiry come from the store, and the rest from `useShopProfile`. Opening hours,
 * contact phone and photo are changed from here through that hook's `saveContact` and
 * `changePhoto`. Name and address are only shown, and a change to them goes through the review
 * page. The map and the bound mobile number also have pages of their own.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { ensurePermissions } from '@/app/device/permissions';
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';
import { PhotoSourceSheet } from '@/business/components/photos/PhotoSourceSheet';
import { getDefaultAvatar } from '@/business/domain/editionPictures';
import { ThemeColors } from '@/common/base/theme';
import type { ActionSheetHandle } from '@/common/components/dialogs/ActionSheetView';
import { Icon } from '@/common/components/media/Icon';
import { ResizeImage } from '@/common/components/media/images';
import { ScrollPage } from '@/common/components/page/Page';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { factRow } from '@/common/components/rows/SettingRow';
import { chickResults, expiryDate, hourWheels, regionText, reviewLabel, storefrontPhoto } from './profile';
import { PhoneDialog, PhotoViewer } from './profileDialogs';
import { useShopProfile } from './useShopProfile';

/** What the platform keeps about the shop. */
export default function ShopInfoPage() {
  // `userMobile` is the number bound to the account, unlike `shop.userPhone`, the contact number
  // further down. A missing `expireTime` is passed on as '' rather than as the text "undefined".
  const { userName, userMobile, expireTime } = useAppSelector(({ user }) => user.userInfo);
  const { pushTo } = useNavigation();
  const { shop, isLoaded, hasPosition, saveContact, changePhoto } = useShopProfile();
  // The photo sheet and the hours panel are opened by calling `show` on their refs, so they need
  // no visible state here.
  const sources = useRef<ActionSheetHandle>(null);
  // On confirming, the chosen values are joined with 到 into one text and saved as `storeTime`, the
  // same field that the hours row displays.
  const hours = useRef<PickerPanelHandle>(null);
  const [isViewing, setViewing] = useState(false);
  // The number being edited in `PhoneDialog`. Pressing the row sets it to the saved number, or to
  // '' if there is none, so it is no longer undefined.
  const [typedPhone, setTypedPhone] = useState<string>();

  const themeColor = ThemeColors.getThemeColor();
  // Only an http or https address is drawn in the row. Anything else, including no photo, shows
  // the default avatar.
  const photo = storefrontPhoto(shop.url);
  // Shared by the photo row and the viewer's change button, so both ways end in `changePhoto`.
  const chooseSource = () => sources.current?.show();
  // The map page opens only once the location permission is granted. A refusal leaves the user
  // here.
  const openMap = async () => (await ensurePermissions('Location')) && pushTo({ page: 'MapLocationPage' });
  // A passed review is shown in the ordinary text colour, and any other state stands out in the
  // theme colour.
  const reviewColor = shop.chickResults === chickResults.passed ? ThemeColors.fontContentColor : themeColor;

  // The site code row is left out when there is no code. `!!` turns an empty code into false, so
  // the list never holds a bare string.
  return (
    <ScrollPage title="店铺信息">
      <SettingGroup
        rows={[
          {
            title: '修改信息',
            contentEl: <Text style={[styles.state, { color: reviewColor }]}>{reviewLabel(shop)}</Text>,
            // Before the profile has loaded, an empty object is passed on purpose.
            // `ModifyShopInfoPage` takes an object without keys as the sign to load the profile
            // itself before submitting, which a partly filled one would prevent.
            onPress: () => void pushTo({ page: 'ModifyShopInfoPage', params: { shopInfo: isLoaded ? shop : {} } }),
          },
        ]}
      />
      <SettingGroup
        rows={[
          factRow('店铺名称', shop.stationName),
          factRow('地区', regionText(shop)),
          { ...factRow('店铺地址', shop.address), style: styles.addressRow },
        ]}
      />
      <SettingGroup
        rows={[
          factRow('门店账号', userName),
          {
            title: '门头照片',
            style: styles.photoRow,
            right: (
              <ResizeImage
                style={styles.photo}
                source={/^https?:/.test(photo ?? '') ? { uri: photo } : getDefaultAvatar()}
              />
            ),
            // With a photo, the press opens the viewer, from which it can be changed. Without one
            // there is nothing to view, so the choice of source comes up directly.
            onPress: () => (photo ? setViewing(true) : chooseSource()),
          },
          factRow('上级代理', shop.proxyName),
          !!shop.siteCode && factRow('网点编号', shop.siteCode),
          {
            title: '店铺定位',
            contentEl: hasPosition && (
              <>
                <Icon name="place" size={18} color={themeColor} />
                <Text style={styles.state}>已设置</Text>
              </>
            ),
            // `void` drops the promise, since the row has no use for its result.
            onPress: () => void openMap(),
          },
          { title: '营业时间', value: shop.storeTime, onPress: () => hours.current?.show() },
          {
            title: '手机号',
            value: userMobile,
            // The edit page is told by its title which value is being changed.
            onPress: () => void pushTo({ page: 'ModifyInfoPage', params: { title: '修改绑定手机号' } }),
          },
          { title: '联系电话', value: shop.userPhone, onPress: () => setTypedPhone(shop.userPhone ?? '') },
        ]}
      />
      <SettingGroup rows={[factRow('到期时间', expiryDate(String(expireTime ?? '')))]} />

      <PhotoViewer uri={photo} visible={isViewing} onClose={() => setViewing(false)} onChange={chooseSource} />
      <PhotoSourceSheet ref={sources} onChoose={changePhoto} />
      <PickerPanel
        ref={hours}
        pickerType="nodate"
        pickerData={hourWheels}
        onConfirm={chosen => saveContact({ storeTime: chosen.join('到') })}
      />
      <PhoneDialog typed={typedPhone} setTyped={setTypedPhone} onSave={userPhone => saveContact({ userPhone })} />
    </ScrollPage>
  );
}

/**
 * The address row may grow beyond 80 for a long address, so its height is automatic with a
 * minimum. The photo row is fixed at 120, which leaves 40 around the picture of 80.
 */
const styles = StyleSheet.create({
  state: { paddingHorizontal: 5, fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  addressRow: { height: 'auto', minHeight: 80 },
  photoRow: { height: 120 },
  photo: { width: 80, height: 80, marginRight: 5, borderRadius: 4 },
});
