import { PublicMethodUtils } from '@/native/modules';
import { settings } from '@/settings';
import { getOwnH5Url } from './webAddresses';

test('only our own hosts learn who follows an advert', async () => {
  PublicMethodUtils.encryptMD5AndBase64WithString = async () => 'sign';
  settings.signedHosts.push('Partner.example');
  const own = settings.hosts.release.h5;
  const isSigned = async (url: string) => {
    const opened = await getOwnH5Url({ url, userId: 7 });
    return opened.startsWith(url) && opened.includes('appSign=sign') ? true : opened === url ? false : opened;
  };
  const addresses: [string, boolean][] = [
    [`http://${own}/page`, true],
    ['https://partner.example?a=1', true],
    ['https://shop.example/page', false],
    [`https://${own}@shop.example/`, false],
    [`https://${own}.shop.example/`, false],
    ['weixin://dl/business/?t=1', false],
  ];
  for (const [url, expected] of addresses) expect([url, await isSigned(url)]).toEqual([url, expected]);
});
