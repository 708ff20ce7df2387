/*
 * Keeps each station's list of waybills to stop and tells whether a given waybill is on it.
 * Adding, removing, paging and the tag lookup share the intercept table. An entry counts for seven
 * days from its createdAt; older rows may stay in the table, but both reads skip them.
 */
import type { InterceptEntry } from '@/business/domain/types/intercept';
import { companyName } from '@/station/topics/brands/catalogue';
import type { Call } from '@/station/plumbing/call';
import type { Database } from '@/station/plumbing/database';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';

/**
 * In seconds, 604,800. An entry exactly that old is already out, since the queries ask for
 * createdAt > now() - lifetime.
 */
const lifetime = 7 * 86400;

/** The tag under which a station wants to stop a waybill; undefined when it doesn't. */
export const interceptTag = (db: Database, stationId: number, mailNo: string) =>
  db.one<number>(
    'SELECT interceptType FROM intercept WHERE stationId = ? AND mailNo = ? AND createdAt > ?',
    stationId,
    mailNo,
    now() - lifetime,
  );

export const intercept = {
  'intercept/addList'(call: Call) {
    const mailNos = call.texts('mailNos');
    if (!mailNos.length) throw new Refusal('请输入运单号');
    // Built once, so the waybills of one request share tag, company and time; in the list the id
    // then decides their order.
    const entry = {
      stationId: call.stationId,
      companyId: call.number('companyId'),
      interceptType: Number(call.choice('interceptType', '1', '2', '3', '4', '5', '6', '7', '8')),
      createdAt: now(),
    };
    for (const mailNo of mailNos) {
      // The table allows one row per station and waybill, so the old one has to go before the
      // insert. Adding a waybill again thus restarts its seven days, and a number given twice in
      // one request does no harm.
      call.db.run('DELETE FROM intercept WHERE stationId = ? AND mailNo = ?', call.stationId, mailNo);
      call.db.insert('intercept', { ...entry, mailNo });
    }
  },

  'intercept/removeList'(call: Call) {
    for (const mailNo of call.texts('mailNos'))
      call.db.run('DELETE FROM intercept WHERE stationId = ? AND mailNo = ?', call.stationId, mailNo);
  },

  'intercept/queryList'(call: Call): { data: InterceptEntry[]; totalCount?: number } {
    const { size, start } = call.page(15, 'currPage');
    const filters = ['companyId', 'interceptType'].filter(name => call.has(name));
    // Just the two fixed column names enter the SQL text; their values follow as parameters in the
    // same order. With interceptType alone given, the last condition is interceptType = ?.
    const where = ['stationId = ?', 'createdAt > ?', ...filters.map(name => `${name} = ?`)].join(' AND ');
    const values = [call.stationId, now() - lifetime, ...filters.map(name => call.number(name))];
    const rows = call.db.all<{ mailNo: string; companyId: number; interceptType: number; updateTime: number }>(
      `SELECT mailNo, companyId, interceptType, createdAt AS updateTime FROM intercept WHERE ${where} ORDER BY createdAt DESC, id DESC LIMIT ? OFFSET ?`,
      ...values,
      size,
      start,
    );
    // The count repeats the conditions without the limit, so it covers all pages.
    return {
      data: rows.map(row => ({ ...row, comId: String(row.companyId), companyName: companyName(row.companyId) })),
      totalCount: call.db.one<number>(`SELECT count(*) FROM intercept WHERE ${where}`, ...values),
    };
  },
};
