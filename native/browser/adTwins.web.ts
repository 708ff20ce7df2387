/*
 * Puts a dialog card in the place of each ad and reports the outcome to the app as a native event.
 * Three modules come from one factory: their `show` waits for the card and emits its click event
 * if the card was watched to the end, and says nothing if it was closed. The splash module reports
 * both outcomes.
 */
import type { ModuleTwins } from './moduleTwins';
import type { Phone } from './phone';

type AdEvent = { page: string; type: string };

/** There is no ad platform in a browser: a card in its place is watched to the end or closed. */
export function adTwins(phone: Phone): ModuleTwins {
  async function watch(title: string) {
    // The answer is the button's place: 0 is 关闭, 1 is 看完. A dialog that the app closes itself
    // answers -1 and so counts as not watched.
    return (
      (await phone.ask({ title, text: '浏览器里没有广告平台，这里代替一条广告。', buttons: ['关闭', '看完'] })) === 1
    );
  }

  const adModule = (title: string, event: AdEvent) => ({
    async show() {
      if (await watch(title)) phone.emit('onAdClick', event);
    },
    hide: () => phone.closeDialog(),
  });

  return {
    ToAndroidUtils: { initSDK: () => undefined },
    SplashAdUtils: {
      async show(slotId) {
        // Without a slot id no card opens and `close` is reported at once.
        const isWatched = Boolean(slotId) && (await watch('开屏广告'));
        phone.emit('onSplashAdClick', { page: isWatched ? 'successclose' : 'close' });
      },
      hide: () => phone.closeDialog(),
    },
    RewardAdUtils: adModule('激励视频广告', { page: 'RewardVideoActivity', type: 'reward' }),
    FullScreenVodAdUtils: adModule('全屏视频广告', { page: 'InterstitialVideoActivity', type: 'fullScreen' }),
    SplashOtherAdUtils: adModule('开屏广告', { page: 'SplashAdActivity', type: 'splashAd' }),
    InterstitialAdUtils: { hide: () => phone.closeDialog() },
  };
}
