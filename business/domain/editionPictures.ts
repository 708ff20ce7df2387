import type { ImageSourcePropType } from 'react-native';
import { settings } from '../../settings';
import avatar from '../resource/pictures/avatar.png';
import avatarSecond from '../resource/pictures/avatar-second.png';
import documentCamera from '../resource/pictures/document-camera.png';
import homeLogo from '../resource/pictures/home-logo.png';
import homeLogoSecond from '../resource/pictures/home-logo-second.png';
import logo from '../resource/pictures/logo.png';
import logoGrey from '../resource/pictures/logo-grey.png';
import logoGreySecond from '../resource/pictures/logo-grey-second.png';
import logoSecond from '../resource/pictures/logo-second.png';
import qrLogo from '../resource/pictures/qr-logo.png';
import qrLogoSecond from '../resource/pictures/qr-logo-second.png';
import share from '../resource/pictures/share.png';
import tabHome from '../resource/pictures/tab-home.png';
import tabHomeOn from '../resource/pictures/tab-home-on.png';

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
