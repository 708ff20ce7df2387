/** What has been done with a parcel, by the codes of its handling log. */
export const parcelHandleTypeName: Record<string, string> = {
  0: '入库',
  1: '出库',
  3: '拒收',
  4: '异常',
  6: '拒收出库',
  7: '异常出库',
  8: '批量入库',
  9: '拍照出库',
  10: '签收不出库',
  11: '门店代签收',
  12: '到件',
  13: '派件',
  14: '入库代签',
  15: '出库签收',
  16: '拍照入库',
  17: '重新入库',
};
