/*
 * Records the runs of numbers for which labels were printed ahead, and lists them by letter. The
 * letter is settled when a run is recorded and stored beside its prefix, so a later change of the
 * setting doesn't move old runs. An empty type lists runs of all letters.
 */
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { timeText, today } from '@/station/plumbing/time';
import { withLetter } from '@/station/topics/parcels/parcels';
import { getSetting } from '@/station/topics/settings/settings';

/** "A", "A3-2", or "3-2" where the letter is hidden. */
const prefixPattern = /^([A-Z]|[A-Z]?[0-9A-Za-z]{1,6}-\d{1,2})$/;
/**
 * Refuses a sign, a decimal point and an empty text.
 */
const isWhole = (text: string) => /^\d+$/.test(text);

export const labelRuns = {
  /** Today's runs of labels printed ahead. */
  'commonApi/queryPrintLabel.do': (call: Call) =>
    call.db.all(
      `SELECT type || '：' || startNum || '-' || endNum AS label, addTime FROM labelRun
       WHERE stationId = ? AND day = ? AND ? IN ('', letter) ORDER BY id DESC`,
      call.stationId,
      today(),
      call.text('type'),
    ),
  'commonApi/printLabel.do'(call: Call) {
    const [startNum, endNum] = [call.text('startNum'), call.text('endNum')];
    const type = call.text('type') || 'A';
    // Compared as numbers, since as texts "9" would come after "10".
    if (!isWhole(startNum) || !isWhole(endNum) || Number(endNum) < Number(startNum))
      throw new Refusal('请输入正确的编号范围');
    if (!prefixPattern.test(type)) throw new Refusal('标签类型不正确');
    // While letters are hidden, F3-2 is filed under A; otherwise it goes under F, and 3-2 under A.
    const isLetterHidden = getSetting(call.db, call.stationId, 'needFrameCode') === '0';
    call.db.insert('labelRun', {
      stationId: call.stationId,
      day: today(),
      type,
      letter: isLetterHidden ? 'A' : withLetter(type).charAt(0), // a shelf's own first letter is none
      startNum,
      endNum,
      addTime: timeText(),
    });
  },
};
