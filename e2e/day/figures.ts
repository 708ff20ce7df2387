// What the pages must show in the evening, worked out from the plan alone.
import { sumBy } from 'es-toolkit';
import { coupon, courier, parcels, parcelsThat, people, sent, terms, withdrawal } from './plan';

/** "8.40" */
export const yuan = (fen: number) => (fen / 100).toFixed(2);

export const inStock = parcelsThat('stays');
/** A stock check books what it misses as handed out. */
export const handedOut = parcelsThat('counter', 'queue', 'photo', 'missing');
export const returned = parcelsThat('refused');

export const toldByWechat = parcels.filter(({ phone }) => phone === people.lin.phone);
export const toldBySms = parcels.filter(parcel => !toldByWechat.includes(parcel));

export const bill = sumBy(parcels, ({ size }) => courier.prices[size]);

/** Before the coupon. Each kilogram that is begun counts. */
export const priceOf = (kilograms: number) =>
  terms.firstKilogram + (Math.ceil(kilograms) - 1) * terms.furtherKilogram + terms.otherProvince;
export const freight = priceOf(sent.kilograms) - coupon.saves;

export const earned = freight + bill;
export const balance = earned - withdrawal;
