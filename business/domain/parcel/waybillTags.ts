/** The tags of special waybills, as pickers and filters name them. */
export const interceptType = {
  到付件: 1,
  代收货款: 2,
  拦截件: 3,
  精准件: 4,
  隐私件: 5,
  VIP: 6,
  生鲜件: 7,
  电联件: 8,
} as const;

const shortNames = new Map<unknown, string>([
  [1, '到付'],
  [2, '代收货款'],
  [3, '拦截'],
  [4, '精准'],
  [5, '隐私'],
  [6, 'VIP'],
  [7, '生鲜'],
  [8, '电联'],
]);

/** The short name that rows show; empty for a plain waybill. */
export const getType = (code: unknown) => shortNames.get(code) ?? '';
