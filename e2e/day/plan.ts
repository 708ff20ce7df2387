// Who and what the day brings. Money is in fen.

export const owner = {
  mobile: '13955550001',
  name: '赵一帆',
  idCard: '11010519491231002X',
  payPassword: '246810',
  payoutAccount: 'zhao@example.com',
};
export const shopName = '桂花城驿站';
export const memberSuffix = '01';
/**
 * Fen for each parcel of that size, which the courier owes the station.
 */
export const courier = { name: '周大勇', prices: { 小件: 87, 大件: 165 } };
export const brands = ['中通快递', '圆通速递'] as const;
export const template = '桂花城取件请报';
export const topUp = 3000;
/**
 * The order must come to at least 20.00 for 6.50 off; both the guessed price of 43.00 and the
 * final 52.00 do.
 */
export const coupon = { least: 2000, saves: 650 };
/**
 * More than the freight of 4550 alone and less than the 5411 earned in all, so the withdrawal
 * works only after the bill is settled, and 181 remain.
 */
export const withdrawal = 5230;

/** What the platform gives and asks of every new station. */
export const terms = { freeSms: 200, firstKilogram: 800, furtherKilogram: 300, otherProvince: 200 };

/**
 * Their last four digits must differ, since the counter looks a recipient up by these alone.
 */
export const people = {
  chen: { name: '陈志远', phone: '13857128642' },
  /** Follows the shop, and so is told by WeChat. */
  lin: { name: '林小满', phone: '17738205514' },
  wang: { name: '王建国', phone: '13588410729' },
  wu: { name: '吴桐', phone: '15068031975' },
  shen: { name: '沈一鸣', phone: '13777492061' },
  zhuge: { name: '诸葛明月', phone: '18267140386' },
};

/**
 * How a parcel ends the day. The steps pick their parcels by it and the figures count by it, so a
 * changed fate moves both together.
 */
export type Fate = 'counter' | 'queue' | 'photo' | 'refused' | 'missing' | 'stays';

export interface DayParcel {
  code: string;
  company: (typeof brands)[number];
  name: string;
  phone: string;
  size: keyof typeof courier.prices;
  fate: Fate;
}

const [zto, yto] = brands;

/**
 * Codes must be unique, for pick-up codes are kept by them. The parcels for counter and for queue
 * each belong to one recipient, and there must be a refused and a missing one, as those steps take
 * the first they find.
 */
export const parcels: DayParcel[] = [
  { code: '78300000000011', company: zto, ...people.chen, size: '小件', fate: 'counter' },
  { code: 'YT7800000000012', company: yto, ...people.chen, size: '小件', fate: 'counter' },
  { code: '78300000000013', company: zto, ...people.lin, size: '小件', fate: 'queue' },
  { code: '78300000000014', company: zto, ...people.lin, size: '小件', fate: 'queue' },
  { code: 'YT7800000000015', company: yto, ...people.wang, size: '小件', fate: 'photo' },
  { code: '78300000000016', company: zto, ...people.wu, size: '小件', fate: 'refused' },
  { code: '78300000000017', company: zto, ...people.shen, size: '小件', fate: 'missing' },
  { code: 'YT7800000000018', company: yto, ...people.zhuge, size: '小件', fate: 'stays' },
  { code: '78300000000019', company: zto, ...people.zhuge, size: '大件', fate: 'stays' },
];

/**
 * Keeps the order of the plan, and gives an empty list if no parcel has one of these fates.
 */
export const parcelsThat = (...fates: Fate[]) => parcels.filter(({ fate }) => fates.includes(fate));

/** To another province. The customer guesses its weight, and the station weighs it. */
export const sent = { sender: people.chen, receiver: '周雨', guessedKilograms: 12, kilograms: 14.2 };
