import type { ImageSourcePropType } from 'react-native';
import { settings } from '@/settings';
import avatar from '@/business/resource/pictures/avatar.png';
import avatarSecond from '@/business/resource/pictures/avatar-second.png';
import documentCamera from '@/business/resource/pictures/document-camera.png';
import homeLogo from '@/business/resource/pictures/home-logo.png';
import homeLogoSecond from '@/business/resource/pictures/home-logo-second.png';
import logo from '@/business/resource/pictures/logo.png';
import logoGrey from '@/business/resource/pictures/logo-grey.png';
import logoGreySecond from '@/business/resource/pictures/logo-grey-second.png';
import logoSecond from '@/business/resource/pictures/logo-second.png';
import qrLogo from '@/business/resource/pictures/qr-logo.png';
import qrLogoSecond from '@/business/resource/pictures/qr-logo-second.png';
import share from '@/business/resource/pictures/share.png';
import tabHome from '@/business/resource/pictures/tab-home.png';
import tabHomeOn from '@/business/resource/pictures/tab-home-on.png';

/** The main edition has pictures of its own, all others share theirs. */
const choose =
  (main: ImageSourcePropType, other = main) =>
  () =>
    settings.appType === 'tvkf' ? main : other;

export const getTovikViewHomeLogo = choose(homeLogo, homeLogoSecond);
/** Mark and name. */
export const getLogo = choose(logo, logoSecond);
export const getQrcodePrintLogo = getLogo;
export const getLogoGray = choose(logoGrey, logoGreySecond);
/** For the middle of a QR code. */
export const getIconQrLogo = choose(qrLogo, qrLogoSecond);
/** Where a photo or a logo is missing. */
export const getDefaultAvatar = choose(avatar, avatarSecond);

/** The third of a station's pictures shows its people. */
export function stationAvatar(pictures?: string | null): ImageSourcePropType {
  const uri = pictures?.split(',')[2]?.trim();
  return uri ? { uri } : getDefaultAvatar();
}

export const iconTabHomeHomeSelectImg = choose(tabHomeOn, avatarSecond);
export const iconTabHomeHomeNotSelectImg = choose(tabHome);
/** Stands for this app where it is shared. */
export const shareImage = choose(share);
export const getGaoPaiLogo = choose(documentCamera);
