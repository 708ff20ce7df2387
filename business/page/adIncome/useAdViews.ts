/*
 * Keeps today's view count for each kind of ad, starts ads below the daily limit and reacts to the
 * native onAdClick event. Starting an ad doesn't count it: the count rises only when the event
 * names its kind, and is then written both to the state and to storage.
 */
import { useEffect } from 'react';
import { formatObject, safeParseJSON } from '@/app/format/json';
import { useGate } from '@/app/hooks/useGate';
import { useLoad } from '@/app/hooks/useLoad';
import { useDeviceEvent } from '@/app/navigation/usePageEvent';
import { useActions, useStationId } from '@/app/store/hooks';
import { clickRecord } from '@/app/voice/clickRecord';
import {
  adKinds,
  adsADay,
  keepViewsToday,
  readViewsToday,
  saveAdViewNumAction,
  type AdKind,
} from '@/business/domain/adViews';
import { Toast } from '@/common/base/toast';
import {
  FullScreenVodAdUtils,
  InterstitialAdUtils,
  RewardAdUtils,
  SplashOtherAdUtils,
  ToAndroidUtils,
} from '@/native/modules';
import { isAndroid } from '@/native/platform';
import { settings } from '@/settings';

/**
 * `kind` is also the key of the count, the event key of the click record and the `page` the native
 * event is matched against, so it can't be renamed on its own.
 */
export const ads = [
  {
    kind: 'InterstitialVideoActivity',
    title: '点广告赚收益',
    eventName: '插屏-全屏',
    picture: settings.adPictures.fullScreen,
    show: () => FullScreenVodAdUtils.show(settings.fullScreenSlotId),
  },
  {
    kind: 'RewardVideoActivity',
    title: '视频广告收益多多',
    eventName: '激励视频',
    picture: settings.adPictures.reward,
    show: () => RewardAdUtils.show(settings.rewardSlotId),
  },
] as const;

/**
 * Finds the module that has to hide its ad by the event's `type`; for a type not listed here
 * nothing is hidden.
 */
const moduleOfType = new Map<unknown, { hide: () => void }>([
  ['reward', RewardAdUtils],
  ['fullScreen', FullScreenVodAdUtils],
  ['splashAd', SplashOtherAdUtils],
  ['Interstitial', InterstitialAdUtils],
]);

type Counts = Partial<Record<AdKind, number>>;

/** Starts ads, and counts and reports those that were watched. */
export function useAdViews() {
  const userId = useStationId();
  const { reportView } = useActions({ reportView: saveAdViewNumAction });
  useEffect(() => {
    if (isAndroid()) ToAndroidUtils.initSDK(settings.adAppId);
  }, []);
  // The kinds are read side by side and joined into one object; until that is done `counts` is
  // empty.
  const { data: counts = {}, setData } = useLoad<Counts>(async () =>
    Object.fromEntries(await Promise.all(adKinds.map(async kind => [kind, await readViewsToday(userId, kind)]))),
  );

  useDeviceEvent('onAdClick', event => {
    const { page, type } = formatObject(safeParseJSON<{ page: string; type: string }>(event));
    const kind = adKinds.find(each => each === page);
    if (kind) {
      // A stored 2 becomes 3; a kind not seen yet starts at 1.
      const count = (counts[kind] ?? 0) + 1;
      setData(last => ({ ...last, [kind]: count }));
      void keepViewsToday(userId, kind, count);
    }
    // Reporting doesn't depend on the count above: a page that is no known kind is reported too,
    // except InterstitialAdUtils.
    if (page && page !== 'InterstitialAdUtils') void reportView({ userId });
    moduleOfType.get(type)?.hide();
  });

  const start = useGate(({ kind, eventName, show }: (typeof ads)[number]) => {
    // Checked before anything is recorded or shown, so a refused start leaves no click record.
    if ((counts[kind] ?? 0) >= adsADay) return Toast.showLongCenter('观看次数已用完,明天再继续观看吧~');
    void clickRecord({ eventKey: kind, eventName });
    show();
  }, 3000);

  return { counts, start };
}
