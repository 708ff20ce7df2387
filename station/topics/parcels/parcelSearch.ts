import type { Value } from '@/station/plumbing/database';

/** A part of a query, with what stands for its question marks. */
export interface Condition {
  sql: string;
  values?: Value[];
}

type Search = (text: string) => Condition;

/** Whole pick-up codes are typed as the app, the label or the courier writes them, with or without the letter. */
const isWholeCode = "? IN (takeCode, substr(takeCode, 2), frameCode || '-' || num)";

export const byMailNo: Search = text => ({ sql: 'mailNo = ?', values: [text] });
export const byExtractCode: Search = text => ({ sql: 'extractCode = ?', values: [text] });
export const byWholeCode: Search = text => ({ sql: isWholeCode, values: [text] });
export const byNumber: Search = text => ({ sql: 'num = ?', values: [text] });
/** Companies may hide the middle of a number. */
export const byPhone: Search = text => ({
  sql: 'recipientMobile IN (?, ?)',
  values: [text, text.replace(/^(\d{3})\d{4}(\d{4})$/, '$1****$2')],
});
/** For a parcel's own number: where the middle is hidden, whoever has its two ends may be the recipient. */
export const byRecipient: Search = mobile =>
  /^\d{3}\*{4}\d{4}$/.test(mobile)
    ? { sql: 'recipientMobile GLOB ?', values: [mobile.replaceAll('*', '?')] }
    : byPhone(mobile);
export const byPhoneTail: Search = text => ({ sql: 'recipientTail = ?', values: [text] });

/** Finds what any of these finds. */
export const byAny =
  (...searches: Search[]): Search =>
  text => {
    const conditions = searches.map(search => search(text));
    return {
      sql: `(${conditions.map(({ sql }) => sql).join(' OR ')})`,
      values: conditions.flatMap(({ values = [] }) => values),
    };
  };

/** The app takes every long text for a waybill, also a whole code. That has a dash, and no index: all parcels are read. */
export const byMailNoOrCode: Search = text => (text.includes('-') ? byAny(byMailNo, byWholeCode) : byMailNo)(text);

/** For a text of which nobody says what it is. */
export const byAnything = byAny(byMailNo, byNumber, byWholeCode, byPhone, byPhoneTail);
