/*
 * Runs a chain of checks before an Android splash ad and handles the event with which the ad ends.
 * showSplashAd starts the ad SDK only after brand, consent and location permission are settled,
 * then checks device, login, today's count and the pause. closeSplashAd hides the ad and raises
 * the count that the next showSplashAd reads, so the two meet only in stored records.
 */
import { SplashAdUtils, DeviceUtils, ToAndroidUtils } from '@/native/modules';
import { isAndroid } from '@/native/platform';
import { settings } from '@/settings';
import { checkPermissions } from '@/app/device/permissions';
import { barGunModelDevice } from '@/app/device/scannerModels';
import { formatObject, safeParseJSON } from '@/app/format/json';
import { deviceUser, getDeSerializer, setSerializer } from '@/app/storage/storage';
import type { UserInfo } from '@/app/store/userInfo';
import { adsADay, keepViewsToday, readViewsToday, saveAdViewNumApi } from '@/business/domain/adViews';
import { hasFields, readSavedLogin } from '@/business/domain/user/userInfo';

const pauseBetweenAds = 30 * 60 * 1000;

const watchedToday = ({ userId }: UserInfo) => readViewsToday(userId, 'SplashAdActivity');
const isSignedIn = (user: UserInfo) => hasFields(user, 'userId', 'userMobile', 'userPwd', 'userName');

/** Android shows an ad over the start of the app, at most a few a day. Any step that fails ends this: the app needs no ad. */
export async function showSplashAd() {
  if (!isAndroid() || !settings.splashSlotId) return;
  try {
    if ((await DeviceUtils.deviceBrand()) === 'xiaomi') return;
    if (!(await getDeSerializer({ userId: deviceUser, key: 'privaryModal' }))) return;
    if (!(await checkPermissions('Location'))) return;
    await ToAndroidUtils.initSDK(settings.adAppId);
    if (barGunModelDevice()) return;
    const user = await readSavedLogin();
    if (!isSignedIn(user) || (await watchedToday(user)) >= adsADay) return;
    const lastShown = { userId: user.userId, key: 'LastTimeSplashAdActivity' };
    const last = await getDeSerializer<string>(lastShown);
    if (last && Date.now() - Number(last) < pauseBetweenAds) return;
    // Stored before the ad opens, so the pause runs from the attempt, however the ad ends. If
    // storing fails, no ad is shown.
    await setSerializer({ ...lastShown, value: String(Date.now()) });
    SplashAdUtils.show(settings.splashSlotId);
  } catch {
    // no ad this time
  }
}

/** The ad tells how it ended; one watched to the end is counted. */
export async function closeSplashAd(event: string) {
  const { page } = formatObject(safeParseJSON<{ page?: string }>(event));
  // A failed count is swallowed here so that the ad is still hidden.
  if (page === 'successclose') await countAd().catch(() => {});
  if (page === 'successclose' || page === 'close') SplashAdUtils.hide();
}

async function countAd() {
  const user = await readSavedLogin();
  if (!isSignedIn(user)) return;
  // Not awaited: the local count goes up even if this request fails.
  saveAdViewNumApi({ userId: user.userId ?? '' }).catch(() => {});
  await keepViewsToday(user.userId, 'SplashAdActivity', (await watchedToday(user)) + 1);
}
