/*
 * Looks up an announced waybill for the calling station and returns its recipient under the names
 * mobile and recName.
 */
import type { Call } from '@/station/plumbing/call';

interface Announced {
  recipientMobile: string;
  recipientName: string;
  virtualNumber: string;
  substituteSms: string;
}

export const announcedApi = {
  /** What the express company tells of a waybill's recipient. */
  'commonApi/getPhoneByMailNo.do'(call: Call) {
    const { db, stationId } = call;
    const announced = db.get<Announced>(
      'SELECT recipientMobile, recipientName, virtualNumber, substituteSms FROM announced WHERE mailNo = ? AND stationId = ?',
      call.text('mailNo').trim(),
      stationId,
    );
    // An unknown waybill isn't refused; the caller gets an empty object.
    if (!announced) return {};
    // The rest, virtualNumber and substituteSms, keeps its names.
    const { recipientMobile: mobile, recipientName: recName, ...hides } = announced;
    return { mobile, recName, ...hides };
  },
};
