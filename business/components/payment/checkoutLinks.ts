import { AppAlert } from '@/common/base/toast';
import { isAndroid } from '@/native/platform';
import { settings } from '@/settings';

const appSchemes = ['tel:', 'mailto:', 'maps:', 'geo:', 'alipays:', 'alipayhk:', 'uppaywallet:', 'sms:'];

/** Android's web view would show an error page in place of the other app. */
export const isBarredAppLink = (url: string) => isAndroid() && appSchemes.some(scheme => url.startsWith(scheme));

export const isWeChatCheckout = (url: string) => url.startsWith(settings.weChatPayCheckUrl);

/** WeChat Pay opens its checkout only for the seller's own site. */
export const checkoutSource = (uri: string) => ({ uri, headers: { Referer: settings.payReferer } });

/** The app never learns from a checkout how it ended. */
export const askWhetherPaid = ({ onYes, onNo }: { onYes: () => void; onNo?: () => void }) =>
  AppAlert.alert('', '是否支付完成？', [
    { text: '否', onPress: onNo },
    { text: '是', onPress: onYes },
  ]);
