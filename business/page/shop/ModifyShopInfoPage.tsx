/*
 * Collects a new shop name and detailed address and submits them for review with the rest of the
 * profile unchanged. The profile normally comes in as a param. When that is empty, submitting
 * loads it first, so the request isn't built from blanks. The name passes through two states,
 * typed in the dialog and then confirmed, and only the confirmed one is sent. A successful submit
 * opens the closing dialog, whose `onDone` leaves the page.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { pick } from 'es-toolkit/object';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useStationId } from '@/app/store/hooks';
import type { StoreInformation } from '@/business/domain/types/store';
import { getUserStoreInformationAction, updateUserInfoAction } from '@/business/domain/user/userApi';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { FormPage } from '@/common/components/page/FormPage';
import { Spacer } from '@/common/components/rows/lines';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { chickResults, namePartOf, regionText, reviewLabel, shopName } from './profile';
import { NameDialog, SubmittedDialog } from './profileDialogs';

/**
 * Serves both as the defaults and as the list of keys to copy. A text that the profile lacks is
 * sent as '', whereas a missing id or `storeTime` is left out.
 */
const noTexts = { provinceName: '', cityName: '', areaName: '', streetName: '', userPhone: '' };

/** What the review request carries back as it came. */
const unchangedFields = (shop: StoreInformation) => ({
  ...noTexts,
  ...pick(shop, ['provinceId', 'cityId', 'areaId', 'streetId', 'storeTime']),
  ...pick(shop, Object.keys(noTexts) as (keyof typeof noTexts)[]),
});

/** A new name and address, which the platform reviews. `shopInfo` is empty when the profile hadn't loaded. */
export default function ModifyShopInfoPage({ shopInfo = {} }: { shopInfo?: StoreInformation }) {
  const userId = useStationId();
  const ask = useAsk();
  const close = useClosePage();
  // Starts with the param and is replaced if `submit` has to load the profile.
  const [shop, setShop] = useState(shopInfo);
  // Kept apart from `shop`, so a profile loaded during submit doesn't replace what the user typed.
  const [address, setAddress] = useState(shopInfo.address ?? '');
  // Undefined means that the name wasn't changed, so the one in the profile counts.
  const [confirmedName, setConfirmedName] = useState<string>();
  // The text being edited in `NameDialog`. Pressing the name row fills it with the current name
  // part.
  const [typedName, setTypedName] = useState<string>();
  const [isSubmitted, setSubmitted] = useState(false);
  // Takes the shop as an argument because `submit` needs the name from a profile that the rendered
  // `shop` doesn't hold yet.
  const namePart = (of: StoreInformation) => confirmedName ?? namePartOf(of.stationName);

  const submit = useSubmit(async () => {
    // Checked before any request. If the page opened without a profile the address starts empty,
    // so it has to be typed first.
    if (!address) return Toast.showShortBottom('请输入详细地址~');
    // An object without keys means that the profile never arrived. A reply without data becomes an
    // empty object, which keeps the lines below from failing.
    const loaded = Object.keys(shop).length ? shop : ((await ask(getUserStoreInformationAction, { userId })) ?? {});
    // Shows the loaded profile and spares another load if the user submits again. `shop` itself
    // keeps its old value within this call, so the next lines use `loaded`.
    setShop(loaded);
    const stationName = shopName(namePart(loaded));
    await ask(updateUserInfoAction, { userId, ...unchangedFields(loaded), address, stationName });
    // Reached only when the update went through, since a throw above skips it.
    setSubmitted(true);
  });

  const themed = { color: ThemeColors.getThemeColor() };
  // The review state shows for anything but a passed review, including a profile without a result,
  // and the reason only for a failed one. The region has no press handler, so it can't be changed
  // here.
  return (
    <FormPage title="修改店铺信息" hasRows submitTitle="提交审核" onSubmit={submit}>
      {shop.chickResults !== chickResults.passed && (
        <>
          <View style={styles.review}>
            <Text style={styles.label}>
              状态：<Text style={themed}>{reviewLabel(shop)}</Text>
            </Text>
            {shop.chickResults === chickResults.failed && <Text style={styles.reason}>原因：{shop.chickWhy}</Text>}
          </View>
          <Spacer />
        </>
      )}
      <SettingRow title="店铺名称" value={shopName(namePart(shop))} onPress={() => setTypedName(namePart(shop))} />
      <SettingRow title="地区" value={regionText(shop)} right={null} />
      <View style={styles.addressRow}>
        <Text style={styles.label}>详细地址</Text>
        <BaseTextInput
          style={styles.address}
          accessibilityLabel="详细地址"
          multiline
          maxLength={40}
          value={address}
          onChangeText={setAddress}
        />
      </View>
      <View style={styles.notice}>
        <Text style={[styles.hint, themed]}>温馨提示：</Text>
        <Text style={styles.hint}>
          1）详细地址字数会影响到站<Text style={themed}>短信通知发送条数</Text>，请尽量精减地址字数
        </Text>
        <Text style={styles.hint}>2）详细地址请勿包含广告或赌博相关敏感词，否则会导致取件通知发送失败</Text>
      </View>
      <NameDialog typed={typedName} setTyped={setTypedName} onSave={setConfirmedName} />
      <SubmittedDialog visible={isSubmitted} onClose={() => setSubmitted(false)} onDone={close} />
    </FormPage>
  );
}

/**
 * `textAlignVertical` matters on Android, which would otherwise centre the text in the tall
 * address field.
 */
const styles = StyleSheet.create({
  review: { gap: 3, paddingHorizontal: 10, paddingVertical: 13, backgroundColor: 'white' },
  label: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  reason: { fontSize: 14, lineHeight: 20, color: ThemeColors.fontGray },
  addressRow: { flexDirection: 'row', height: 120, gap: 15, padding: 10, paddingTop: 13, backgroundColor: 'white' },
  address: {
    flex: 1,
    padding: 8,
    borderRadius: 4,
    fontSize: 15,
    textAlignVertical: 'top',
    backgroundColor: ThemeColors.inputBgColor,
  },
  notice: { gap: 3, paddingHorizontal: 10, paddingTop: 10 },
  hint: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
});
