/** Companies go by several codes; these are the badges whose name isn't the code itself. */
const badgesOfCodes: Record<string, string> = {
  annengwuliu: 'anneng',
  baishiwuliu: 'baishi',
  huitongkuaidi: 'baishi',
  pingyou: 'youzheng',
  youzhengguonei: 'youzheng',
  gnxb: 'youzheng',
  debangwuliu: 'debang',
  guotongkuaidi: 'guotong',
  huitongkuaidi_2: 'huitong',
  kuaijiesudi: 'kuaijie',
  quanfengkuaidi: 'quanfeng',
  quanyikuaidi: 'quanyi',
  rufeng: 'rufengda',
  saiaodi: 'saiao',
  nanjingshengbang: 'shengbang',
  tiantian: 'tianttian',
  yousuwuliu: 'yousu',
  wanxiang: 'wxwl',
  weipinhui: 'menduimen',
  tianmaocaoshi: 'tianmaochaoshi',
  jianhuakuaidi: 'jianhua',
  fw: 'fengwang',
};
const ownCodes = new Set(
  'baishi d2d ems guotong huitong jd jt lianbao rufengda shengbang shentong shunfeng suer suning vip yuantong yunda zhaijisong zhongtong zyo wxwl menduimen danniao dangdang pinjun'.split(
    ' ',
  ),
);

/** The badge of an express company by its `acPinyin`, for `CourierBadge`; empty for the edition's own mark. */
export function getBrandLogo(code = '') {
  if (ownCodes.has(code)) return code;
  return Object.hasOwn(badgesOfCodes, code) ? badgesOfCodes[code]! : '';
}
