import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { timeText, today } from '@/station/plumbing/time';

export const labelRuns = {
  /** Today's runs of labels printed ahead. */
  'commonApi/queryPrintLabel.do': (call: Call) =>
    call.db.all(
      `SELECT type || '类 ' || startNum || '-' || endNum AS label, addTime FROM labelRun
       WHERE stationId = ? AND day = ? AND ? IN ('', type) ORDER BY id DESC`,
      call.stationId,
      today(),
      call.text('type'),
    ),
  'commonApi/printLabel.do'(call: Call) {
    const startNum = call.number('startNum', -1);
    const endNum = call.number('endNum', -1);
    const type = call.text('type') || 'A';
    if (startNum < 0 || endNum < startNum) throw new Refusal('请输入正确的编号范围');
    if (!/^[A-Z]$/.test(type)) throw new Refusal('标签类型不正确');
    call.db.insert('labelRun', {
      stationId: call.stationId,
      day: today(),
      type,
      startNum: call.text('startNum'),
      endNum: call.text('endNum'),
      addTime: timeText(),
    });
  },
};
