import regions from '@/business/domain/region/regions.json';
import type { Request } from '@/station/plumbing/call';
import { isMobile } from '@/station/plumbing/mobile';
import { Refusal } from '@/station/plumbing/refusal';
import { findOwnerByMobile } from '@/station/topics/accounts/logins';
import { brand } from '@/station/topics/accounts/seeds';
import { checkedLogin } from '@/station/topics/accounts/signIn';
import { requireFreeMobile } from '@/station/topics/accounts/stations';
import { readNewPassword } from '@/station/topics/accounts/typed';
import { sendCode } from '@/station/topics/accounts/verification';
import { checkoutAddress } from '@/station/topics/payments/checkout';
import { openOrder } from '@/station/topics/payments/orders';
import { findApplicant, owe, register, registrationFee, steps, type Applicant, type Step } from './applicants';

/** One call of a registration page. */
export interface Visit {
  address: URL;
  applicant?: Applicant;
  remember: (stationId: number) => void;
}

export const photoSlots = ['门头照片', '店内照片', '店主照片'];

const joined = <Value>(list: Record<string, Value>[]) => Object.assign({}, ...list) as Record<string, Value>;

/** The districts by province and city. */
export const regionTree = Object.fromEntries(
  Object.entries(joined(regions as unknown as Record<string, Record<string, string[]>[]>[])).map(([name, cities]) => [
    name,
    joined(cities),
  ]),
);

/** The app knows these pages by "?uid=" right after their name. */
export const pageAddress = ({ origin, searchParams }: URL, page: string, id: number) =>
  `${origin}/h5/register/${page}.html?${new URLSearchParams({ uid: String(id), appType: searchParams.get('appType') ?? '' })}`;

const goOn = ({ platform }: Request, { address }: Visit, id: number) => ({
  next: pageAddress(address, steps[findApplicant(platform, id)!.toPage].page, id),
});

function owing({ applicant }: Visit, step: Step) {
  if (applicant?.toPage !== step) throw new Refusal('申请状态已变化，请返回后重新登录');
  return applicant.id;
}

function readProfile(request: Request) {
  const [provinceName, cityName, areaName] = ['provinceName', 'cityName', 'areaName'].map(name =>
    request.text(name),
  ) as [string, string, string];
  const areas = regionTree[provinceName]?.[cityName];
  if (!Array.isArray(areas) || !(areas.length ? areas : ['']).includes(areaName)) throw new Refusal('请选择所在地区');
  const degrees = (name: string) => (/^-?\d{1,3}(\.\d+)?$/.test(request.text(name)) ? request.text(name) : '');
  // The map starts at 0,0 for an applicant, and reports that when it is confirmed unmoved.
  const isPlaced = Number(degrees('lat')) !== 0 || Number(degrees('lng')) !== 0;
  return {
    stationName: brand + request.needed('stationName', '店铺名称').replace(brand, ''),
    provinceName,
    cityName,
    areaName,
    address: request.needed('address', '详细地址'),
    userPhone: request.needed('userPhone', '联系电话'),
    storeTime: `${request.needed('opens', '营业时间')}-${request.needed('closes', '营业时间')}`,
    lat: isPlaced ? degrees('lat') : '',
    lng: isPlaced ? degrees('lng') : '',
  };
}

function readPhoto(request: Request, title: string, index: number) {
  const path = request.text(`photo${index}`);
  if (!path.startsWith(`${request.origin}/pictures/`) || path.includes(',')) throw new Refusal(`请上传${title}`);
  return path;
}

export const actions = {
  captcha(request) {
    if (!isMobile(request.text('userMobile'))) throw new Refusal('请先输入正确的手机号');
    return request.platform.captchas.create(request.text('userMobile'));
  },

  sendCode(request) {
    const { platform } = request;
    platform.captchas.check(request.text('validateCodeImageId'), request.text('imageCode'));
    requireFreeMobile(platform, request.text('userMobile'));
    return sendCode(platform, request.text('userMobile'));
  },

  register(request, visit) {
    const id = register(request, readNewPassword(request, 'password'));
    visit.remember(id);
    return goOn(request, visit, id);
  },

  signIn(request, visit) {
    const { platform } = request;
    const { stationId } = checkedLogin(
      findOwnerByMobile(platform, request.text('userMobile')),
      request.text('password'),
    );
    if (!findApplicant(platform, stationId)) throw new Refusal('您的驿站已开通，请返回登录');
    visit.remember(stationId);
    return goOn(request, visit, stationId);
  },

  pay(request, visit) {
    const stationId = owing(visit, 'pay');
    const payType = request.choice('payType', '1', '2');
    const order = openOrder(request.platform, {
      stationId,
      kind: 'fee',
      payType,
      title: '入驻服务费',
      amount: registrationFee,
    });
    return { open: checkoutAddress(request.origin, order, pageAddress(visit.address, 'paySuccess', stationId)) };
  },

  isPaid: (_, { applicant }) => ({ isPaid: Boolean(applicant && applicant.toPage !== 'pay') }),

  basic(request, visit) {
    const id = owing(visit, 'userBaseInfo');
    request.db.update('station', id, readProfile(request));
    owe(request.platform, id, 'firstAudit');
    return goOn(request, visit, id);
  },

  fitment(request, visit) {
    const id = owing(visit, 'decorationInfo');
    request.db.update('station', id, {
      url: photoSlots.map((title, index) => readPhoto(request, title, index)).join(','),
    });
    owe(request.platform, id, 'endAudit');
    return goOn(request, visit, id);
  },
} satisfies Record<string, (request: Request, visit: Visit) => object>;
