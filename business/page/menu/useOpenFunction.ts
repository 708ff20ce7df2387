/*
 * Turns a menu entry into navigation. The checks run in order and the first that matches decides:
 * an address of the entry's own, then two entries known by name, and last a page of the app, which
 * may be swapped for the variant made for a scanner terminal.
 */
import { barGunModel, shopBarGunModel } from '@/app/device/scannerModels';
import { useNavigation, usePageActions } from '@/app/navigation/hooks';
import { hostURL } from '@/app/request/hosts';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { openMiniProgram } from '@/business/components/webLinks/webLinks';
import { settingRkType } from '@/business/domain/codes';
import { openResolvedPage } from '@/business/domain/inbound/openFunction';
import { getH5Url } from '@/business/domain/webAddresses';
import type { HomeMenuEntry } from './menuChoice';

/**
 * This entry may carry an address too, but needs SignForUploadPage instead of the general web
 * view, so it's told by its function name.
 */
const signUpload = '签收上传';

/** Scanner terminals have pages of their own. */
function pageForDevice(page: string, inputParcelWay: string | undefined) {
  // The model matters here only with the common way of storing; with another one, the page stays
  // as it is.
  if (page === 'BatchInputGoodsPage' && inputParcelWay === settingRkType.common && barGunModel())
    return 'BatchBarGunInputGoodsPage';
  if (page === 'PhotographOutGoodsPage' && shopBarGunModel()) return 'BarGunPhotographOutGoodsPage';
  return page;
}

/** Opens what an entry of the function list stands for: a web page, a mini program or a page of the app. */
export function useOpenFunction() {
  const userId = useStationId();
  const inputParcelWay = useAppSelector(({ setting }) => setting.rkSettingData.inputParcelWay);
  const { pushTo } = useNavigation();
  const { openPage } = usePageActions({ openPage: openResolvedPage });

  // The push waits for getH5Url, so the page opens with its final address.
  const openSigned = async (page: 'WebviewHelper' | 'SignForUploadPage', url: string) =>
    void pushTo({ page, params: { uri: await getH5Url({ url, userId }) } });

  return async ({ name, functionName, functionUrl, appid, page = '', params }: HomeMenuEntry) => {
    if (functionUrl && functionName !== signUpload)
      return appid ? openMiniProgram(appid, functionUrl) : openSigned('WebviewHelper', functionUrl);
    if (name === '寄件开通') return openSigned('WebviewHelper', hostURL('newH5', '/orderPrice/index.html'));
    if (functionName === signUpload) return openSigned('SignForUploadPage', functionUrl ?? '');
    // An entry without a page arrives here with '', which pageForDevice hands on unchanged.
    void openPage({ page: pageForDevice(page, inputParcelWay), params });
  };
}
