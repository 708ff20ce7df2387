/*
 * Draws a coupon's poster in a dialog and hands the drawn view over to be shared or saved as a
 * picture. A choice first waits until the background image has ended loading. Then a share code
 * passes the poster and the user's send link to shareCard, while the album choice asks for a
 * permission, saves and closes the dialog. The wait hangs on a signal made once per dialog, which
 * the image gives and the choice handler awaits.
 */
import { useRef, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { ensurePermissions } from '@/app/device/permissions';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useAppSelector } from '@/app/store/hooks';
import { saveCard, shareCard } from '@/business/components/qrCard/cardPicture';
import { getMySendLink } from '@/business/domain/shareLinks';
import type { CouponActivity } from '@/business/domain/types/coupon';
import { DelayedToast, Toast } from '@/common/base/toast';
import { CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { pictureTargets, ShareTargets, type Target } from '@/common/components/dialogs/ShareModal';
import { QrCode } from '@/common/components/media/QrCode';
import { settings } from '@/settings';
import { limitUserType, offerText, validityText } from './couponTexts';

/**
 * Has to differ from the share codes 1 and 2, since choose tells saving from sharing by this value
 * alone.
 */
const album = 0;
type Choice = 1 | 2 | typeof album;
const choices: Target<Choice>[] = [
  ...pictureTargets,
  { label: '保存图片', picture: 'download', color: '#5D6470', code: album },
];

const background = { uri: `${settings.imageHost}couponShare.png` };

/**
 * Makes a promise together with the function that fulfils it. A promise runs its executor at once,
 * so give is already the real resolve when the object is returned. Giving twice does no harm, and
 * awaiting given afterwards goes on without delay.
 */
function createSignal() {
  let give = () => {};
  const given = new Promise<void>(resolve => (give = resolve));
  return { give, given };
}

/** The poster by which customers claim a coupon, to be shared or saved. */
export function PosterDialog({ activity, onClose }: { activity: CouponActivity; onClose: () => void }) {
  const { userId = '', stationName } = useAppSelector(({ user }) => user.userInfo);
  const poster = useRef<View>(null);
  // The function is passed, not called, so React runs it for the first render only. A new signal
  // on a later render would leave choose waiting for a load that is already over.
  const [backgroundLoad] = useState(createSignal);

  const choose = useSubmit(async (choice: Choice) => {
    // onLoadEnd follows a failed load as well as a successful one, so a picture that doesn't come
    // can't block the choice for good.
    await backgroundLoad.given;
    // Closing is left to onCaptured here, because closing any earlier would unmount the view that
    // the ref points to.
    if (choice !== album) return shareCard(poster.current, getMySendLink(userId), choice, { onCaptured: onClose });
    // One toast replaces another, so the hint comes last.
    if (await ensurePermissions('Camera', undefined, DelayedToast))
      await saveCard(poster.current, Toast.showLongBottom);
    else Toast.showLongBottom('保存失败');
    onClose();
  });

  // On Android collapsable={false} keeps the poster a native view of its own, where a mere layout
  // view could be flattened away and leave nothing to capture. With fadeDuration 0 the background
  // doesn't fade in, so a capture right after loading can't catch it half transparent.
  return (
    <CommonDialog visible title="分享给好友" hiddenLine buttons={[]} onCancel={onClose}>
      <View ref={poster} collapsable={false} style={styles.poster}>
        <Image style={StyleSheet.absoluteFill} source={background} fadeDuration={0} onLoadEnd={backgroundLoad.give} />
        <Text style={styles.offer} numberOfLines={1} adjustsFontSizeToFit>
          {offerText(activity)}
        </Text>
        <View style={styles.code}>
          <QrCode value={`${settings.couponClaimService}/coupon?couponActivityId=${activity.id ?? ''}`} size={115} />
        </View>
        <Text style={styles.term}>限用人群：{limitUserType[activity.limitUserType ?? 0]}</Text>
        <Text style={styles.term} numberOfLines={1}>
          限用门店：{stationName}
        </Text>
        <Text style={styles.term}>券有效期：{validityText(activity)}</Text>
      </View>
      <View style={styles.choices}>
        <ShareTargets targets={choices} onPress={choose} />
      </View>
    </CommonDialog>
  );
}

const styles = StyleSheet.create({
  // The colour keeps the white text readable when the picture doesn't come.
  poster: { alignSelf: 'center', width: 247, height: 340, paddingTop: 46, backgroundColor: '#D93A1E' },
  offer: { fontSize: 24, lineHeight: 36, fontWeight: '700', textAlign: 'center', color: 'white' },
  code: {
    alignSelf: 'center',
    marginTop: 12,
    marginBottom: 31,
    padding: 12,
    borderRadius: 10,
    backgroundColor: 'white',
  },
  term: { paddingHorizontal: 18, fontSize: 12, lineHeight: 21, color: 'white' },
  choices: { paddingTop: 5, paddingBottom: 15 },
});
