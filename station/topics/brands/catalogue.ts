/** The express companies that the platform knows. `codeStart` and `codeDigits` make up a waybill number. */
export interface Company {
  companyId: number;
  companyName: string;
  /** Chooses the badge. */
  acPinyin: string;
  /** What waybill recognition answers. */
  kdPinyin: string;
  /**
   * Goes into a regular expression as it is, so it must hold no characters that are special there.
   */
  codeStart: string;
  /**
   * Counts the digits after codeStart, not the whole number: "78" with 12 digits makes 14
   * characters.
   */
  codeDigits: number;
  /** Share of a usual day's parcels; 0 for companies that rarely come. */
  share: number;
  /** The company offers no docking. */
  noDocking?: boolean;
  /** The id by which co-distribution filters know it. */
  coMatchId?: number;
}

/**
 * kdPinyin takes the value of acPinyin. `more` is spread last, so it can replace that or another
 * field. Without a share the company gets 0, which leaves it out of the usual brands that stations
 * are seeded with.
 */
const company = (
  companyId: number,
  companyName: string,
  acPinyin: string,
  codeStart: string,
  codeDigits: number,
  share = 0,
  more: Partial<Company> = {},
): Company => ({ companyId, companyName, acPinyin, kdPinyin: acPinyin, codeStart, codeDigits, share, ...more });

/**
 * The order here is the order in which the app gets the companies and recogniseCompany tries them.
 * Rows in the brand table refer to these ids, so renumbering a company would cut it off from them.
 */
const groups: [string, Company[]][] = [
  [
    '常用快递',
    [
      company(1, '中通快递', 'zhongtong', '78', 12, 24, { coMatchId: 125 }),
      company(2, '圆通速递', 'yuantong', 'YT', 13, 20, { coMatchId: 108 }),
      company(3, '韵达快递', 'yunda', '46', 13, 17, { coMatchId: 109 }),
      company(4, '申通快递', 'shentong', '77', 13, 13, { coMatchId: 133 }),
      company(190, '极兔速递', 'jt', 'JT', 13, 12, { coMatchId: 190 }),
      company(6, '中国邮政/平邮', 'youzhengguonei', '98', 11, 5, { coMatchId: 181 }),
      company(7, '顺丰速运', 'shunfeng', 'SF', 13, 3, { noDocking: true }),
      company(8, '京东快递', 'jd', 'JD', 14, 3),
    ],
  ],
  [
    '其他快递',
    [
      company(9, 'EMS', 'ems', '11', 11, 1),
      company(10, '德邦物流', 'debangwuliu', 'DPK', 12, 1),
      company(11, '丹鸟', 'danniao', 'DN', 12, 1),
      company(12, '百世快递', 'baishi', '55', 12, 0, { coMatchId: 5 }),
      company(13, '天天快递', 'tiantian', '66', 12),
      company(14, '宅急送', 'zhaijisong', 'ZJS', 12, 0, { noDocking: true }),
      company(15, '苏宁易购', 'suning', 'SN', 12, 0, { noDocking: true }),
      company(16, '安能物流', 'annengwuliu', '30', 11, 0, { noDocking: true }),
      company(17, '优速物流', 'yousuwuliu', 'UC', 12),
      company(18, '品骏', 'pinjun', 'PJ', 12, 0, { noDocking: true }),
      company(19, '天猫超市', 'tianmaocaoshi', 'TM', 12, 0, { noDocking: true }),
      company(20, '万象物流', 'wanxiang', 'WX', 12, 0, { noDocking: true }),
      company(21, '丰网速运', 'fw', 'FW', 12, 0, { coMatchId: 196 }),
      company(194, '众邮快递', 'zhongyou', 'ZY', 12),
    ],
  ],
];

export const companies = groups.flatMap(([, members]) => members);

/**
 * Ids must be unique: for a repeated key a Map keeps the later entry, and the earlier company
 * could no longer be found by its id.
 */
const byId = new Map(companies.map(known => [known.companyId, known]));

export const findCompany = (companyId: number) => byId.get(companyId);

/**
 * An unknown id gives an empty name instead of an error, so callers that show it can fall back on
 * wording of their own.
 */
export const companyName = (companyId: number) => byId.get(companyId)?.companyName ?? '';

/**
 * For "YT" and 13 this gives ^YT\d{13}$; the anchors rule out longer and shorter numbers. The app
 * receives the same text as companyRule.
 */
const rule = ({ codeStart, codeDigits }: Company) => `^${codeStart}\\d{${codeDigits}}$`;

const rules = companies.map(known => ({ known, pattern: new RegExp(rule(known)) }));

/**
 * The first match wins. The present rules don't overlap, as no codeStart begins another; a new one
 * that did, with a fitting length, would depend on its place in the list.
 */
export const recogniseCompany = (mailNo: string) => rules.find(({ pattern }) => pattern.test(mailNo))?.known;

/** A company as the app lists it. */
export const listedCompany = (known: Company) => ({
  companyId: known.companyId,
  companyName: known.companyName,
  acPinyin: known.acPinyin,
  kdPinyin: known.kdPinyin,
  companyRule: rule(known),
});

export const companyGroups = () =>
  groups.map(([groupName, members]) => ({ groupName, companys: members.map(listedCompany) }));
