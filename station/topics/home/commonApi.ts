import regions from '@/business/domain/region/regions.json';
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { hashToken } from '@/station/plumbing/secrets';
import { timeText, today } from '@/station/plumbing/time';
import { uploadToken } from '@/station/topics/pictures/pictures';

const regionText = JSON.stringify(regions);
const regionMark = hashToken(regionText).slice(0, 12);

interface Announced {
  recipientMobile: string;
  recipientName: string;
  virtualNumber: string;
  substituteSms: string;
}

export const commonApi = {
  'commonApi/getQiniuUpToken.do': ({ platform, stationId }: Call) => ({ upToken: uploadToken(platform, stationId) }),

  /** What the express company tells of a waybill's recipient. */
  'commonApi/getPhoneByMailNo.do'(call: Call) {
    const { db, stationId } = call;
    const announced = db.get<Announced>(
      'SELECT recipientMobile, recipientName, virtualNumber, substituteSms FROM announced WHERE mailNo = ? AND stationId = ?',
      call.text('mailNo').trim(),
      stationId,
    );
    if (!announced) return {};
    const { recipientMobile: mobile, recipientName: recName, ...hides } = announced;
    return { mobile, recName, ...hides };
  },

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

  'commonApi/addFeedBack.do'(call: Call) {
    call.db.insert('feedback', {
      stationId: call.stationId,
      contact: call.text('contact'),
      content: call.needed('content', '反馈内容'),
      annex: call.texts('annex').join(','),
      type: call.choice('type', '1', '2', '3', '4'),
      addTime: timeText(),
    });
  },

  'feedback/queryNewReply': ({ db, stationId }: Call) => ({
    exist:
      db.one("SELECT 1 FROM feedback WHERE stationId = ? AND reply <> '' AND NOT isReplyRead LIMIT 1", stationId) === 1,
  }),

  /** An empty list when the caller holds this version already. */
  'commonApi/getAllRegionInfoUsedApp.do': (call: Call) => ({
    cityJson: call.text('updateTime') === regionMark ? '[]' : regionText,
    updateTime: regionMark,
  }),

  /** Names the version that the asking app has, so that no update is offered. */
  'updateApi/updateInfo.do'(call: Call) {
    const digits = call.text('versionCode');
    return {
      version: [digits.slice(0, 1), digits.slice(1, 2), digits.slice(2)].join('.'),
      apkUrl: `${call.origin}/download`,
      force: 'false',
    };
  },

  'adApi/saveAdViewNum.do': ({ db, stationId }: Call) =>
    void db.run(
      `INSERT INTO setting (stationId, name, value) VALUES (?, 'adViews:' || ?, '1')
       ON CONFLICT DO UPDATE SET value = CAST(value + 1 AS TEXT)`,
      stationId,
      today(),
    ),
};
