import dayjs from 'dayjs';
import { checkIsPhoneNum } from '@/app/format/phones';
import { StateHolder } from '@/common/base/StateHolder';
import { createParcelRecords, type FetchParcels } from '@/business/components/parcel/createParcelRecords';

/** How a text is looked for. The last is never offered: only a whole phone number is one. */
const kinds = {
  number: { combinedNoType: '2', name: '包裹编号' },
  phoneTail: { combinedNoType: '5', name: '手机号' },
  waybill: { combinedNoType: '1', name: '运单号' },
  phone: { combinedNoType: '3', name: '手机号' },
};

type Kind = (typeof kinds)[keyof typeof kinds];

export const offeredKinds = [kinds.number, kinds.phoneTail, kinds.waybill];

const choice = (kind?: Kind) => ({
  combinedNoType: kind?.combinedNoType ?? '',
  searchTitle: `${kind?.name ?? ''}搜索`,
});

function guessKind(text: string) {
  if (!text) return undefined;
  if (text.length === 4) return kinds.phoneTail;
  if (text.length <= 8) return kinds.number;
  return checkIsPhoneNum(text) ? kinds.phone : kinds.waybill;
}

const waiting = '0,2,5';
export const searchTabs = [
  { title: '全部', parcelStatus: '' },
  { title: '待出库', parcelStatus: waiting },
];

const lastMonths = () => ({
  startDate: dayjs().subtract(2, 'month').format('YYYYMMDD'),
  endDate: dayjs().format('YYYYMMDD'),
});

const start = () => ({ combinedNo: '', ...choice(), parcelStatus: '', topMenuFilterIndex: 0 });

/** Finds the station's parcels of the last two months by one text. */
export class ParcelSearch extends StateHolder<ReturnType<typeof start>> {
  readonly searchList;

  constructor(fetchParcels: FetchParcels) {
    super(start());
    this.searchList = createParcelRecords(fetchParcels);
  }

  /** The page is seen, maybe again. A given phone's waiting parcels are looked up each time. */
  show = (phoneNumber?: string) => {
    if (!phoneNumber) return;
    this.set({ combinedNo: phoneNumber, ...choice(kinds.phone), parcelStatus: waiting });
    this.search();
  };

  type = (combinedNo: string) => this.set({ combinedNo, ...choice(guessKind(combinedNo)) });

  search = () =>
    void this.searchList.openLive(() => {
      const { topMenuFilterIndex: _tab, searchTitle: _title, ...query } = this.state;
      return { ...query, ...lastMonths() };
    });

  /** Send orders are scanned as records and have no parcel here. */
  scan = (code: unknown) => {
    if (typeof code !== 'string') return;
    this.type(code);
    this.search();
  };

  chooseKind = (kind: Kind) => this.set(choice(kind));

  chooseTab = (topMenuFilterIndex: number) => {
    this.set({ topMenuFilterIndex, parcelStatus: searchTabs[topMenuFilterIndex]?.parcelStatus ?? '' });
    this.search();
  };
}
