import { apiDeps } from '@/app/request/apiDeps';
import { appType, hostURL, isOwnHost } from '@/app/request/hosts';
import { getParamsString } from '@/app/request/transport';
import { getH5Sign } from '@/app/request/webSignature';
import { PublicMethodUtils } from '@/native/modules';

interface PageOfUser {
  type?: string;
  userId?: string | number;
}

/** The address of a server page, signed for the user. The page relies on the order of the fields. */
export async function getH5Url({ url = '', userId = '', type = '' }: PageOfUser & { url?: string }) {
  const appTimeStamp = String(Math.floor(Date.now() / 1000));
  const appSign = await PublicMethodUtils.encryptMD5AndBase64WithString(`${userId}${appTimeStamp}${apiDeps.userPwd}`);
  const isPayment = url.includes('a=payment');
  const signed = {
    appSign,
    appTimeStamp,
    appVersionCode: apiDeps.appVersion,
    versionCode: apiDeps.versionCode,
    appType,
  };
  const user = isPayment ? { userId } : { stationId: userId, userId, uid: userId, Id: userId };
  const fields = type === 'shareCopy' ? { invitationId: userId, appTimeStamp, appType } : { ...user, ...signed };
  return url + (isPayment || url.includes('?') ? '&' : '?') + getParamsString(fields);
}

/** For addresses that anybody may have written, as in adverts: other hosts learn nothing of the user. */
export const getOwnH5Url = async (page: PageOfUser & { url: string }) =>
  isOwnHost(page.url) ? getH5Url(page) : page.url;

export const userAgreementPath = `/Application/Home/View/Static/user_agreement.html?appType=${appType}`;

/** Unsigned. */
export const staticPage = (type: string) => hostURL('h5', `/index.php?m=Home&c=Static&a=${type}`);

/** A fixed page of the web host, such as "about". */
export async function getH5UrlNoServer({ type = '', userId = '' }: PageOfUser) {
  const { appTimeStamp, sign } = await getH5Sign({});
  const fields = {
    stationId: userId,
    accountNumber: userId,
    appVersion: apiDeps.appVersion,
    appTimeStamp,
    sign,
    userId,
    Id: userId,
    appType,
  };
  return `${staticPage(type)}&${getParamsString(fields)}`;
}

/** A fixed page to be copied and shared, without a signature. */
export const getH5CopyUrl = async ({ type = '', num = '' }) =>
  `${staticPage(type)}&${getParamsString({ type: num, appType })}`;
