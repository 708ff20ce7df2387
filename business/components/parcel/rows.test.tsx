/*
 * Renders the parcel rows and checks what a user reads and what a press does. The table test pairs
 * a row with texts that must appear and texts that must not, all built from one default parcel
 * with a few fields changed. The press test runs the same steps on both row components, so their
 * handlers have to keep the same shape.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { callPhone } from '@/app/device/callPhone';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { ArrivePhoneParcelItem, ArriveStationItem } from './ArriveStationItem';
import { ParcelListItem } from './ParcelListItem';

// The automatic mock records calls instead of dialling.
jest.mock('@/app/device/callPhone');

/**
 * Arrival is 14:21 and the last change an hour later, so 15:21 or 14:21 in a row shows which time
 * it took.
 */
const at = new Date(2026, 11, 26, 14, 21).getTime() / 1000;
const parcel = (fields?: Partial<ParcelRecord>): ParcelRecord => ({
  parcelId: 1,
  parcelStatus: 0,
  frameCode: 'A3-2-',
  num: '15',
  mailNo: '78912045563317',
  companyName: '中通',
  recipientMobile: '13857128642',
  noticeStatus: 2,
  arriveTimestamp: at,
  lastTimestamp: at + 3600,
  ...fields,
});
const press = () => {};
const lit = { lightDeviceCode: 'L1' };
/**
 * `companyKqnName` equals the parcel's `companyName`; with this list the row shows "中通快递", without
 * it the parcel's own "中通".
 */
const partners = [{ companyId: 1, companyName: '中通快递', companyKqnName: '中通' }];

test.each<[string, ReactElement, shown: string[], hidden: (string | RegExp)[]]>([
  ['a lit place', <ParcelListItem item={parcel(lit)} qjPress={press} />, ['自助取件', '待出库'], [/原因/]],
  [
    'a lit place that was emptied',
    <ParcelListItem item={parcel({ ...lit, parcelStatus: 1 })} qjPress={press} outWayName="PC扫码出库" />,
    ['PC扫码出库'],
    ['自助取件', '已出库'],
  ],
  ['one failed channel', <ParcelListItem item={parcel({ weixinErrorMsg: '未关注' })} />, ['原因：,未关注'], []],
  [
    'a parcel that is only signed for',
    <ParcelListItem item={parcel({ status: 2, sendType: 3 })} originType="SignNoOutputPage" isNeedShowStatus={false} />,
    ['上传失败'],
    ['自主联系', '待出库'],
  ],
  [
    'a planned notice',
    <ParcelListItem item={parcel({ parcelNoticeType: 2, delayTime: '18:00' })} originType="HomeNoticeListPage" />,
    ['预计18:00通知'],
    [],
  ],
  [
    'an arrived parcel',
    <ArriveStationItem item={parcel({ recipientName: '未命名' })} itemOnPress={press} expressCompanyList={partners} />,
    ['A3-2-15', '通知中', '中通快递', '2026-12-26 15:21'],
    ['未命名'],
  ],
  [
    'an arrived parcel that goes to the door',
    <ArriveStationItem
      item={parcel({ frameCode: 'A15', sendType: 4 })}
      itemOnPress={press}
      outWayName="PC"
      needSendType
    />,
    ['A15', '派送', '不通知', '中通'],
    ['PC'],
  ],
  ['a parcel under its phone', <ArrivePhoneParcelItem item={parcel()} />, ['A15', '通知中', '2026-12-26 14:21'], []],
])('the row of %s', (_, row, shown, hidden) => {
  render(row);
  // Keeps the texts that are found; equality with `shown` therefore demands all of those and none
  // of `hidden`. Strings match a whole text, so "中通" isn't found inside "中通快递", and a text found
  // twice throws.
  expect([...shown, ...hidden].filter(text => screen.queryByText(text))).toEqual(shown);
});

test.each([ParcelListItem, ArriveStationItem])('%p: phone and tick open no parcel', Row => {
  const [item, open, select] = [parcel(), jest.fn(), jest.fn()];
  // The mock is shared by both runs; an earlier call would otherwise satisfy the check for the
  // second component.
  jest.mocked(callPhone).mockClear();
  render(<Row item={item} isCanSelect itemOnPress={open} itemBatchSelectPress={select} />);
  fireEvent.press(screen.getByRole('link'));
  fireEvent.press(screen.getByRole('checkbox'));
  expect(callPhone).toHaveBeenCalledWith({ num: '13857128642' });
  // The tick has reported the parcel once, and neither press has reached the row's own handler.
  expect([select.mock.calls, open.mock.calls]).toEqual([[[{ itemData: item }]], []]);
  fireEvent.press(screen.getByText('A3-2-15'));
  expect(open).toHaveBeenCalledWith({ itemData: item });
});
