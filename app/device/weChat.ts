import { ShareOptionUtils } from '@/native/modules';

/** Hands a link, a picture or a mini program to WeChat, which tells the user of its own failures. */
export async function handToWeChat(request: Parameters<typeof ShareOptionUtils.sharePlatform>[0]) {
  await Promise.resolve(ShareOptionUtils.sharePlatform(request)).catch(() => {});
}
