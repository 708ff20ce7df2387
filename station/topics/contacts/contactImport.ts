import type { Call } from '@/station/plumbing/call';
import { isMobile } from '@/station/plumbing/mobile';
import { Refusal } from '@/station/plumbing/refusal';
import { timeText } from '@/station/plumbing/time';

const mostEntries = 100;

export const contactImport = {
  /** A known number keeps its data; it only gets a name where it has none, and becomes a recipient. */
  'appCustomer/batchImportCustomer'(call: Call) {
    const entries = call.records('customerList');
    if (entries.length > mostEntries) throw new Refusal(`一次最多导入${mostEntries}个联系人`);
    for (const entry of entries) {
      if (!isMobile(entry.text('mobile'))) throw new Refusal('手机号格式不正确');
      call.db.run(
        `INSERT INTO recipient (userId, recipientMobile, recipientName, createTime) VALUES (?, ?, ?, ?)
         ON CONFLICT (userId, recipientMobile) DO UPDATE
         SET customerType = 1, recipientName = iif(recipientName = '', excluded.recipientName, recipientName)`,
        call.stationId,
        entry.text('mobile'),
        entry.text('name').trim(),
        timeText(),
      );
    }
  },
};
