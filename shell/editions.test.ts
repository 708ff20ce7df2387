import type { AppType } from '@/settings';

const load = jest.requireActual;
const pictureNames = [
  'getTovikViewHomeLogo',
  'getLogo',
  'getLogoGray',
  'getIconQrLogo',
  'getDefaultAvatar',
  'iconTabHomeHomeSelectImg',
] as const;

/** Where a problem parcel is reported, and under which edition's key. */
async function problemRequest() {
  const fetch = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('{"e":"200"}'));
  const { rejectPacketApi } = load<typeof import('@/business/domain/parcel/parcelApi')>(
    '@/business/domain/parcel/parcelApi',
  );
  await rejectPacketApi({ stationId: 7, status: '3', content: '', packetIds: '1' } as never);
  const [address, request] = fetch.mock.lastCall!;
  return `${new URL(String(address)).pathname} ${JSON.parse(String(request?.body)).appType}`;
}

/** The inbound mode of an iPhone on which none was chosen. */
async function firstInboundMode() {
  const { loadInputParcelWayAction } = load<typeof import('@/business/domain/setting/deviceSettings')>(
    '@/business/domain/setting/deviceSettings',
  );
  const action = await loadInputParcelWayAction(7, { hasScanner: false });
  return action({ setting: {} } as never).payload.inputParcelWay;
}

/** What differs between editions and shows on no page as a text. The rest: e2e/editions.test.ts. */
async function factsOf(appType: AppType) {
  globalThis.buildSettings = { appType };
  jest.resetModules();
  jest.doMock('@/native/modules', () => ({
    DeviceUtils: { getCurrentDeviceModel: async () => 'iPhone' },
    PublicMethodUtils: { encryptMD5AndBase64WithString: async () => 'md5' },
  }));
  const links = load<typeof import('@/business/domain/shareLinks')>('@/business/domain/shareLinks');
  const web = load<typeof import('@/business/domain/webAddresses')>('@/business/domain/webAddresses');
  const pictures = load<typeof import('@/business/domain/editionPictures')>('@/business/domain/editionPictures');
  const addresses = [
    web.userAgreementPath,
    ...(await Promise.all([
      web.getH5Url({}),
      web.getH5Url({ type: 'shareCopy' }),
      web.getH5UrlNoServer({}),
      web.getH5CopyUrl({}),
    ])),
  ];
  return {
    problemRequest: await problemRequest(),
    qrLinks: [links.getMySendLink(7), links.getMyPackageLink(7)].map(link => link.split('/').at(-1)),
    keyInAddresses: [...new Set(addresses.map(address => address.split('appType=')[1]))].join(),
    secondPictures: pictureNames.filter(name => JSON.stringify(pictures[name]()).includes('-second')).length,
    firstInboundMode: await firstInboundMode(),
  };
}

afterAll(() => (globalThis.buildSettings = undefined));

const second = { qrLinks: ['mrvsMysend?id=7', 'mrvsMypackage?id=7'], secondPictures: pictureNames.length };
const main = { qrLinks: ['mysend?id=7', 'mypackage?id=7'], secondPictures: 0 };

test.each<[AppType, string, string, object]>([
  ['tvkf', '/tvbg/api/parcelApi/rejectPacketV2.do', '1', main],
  ['mrvs', '/tvbg/api/parcelApi/rejectPacket.do', '3', second],
  ['sendQuorvel', '/sqvApp/parcelApi/rejectPacketV2.do', '1', second],
])(
  '%s has its paths, links, pictures and first inbound mode',
  async (appType, problemPath, firstInboundMode, brand) => {
    expect(await factsOf(appType)).toEqual({
      ...brand,
      problemRequest: `${problemPath} ${appType}`,
      keyInAddresses: appType,
      firstInboundMode,
    });
  },
);
