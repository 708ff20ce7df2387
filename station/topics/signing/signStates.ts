/** How far a parcel's sign has come on its way to the express company. */
export const signState = { none: 0, done: 1, failed: 2, underWay: 3 } as const;

export const signStateNames = ['未上传', '上传成功', '上传失败', '上传中'];

/** The brand that is signed for by itself, apart from all others. */
export const apartBrand = 190;
